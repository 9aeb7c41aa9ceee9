#pragma once

#include <functional>
#include <vector>

#include "engine/base/Event.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// One of `ChoiceCards`. Whoever makes it fills in its picture and its name.
class ChoiceCard final : public Component {
public:
    Child<Image> imgIcon{this, "imgIcon"};
    Child<Text> txtName{this, "txtName", Optional};

    int Id() const { return id; }

private:
    friend class ChoiceCards;

    Child<Button> btnChoose{this, "btnChoose"};
    Child<SceneObject> imgMark{this, "imgMark"};
    int id = 0;
};

/// Cards of which the player chooses one, made from the layout's item "card".
///
///     cards->Clear();
///     for (const auto& badge : badges) cards->Add(badge.id)->imgIcon->sprite = PictureOf(badge);
///     cards->Choose(team.avatar_id);
class ChoiceCards final : public Component {
public:
    /// Another one is the chosen one.
    Event<> Changed;
    /// Asked before a tap counts; none: it always does.
    std::function<bool()> mayChoose;

    void Clear();
    Ref<ChoiceCard> Add(int id);
    /// Says whether there is such a card; if not, all stays as it is.
    bool Choose(int id);
    /// Absent while there is none.
    Ref<ChoiceCard> Chosen() const { return chosen; }
    const std::vector<Ref<ChoiceCard>>& All() const { return all; }

private:
    Child<Template> card{this, "card"};
    std::vector<Ref<ChoiceCard>> all;
    Ref<ChoiceCard> chosen;
};
