#pragma once

#include "engine/scene/Singleton.h"
#include "engine/skeleton/SkeletonView.h"
#include "engine/ui/Image.h"

namespace engine {
class Bundle;
}

/// Reads the bundle with the pictures and skeletons of the map's buttons, which may be newer than the screens.
class ListUILoader final : public SingletonPersistent<ListUILoader> {
public:
    inline static Static<std::map<std::string, SpritePtr>> ListSpriteMap;
    inline static Static<std::map<std::string, SkeletonPtr>> ListSpineMap;

    /// They are there some frames later.
    void OnLoadSpriteMap();

private:
    static void Take(Bundle& bundle);
};

/// Gives its widget the picture and the skeleton of that name, if they are there when it starts.
class UILoader final : public Component {
public:
    // None when that isn't there.
    static SpritePtr GetSpriteName(const std::string& imgName);
    static SkeletonPtr GetSkeletonDataAsset(const std::string& spineName);

    void OnStart() override;

private:
    Child<Image> imgButton{this, "imgButton", Optional};
    Child<SkeletonView> spineIcon{this, "spineIcon", Optional};
    Field<std::string> imageName{this, "imageName"}, spineName{this, "spineName"};
};
