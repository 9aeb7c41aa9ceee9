/*
 * Builds a zip archive in one pass with libzip and replaces whatever lay at that path.
 */
#include "support/TestZip.h"

#include <sys/stat.h>
#include <zip.h>

#include <stdexcept>

void WriteZip(const std::filesystem::path& file, const std::vector<ZipMember>& members) {
    zip_t* archive = zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    for (const auto& [name, content, isLink] : members) {
        if (name.ends_with('/')) {
            zip_dir_add(archive, name.c_str(), ZIP_FL_ENC_UTF_8);
            continue;
        }
        // The 0 leaves the buffer with its owner. It is read at zip_close, so the members must
        // live until then.
        zip_source_t* source = zip_source_buffer(archive, content.data(), content.size(), 0);
        const zip_int64_t index = zip_file_add(archive, name.c_str(), source, ZIP_FL_ENC_UTF_8);
        const zip_uint32_t mode = isLink ? S_IFLNK | 0777 : S_IFREG | 0644;
        // Unix modes lie in the upper half.
        zip_file_set_external_attributes(archive, static_cast<zip_uint64_t>(index), 0, ZIP_OPSYS_UNIX, mode << 16);
    }
    if (zip_close(archive) != 0) throw std::runtime_error(zip_strerror(archive));
}
