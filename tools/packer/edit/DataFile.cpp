#include "packer/edit/DataFile.h"

#include "data/config/EncryptUtils.h"
#include "engine/storage/Files.h"

namespace packer {

namespace Files = engine::Files;

DataFile::DataFile(const std::filesystem::path& file)
    : path(file), text(Files::ReadText(file)), isEnciphered(text.find('{') == text.npos) {
    if (isEnciphered) text = EncryptUtils::DecryptStringDefault(text);
}

void DataFile::WriteText(const std::string& changed) const {
    Files::WriteText(path, isEnciphered ? EncryptUtils::EncryptStringDefault(changed) : changed);
}

}  // namespace packer
