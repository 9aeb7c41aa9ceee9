#pragma once

#include <string>

#include "engine/ui/Image.h"

struct MemberData;

/// The face of a player on an image: `PlayerFace::On(*imgAvatar).Show(member)`. Some have to be fetched first; one that
/// comes late never takes the place of what the image shows by then, such as the next player in a row of a list.
class PlayerFace final : public Component {
public:
    /// That of the image, added when missing.
    static PlayerFace& On(Image& image);

    void Show(const MemberData& player);
    /// A negative id stands for the picture at the address.
    void Show(int avatarId, const std::string& avatarUrl);
    void ShowMe();
    /// The badge of a team, or of somebody who isn't a player.
    void Show(const SpritePtr& picture);

private:
    std::function<void(const SpritePtr&)> Next();

    Child<Image> image{this, "."};
    int shown = 0;  // counts what was asked for
};
