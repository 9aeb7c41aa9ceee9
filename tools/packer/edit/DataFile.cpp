/*
 * Loads a data file as plain text and remembers whether it was enciphered, so that writing gives
 * back the same form.
 */
#include "packer/edit/DataFile.h"

#include "data/config/EncryptUtils.h"
#include "engine/storage/Files.h"
#include "packer/CipherCommands.h"

namespace packer {

namespace Files = engine::Files;

// The form is judged by the raw text, so that must happen before the text is deciphered.
DataFile::DataFile(const std::filesystem::path& file)
    : path(file), text(Files::ReadText(file)), isEnciphered(IsEnciphered(text)) {
    if (isEnciphered) text = EncryptUtils::DecryptStringDefault(text);
}

void DataFile::WriteText(const std::string& changed) const {
    Files::WriteText(path, isEnciphered ? EncryptUtils::EncryptStringDefault(changed) : changed);
}

}  // namespace packer
