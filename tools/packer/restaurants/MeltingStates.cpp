/*
 * Replaces the template animations "still" and "melt" in a melting assembly's skeleton with one
 * animation for each of its states, and hangs the pictures they show on new parts inside "food".
 * The animations are made first, because making them collects the pieces from which the parts are
 * then built. Everything is changed in place in the skeletons that the caller hands over.
 */
#include "packer/restaurants/MeltingStates.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "packer/restaurants/Kitchen.h"

namespace packer {

using engine::JsonValue;

namespace {

/// Writes the parts and animations of one skeleton.
class MeltingSkeleton {
public:
    MeltingSkeleton(const Assembly& toShow, JsonValue& to) : assembly(toShow), skeleton(to) {}

    void Write() {
        JsonValue* const animations = skeleton.Find("animations");
        if (!animations || !(*animations)["still"] || !(*animations)["melt"])
            throw engine::Error("what melts needs the animations \"still\" and \"melt\"");
        // These are copies, as the two originals are removed before the loop makes its own from
        // them.
        const JsonValue still = (*animations)["still"], melt = (*animations)["melt"];
        animations->Remove("still");
        animations->Remove("melt");
        for (const Assembly::State& state : assembly.States())
            animations->Set(state.name, Show(state, assembly.IsDish(state) ? melt : still));
        AddPieces();
    }

private:
    JsonValue Show(const Assembly::State& state, JsonValue animation) {
        // The soft pictures come in at half the length: a "melt" of 3 seconds changes them at 1.5.
        const float half = static_cast<float>(animation["length"].Number() / 2);
        for (const Assembly::Layer& layer : assembly.Layers(state)) {
            JsonValue pictures;
            pictures.Append(JsonValue::List{0, layer.picture});
            if (layer.isSecond) pictures.Append(JsonValue::List{half, layer.picture + "_soft"});
            JsonValue tracks;
            tracks.Set("picture", pictures);
            animation.Set(PieceFor(layer), tracks);
        }
        return animation;
    }

    /// The part that shows such a picture at that height.
    std::string PieceFor(const Assembly::Layer& layer) {
        // Picture and height together make the name. States that show the same picture at the same
        // height thus share one part, while a picture that lies twice in a stack gets two.
        const std::string name = layer.picture + " " + ToText(layer.place.at.y);
        if (std::ranges::find(pieces, name, &Piece::name) == pieces.end()) pieces.push_back({name, layer.place.at});
        return name;
    }

    /// The higher ones stand in front.
    void AddPieces() {
        // Sorted from low to high, since later parts are drawn over earlier ones. Pieces of equal
        // height stay in the order in which the states first used them.
        std::ranges::stable_sort(pieces, {}, [](const Piece& piece) { return piece.at.y; });
        JsonValue parts;
        for (const JsonValue& part : skeleton["parts"].Items()) {
            parts.Append(part);
            if (part["name"].Text() != "food") continue;
            for (const Piece& piece : pieces) {
                // The reference is good only until the next part is appended, so each piece is
                // filled in at once.
                JsonValue& added = (parts.Append({}), parts.Items().back());
                added.Set("name", piece.name);
                added.Set("in", "food");
                added.Set("at", JsonValue::List{piece.at.x, piece.at.y});
            }
        }
        // Set after the loop, which still walks the old list.
        skeleton.Set("parts", parts);
    }

    struct Piece {
        std::string name;
        Vec2 at;
    };

    const Assembly& assembly;
    JsonValue& skeleton;
    std::vector<Piece> pieces;
};

}  // namespace

void AddMeltingStates(const Kitchen& kitchen, JsonValue& skeletons) {
    // Items that have no assembly, don't melt or have no skeleton under their name are passed
    // over.
    for (const KitchenItem& item : kitchen.items)
        if (item.assembly && item.assembly->melts)
            if (JsonValue* skeleton = skeletons.Find(item.Name())) MeltingSkeleton(*item.assembly, *skeleton).Write();
}

}  // namespace packer
