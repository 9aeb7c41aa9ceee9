/*
 * Turns a skeleton as written in a source into the resolved text that is packed. References to
 * shared skeletons and motions are looked up in common source files, and the result is read once
 * as a check before it is added to the pack.
 */
#include "packer/figures/SkeletonSources.h"

#include "engine/base/Error.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/skeleton/SkeletonSource.h"
#include "packer/Pack.h"
#include "packer/pictures/AtlasSource.h"
#include "packer/Source.h"

namespace packer {

using engine::JsonValue;

JsonValue ResolveSkeleton(const Source& source, const JsonValue& skeleton) {
    const auto shared = [&](const std::string& name) { return source.Json("skeletons/" + name + ".json"); };
    const auto motion = [&](const std::string& name) {
        // The error names only the motion; AddSkeleton catches it and reports it under the
        // skeleton's name.
        const JsonValue motions = source.Json("ui/motions.json");
        if (!motions[name]) throw engine::Error("there is no shared motion \"" + name + "\"");
        return motions[name];
    };
    return engine::ResolveSkeleton(skeleton, {shared, motion});
}

void AddSkeleton(const Source& source, const std::string& name, const JsonValue& skeleton, const AtlasSource& pictures,
                 const std::string& folder, Pack& out) {
    const auto fault = [&](const std::string& what) { source.Fault(name, what); };
    try {
        const std::string text = ToText(ResolveSkeleton(source, skeleton));
        // Read only to check: the skeleton is dropped, so nullptr will do for each picture.
        engine::Skeleton::Read(name, text, [&](const std::string& picture) {
            if (!pictures.Find(folder + picture)) fault("there is no picture \"" + folder + picture + "\"");
            return nullptr;
        });
        out.Add(name, "skeleton", name + ".json", text);
    } catch (const BrokenSource&) {
        // Passed on to the caller instead of becoming a fault of this skeleton.
        throw;
    } catch (const std::exception& error) {
        fault(error.what());
    }
}

}  // namespace packer
