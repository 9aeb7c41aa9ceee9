/*
 * Checks how restaurants' packs get their version numbers and how these reach the lists that tell
 * players what to download. Packs makes restaurant 1 part of the package, under the empty key, and
 * puts 2 and 3 among the downloads. PackVersion::Of takes such packs with the versions of an
 * earlier run, so tests feed one result into the next call. AddCatalogues then writes given
 * versions into two lists, which have to agree.
 */
#include "packer/PackVersions.h"

#include <gtest/gtest.h>

#include "content/bundles/AssetBundleSupport.h"
#include "data/config/EncryptUtils.h"
#include "data/tables/FileConfigure.h"
#include "engine/base/Records.h"
#include "engine/crypto/Crypto.h"
#include "packer/Faults.h"
#include "packer/Pack.h"
#include "packer/tables/Catalogues.h"
#include "packer/tables/TableSource.h"

using namespace packer;

namespace {

// Both parameters end up inside enciphered files: ofSecond is the dish of restaurant 2, and
// release is the fileVersion of each restaurant. A test can so change content and release mark
// separately.
std::map<std::string, Pack> Packs(const std::string& ofSecond, const std::string& release = "22/12/2026v1") {
    std::map<std::string, Pack> packs;
    const std::string folder = std::string(RestaurantPacks) + "/Restaurant_";
    const auto add = [&](const char* pack, const char* path, const std::string& dish) {
        AddEnciphered(folder + path, R"({"fileVersion": ")" + release + R"(", "dish": ")" + dish + "\"}", packs[pack]);
    };
    add("", "1/Items", "burger");
    add("packs", "2/Items", ofSecond);
    add("packs", "3/Items", "cone");
    return packs;
}

}  // namespace

TEST(PackVersions, RiseWhenThePackChangesAndOnlyThen) {
    // Declarators are initialised from left to right, so first is ready when the later ones use it
    // as their memory. Calls with {} have no earlier run to go by.
    const auto first = PackVersion::Of(Packs("pancake"), {}), same = PackVersion::Of(Packs("pancake"), first),
               released = PackVersion::Of(Packs("pancake", "2/1/2027v2"), first),
               changed = PackVersion::Of(Packs("waffle"), first), fresh = PackVersion::Of(Packs("waffle"), {});
    ASSERT_EQ(changed.size(), 3u);
    EXPECT_EQ(changed[0].version, 0) << "nobody downloads what is packaged";
    // Index 0 is restaurant 1, which is checked above. Indexes 1 and 2 are the two that are
    // downloaded.
    for (const std::size_t i : {1, 2}) {
        EXPECT_EQ(first[i].restaurant, i + 1);
        EXPECT_GT(first[i].version, AssetBundleSupport::DEFAULT_VERSION);
        EXPECT_EQ(same[i].version, first[i].version);
        // A new fileVersion alone doesn't count as a change, or each release would make players
        // fetch every pack again.
        EXPECT_EQ(released[i].version, first[i].version);
        // The comparison adds 1 for restaurant 2, whose dish changed, and 0 for restaurant 3.
        EXPECT_EQ(changed[i].version, first[i].version + (i == 1));
        EXPECT_GE(fresh[i].version, first[i].version) << "the clock stands for what nobody remembers";
    }
}

/// Another machine's libraries may make smaller files.
TEST(PackVersions, RiseWithThePixelsOfAPicture) {
    // Adds an atlas with the given picture to restaurant 2, as a bundle within its pack, while
    // everything else stays equal.
    const auto with = [](const char* picture) {
        auto packs = Packs("pancake");
        Pack atlas;
        atlas.Add("page", "texture", "page.png", engine::Base64::Decode(picture));
        packs["packs"].files[std::string(RestaurantPacks) + "/Restaurant_2/atlas2"] = atlas.ToBundle();
        return packs;
    };
    const char* const large =
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAAEElEQVR4AQEFAPr/AAoUHv8BpAE8tOS4KAAAAABJRU5ErkJggg==";
    const char* const small =
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mPgEpH7DwABpAE8TNUcpwAAAABJRU5ErkJggg==";
    const char* const other =
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mPgFpH7DwABqAE9bySEWQAAAABJRU5ErkJggg==";
    const auto first = PackVersion::Of(with(large), {});
    // Whole records are compared, not just versions, so what is remembered for the next run must
    // not depend on the picture's file size either.
    EXPECT_EQ(PackVersion::Of(with(small), first)[1], first[1]);
    EXPECT_EQ(PackVersion::Of(with(other), first)[1].version, first[1].version + 1);
}

TEST(PackVersions, AreTheSameInAllLists) {
    auto packs = Packs("pancake");
    Faults faults;
    // The cases differ: restaurant 2 requires more than its version, 9 against 8, restaurant 3
    // requires less, 7 against 8, and restaurant 1 isn't downloaded, so an entry for it is a
    // fault.
    const auto offers = R"({"BundleRes2": {"res": 1, "require_version": 9}, "BundleRes3": {"require_version": 7},
                            "BundleRes1": {}})";
    AddCatalogues({{"downloads.json", offers}}, {{1, 0, ""}, {2, 8, ""}, {3, 8, ""}}, packs, faults);
    EXPECT_EQ(faults.All(),
              std::set<std::string>{"assets/downloads.json: BundleRes1: players download no such restaurant"});
    // Both lists are read from the packaged files, one as plain text and the other enciphered.
    const auto text = [&](const char* file) { return std::string(engine::AsText(packs[""].files.at(file))); };
    const auto manifest = engine::FromJson<FileList>(text("JsonConfigure/remote_configure.json"));
    const auto table =
        engine::FromJson<FileList>(EncryptUtils::DecryptStringDefault(text("FileConfigs/table_bundle_gameplay.json")));
    EXPECT_FALSE(manifest.Find("BundleRes1"));
    EXPECT_EQ(table.Find("BundleRes1")->version, 0) << "it is packaged";
    for (const FileList& list : {manifest, table}) {
        // The larger of version and requirement is listed, here 9 from 8 and 9, and below 8 from 8
        // and 7. A requirement above the listed version could never be met.
        EXPECT_EQ(list.Find("BundleRes2")->version, 9) << "the one that is required can be fetched";
        EXPECT_EQ(list.Find("BundleRes3")->version, 8);
        EXPECT_EQ(list.Find("BundleRes3")->require_version, 7);
    }
    // A res given in the source is kept; without one the restaurant's own number is used.
    EXPECT_EQ(manifest.Find("BundleRes2")->res, 1);
    EXPECT_EQ(manifest.Find("BundleRes3")->res, 3) << "who hasn't come so far fetches it when it opens";
}
