#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/ScrollView.h"
#include "framework/ui/DelayedRow.h"

/// A tab of the store: offers side by side, made when it is first shown.
class StoreTab : public Component {
public:
    /// Makes the offers, once.
    void Init();
    void Show();
    void Hide() { Owner().SetActive(false); }
    /// Its offers go, the last one first.
    void Dispose() { DelayedRow::HideAll(*scroll->content); }
    /// Whether there is more than fits the window: then a swipe moves the offers, otherwise it turns to another tab.
    void Fit();

protected:
    virtual void Fill(const Ref<SceneObject>& list) = 0;
    /// It was opened, and may have been before.
    virtual void Opened() {}

private:
    Child<ScrollView> scroll{this, "."};
    bool isInit = false;
};
