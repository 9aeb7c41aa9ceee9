/*
 * Collects files together with the named assets that point to them, and writes both as a folder or
 * a zip file with an "index.json" that lists the assets. The index is made only on writing, from
 * `assets`, so whoever fills `assets` or `files` by hand must keep the two in step. ToZip builds
 * its file in memory with libzip.
 */
#include "packer/Pack.h"

#include <zip.h>

#include <algorithm>
#include <memory>

#include "engine/base/Error.h"
#include "engine/base/Records.h"
#include "engine/storage/Files.h"

namespace packer {

void Pack::Asset::Fields(engine::FieldList& f) { f("name", name)("kind", kind)("file", file); }

void Pack::Add(std::string name, std::string kind, std::string file, engine::ByteView content) {
    // Must come before the moves below, which take `file` away. A second file of the same name
    // replaces the content of the first, though both assets stay.
    files[file].assign(content.begin(), content.end());
    assets.push_back({std::move(name), std::move(kind), std::move(file)});
}

void Pack::Add(std::string name, std::string kind, std::string file, std::string_view content) {
    Add(std::move(name), std::move(kind), std::move(file), engine::AsBytes(content));
}

void Pack::Add(Pack other) {
    std::ranges::move(other.assets, std::back_inserter(assets));
    // Unlike the other Add, merge keeps the content that is already here when both have a file of
    // that name.
    files.merge(std::move(other.files));
}

void Pack::Write(const std::filesystem::path& folder) const {
    for (const auto& [name, content] : files) engine::Files::WriteBytes(folder / name, content);
    engine::Files::WriteText(folder / "index.json", Index());
}

engine::Bytes Pack::ToBundle() const {
    auto all = files;
    const std::string index = Index();
    all["index.json"] = {index.begin(), index.end()};
    return ToZip(all);
}

std::string Pack::Index() const {
    struct All {
        std::vector<Asset> assets;
        void Fields(engine::FieldList& f) { f("assets", assets); }
    } all{assets};
    // Sorted, so that the order in which assets were added doesn't show in the text as long as
    // their names differ.
    std::ranges::sort(all.assets, {}, &Asset::name);
    return engine::ToJson(all);
}

engine::Bytes ToZip(const std::map<std::string, engine::Bytes>& files) {
    if (files.empty()) return {};
    zip_error_t error;
    zip_error_init(&error);
    const auto fail = [&] { throw engine::Error(std::string("Can't make a zip file: ") + zip_error_strerror(&error)); };
    zip_source_t* const target = zip_source_buffer_create(nullptr, 0, 0, &error);
    if (!target) fail();
    // Closing the archive gives up its reference to `target`; this second one keeps the buffer for
    // reading, until `kept` frees it.
    zip_source_keep(target);
    const std::unique_ptr<zip_source_t, void (*)(zip_source_t*)> kept(target, zip_source_free);
    zip_t* const archive = zip_open_from_source(target, ZIP_TRUNCATE, &error);
    if (!archive) fail();

    for (const auto& [name, content] : files) {
        // libzip doesn't copy the content but reads it in zip_close, so `files` has to stay
        // unchanged until then.
        zip_source_t* const source = zip_source_buffer(archive, content.data(), content.size(), 0);
        const auto place = static_cast<zip_uint64_t>(zip_file_add(archive, name.c_str(), source, ZIP_FL_ENC_UTF_8));
        // Years count from 1980: 20 * 512 + 1 * 32 + 1 = 10273. Without a fixed date the time of
        // the build would get into the bytes.
        constexpr zip_uint16_t date = (20 << 9) | (1 << 5) | 1;  // always 1 January 2000
        zip_file_set_dostime(archive, place, 0, date, 0);
        // Pictures and sounds are compressed already.
        const bool packs = name.ends_with(".json") || name.ends_with(".xml");
        zip_set_file_compression(archive, place, packs ? ZIP_CM_DEFLATE : ZIP_CM_STORE, 0);
    }
    if (zip_close(archive) != 0) fail();

    zip_source_open(target);
    zip_source_seek(target, 0, SEEK_END);
    engine::Bytes bytes(static_cast<std::size_t>(zip_source_tell(target)));
    zip_source_seek(target, 0, SEEK_SET);
    zip_source_read(target, bytes.data(), bytes.size());
    zip_source_close(target);
    return bytes;
}

}  // namespace packer
