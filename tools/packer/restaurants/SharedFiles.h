#pragma once

#include <string>
#include <vector>

namespace packer {

class Source;
struct Pack;

// The data files that all restaurants share.
void PackWholeConfigs(const Source& source, Pack& out);
void PackGeneralLessons(const Source& source, Pack& out);
void PackBuildInfo(const Source& source, Pack& out);
/// Who there is.
void AddCustomersList(const Source& source, const std::vector<std::string>& names, Pack& out);

}  // namespace packer
