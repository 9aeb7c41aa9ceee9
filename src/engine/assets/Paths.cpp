/*
 * Holds the two root folders of the App and turns addresses and relative paths into file paths.
 * Set must run before either folder is asked for, since an empty one throws. Resolve passes what
 * it finds in a jar address on to Inside, which checks a path part by part.
 */
#include "assets/Paths.h"

#include <string>

#include "base/Error.h"
#include "base/Static.h"

namespace engine::Paths {

static Static<Path> persistentFolder, applicationFolder;

static const Path& Known(const Path& folder, const char* name) {
    if (folder.empty()) throw Error(std::string("The App was started without a folder for ") + name);
    return folder;
}

const Path& Persistent() { return Known(persistentFolder, "the player's files"); }
const Path& Application() { return Known(applicationFolder, "its content"); }

void Set(Path persistent, Path application) {
    // For example "/data/app/" has no file name and becomes "/data/app".
    if (!persistent.has_filename()) persistent = persistent.parent_path();  // names are made from it by adding to it
    persistentFolder = std::move(persistent);
    applicationFolder = std::move(application);
}

/// Takes `start` away from the front of `text`, if it is there.
static bool Skip(std::string_view& text, std::string_view start) {
    if (!text.starts_with(start)) return false;
    text.remove_prefix(start.size());
    return true;
}

Path Resolve(std::string_view address) {
    std::string_view rest = address;
    if (Skip(rest, "file://")) return rest;
    if (Skip(rest, "jar:file://") && Skip(rest, Application().native()) && Skip(rest, "!/assets/"))
        return Inside(Application() / "assets", rest);
    if (address.find("://") != address.npos) throw Error("No file has the address " + std::string(address));
    return address;
}

Path Inside(const Path& folder, const Path& relative) {
    const auto refuse = [&](const char* reason) {
        throw Error("The path \"" + relative.string() + "\" " + reason + " and is not followed in " + folder.string());
    };
    if (relative.has_root_path()) refuse("is absolute");
    if (relative.native().find('\0') != Path::string_type::npos) refuse("holds a zero");
    Path path = folder;
    for (const Path& part : relative) {
        if (part == "..") refuse("leads upwards");
        path /= part;
        std::error_code unreadable;
        // The path is tested as it grows, so a link in the middle is found too. A part that
        // doesn't exist is no link, which lets the path name a file still to be written.
        if (std::filesystem::is_symlink(path, unreadable)) refuse("leads over a link");
    }
    return path;
}

}  // namespace engine::Paths
