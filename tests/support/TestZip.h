#pragma once

#include <filesystem>
#include <string>
#include <vector>

struct ZipMember {
    std::string name, content;
    bool isLink = false;  ///< then the content is where it leads
};

/// Writes a zip file. A name that ends in "/" makes a folder; nothing else about the names is looked at.
void WriteZip(const std::filesystem::path& file, const std::vector<ZipMember>& members);
