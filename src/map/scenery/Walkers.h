#pragma once

#include "engine/scene/JsonField.h"

/// Walks a figure from the right to the left of a place, again and again, whatever the game's time does.
class MoveCharacterByTime final : public Component {
public:
    void OnEnable() override { StartMove(); }
    void StartMove();

private:
    Child<SceneObject> objMove{this, "objMove"};
    Field<double> timeMove{this, "timeMove", 10}, timeDelayCall{this, "timeDelayCall", 10};
    Field<double> timeDelayStart{this, "timeDelayStart"};
    Field<Vec2> startPoin{this, "startPoin"}, endPoin{this, "endPoin"};
};

/// The same along several points, with a time for each way between two of them.
class MoveMorePoin final : public Component {
public:
    void OnEnable() override { StartMove(); }
    void StartMove();

private:
    Child<SceneObject> objMove{this, "objMove"};
    Field<std::vector<Vec2>> ListPoint{this, "ListPoint"};
    Field<std::vector<double>> ListTimeRun{this, "ListTimeRun"};
    Field<double> _timeDelayCall{this, "_timeDelayCall"}, _timeDelayStart{this, "_timeDelayStart"};
};
