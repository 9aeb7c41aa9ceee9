#pragma once

#include <string>
#include <vector>

#include "packer/Source.h"

namespace packer {

struct Pack;
struct PackVersion;

// The data files that all restaurants share.
void PackWholeConfigs(const Source& source, Pack& out);
void PackGeneralLessons(const Source& source, Pack& out);
/// Which release it is, of which each of these files has the stamp.
void CheckVersions(const Source& source, Pack& out);
/// The same for error reports, with the versions of all restaurants.
void AddBuildInfo(const Sources& sources, const std::vector<PackVersion>& packs, Pack& out);
/// Who there is.
void AddCustomersList(const Source& source, const std::vector<std::string>& names, Pack& out);

}  // namespace packer
