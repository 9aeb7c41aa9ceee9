/*
 * Builds one Image for each piece below a parent object and shows or hides them by named state; a
 * shared table of flags, in the order of the pieces, decides which are seen.
 */
#include "simulation/kitchen/ImageCollection.h"

#include <algorithm>

#include "simulation/kitchen/ItemsError.h"

ImageCollection::ImageCollection(const Ref<SceneObject>& parent, const std::vector<CollectionItemPieceInfo>& pieces,
                                 std::shared_ptr<const States> states)
    : collectionStates(std::move(states)) {
    // Counted before the pieces are added, so that the last child from before can be found again:
    // with 1 child, it is Child(0) that moves to the front.
    const int before = parent->ChildCount();
    for (const CollectionItemPieceInfo& piece : pieces) {
        if (piece.pieceName.empty())
            throw ItemsError({"ImageCollection", "Pieace name must be valid!", piece.atlasName});
        images.push_back(SceneObject::Make(piece.pieceName, parent)->Add<Image>());
    }
    // The touch area stays on top.
    if (before > 0) parent->Child(before - 1)->ToFront();
}

bool ImageCollection::Update(const std::string& to) {
    if (state == to) return false;
    const auto shown = collectionStates->find(to);
    // The sizes must match, as the loop below indexes the flags by piece. It throws before `state`
    // is written, so a refused change leaves the old state in place.
    if (shown == collectionStates->end() || shown->second.size() != images.size())
        throw ItemsError({"IC - Not found state", to, static_cast<int>(collectionStates->size())});
    state = to;
    for (std::size_t i = 0; i < images.size(); ++i) images[i]->Owner().SetActive(shown->second[i]);
    OnChangeState.Raise();
    return true;
}

void ImageCollection::Update(const std::vector<RectTransformData>& rects) {
    // A shorter list leaves the remaining pieces as they were.
    for (std::size_t i = 0; i < std::min(rects.size(), images.size()); ++i) rects[i].ApplyToGo(&images[i]->Owner());
}

void ImageCollection::Update(const std::vector<SpritePtr>& sprites) {
    for (std::size_t i = 0; i < std::min(sprites.size(), images.size()); ++i) images[i]->sprite = sprites[i];
}
