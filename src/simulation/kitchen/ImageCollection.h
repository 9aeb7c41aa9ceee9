#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/ui/Image.h"
#include "simulation/kitchen/ItemRecords.h"

/// A part of the kitchen that is drawn from several pictures. Each of its states shows some of them.
class ImageCollection final : public Referable {
public:
    /// For each state, which pieces show.
    using States = std::map<std::string, std::vector<bool>>;

    /// Raised after each change of the state.
    Event<> OnChangeState;

    ImageCollection(const Ref<SceneObject>& parent, const std::vector<CollectionItemPieceInfo>& pieces,
                    std::shared_ptr<const States> states);

    const std::string& State() const { return state; }
    /// False when it was in that state already.
    bool Update(const std::string& to);
    void Update(const std::vector<RectTransformData>& rects);
    void Update(const std::vector<SpritePtr>& sprites);

private:
    std::vector<Ref<Image>> images;  // one a piece
    std::shared_ptr<const States> collectionStates;
    std::string state;
};
