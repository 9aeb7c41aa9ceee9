#pragma once

#include <string>
#include <vector>

namespace packer {

class Source;
struct Pack;

// The data files of a restaurant, each from the source that says most about it.
void PackKitchen(const Source& source, Pack& out);
void PackLevels(const Source& source, Pack& out);
void PackUpgrades(const Source& source, Pack& out);
void PackDecorations(const Source& source, Pack& out);
void PackLessons(const Source& source, Pack& out);

// What counts for all restaurants
void PackWholeConfigs(const Source& source, Pack& out);
void PackGeneralLessons(const Source& source, Pack& out);
void PackBuildInfo(const Source& source, Pack& out);
/// Who there is.
void AddCustomersList(const Source& source, const std::vector<std::string>& names, Pack& out);

}  // namespace packer
