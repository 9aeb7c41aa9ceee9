#pragma once

#include <functional>

#include "engine/draw/Sprite.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"

/// Pages as large as the view, side by side. Whatever the player does with them, one of them comes to rest on the
/// screen.
class ScrollSnapRect final : public ScrollView {
public:
    Field<int> startingPage{this, "startingPage"};
    /// A drag that is shorter than this, in seconds, and longer than this, in canvas units, turns one page.
    Field<float> fastSwipeThresholdTime{this, "fastSwipeThresholdTime", 0.3f};
    Field<float> fastSwipeThresholdDistance{this, "fastSwipeThresholdDistance", 100.0f};
    Field<float> decelerationRate{this, "decelerationRate", 10.0f};

    Child<Button> prevButton{this, "prevButton", Optional}, nextButton{this, "nextButton", Optional};

    /// A row of dots below the component, one for each page, of which that of the page in view stands out.
    Child<SceneObject> pageSelectionIcons{this, "pageSelectionIcons", Optional};
    Child<Template> pageDot{this, "pageDot", Optional};
    Field<SpritePtr> unselectedPage{this, "unselectedPage"}, selectedPage{this, "selectedPage"};

    /// Told of the page that has come to rest.
    std::function<void(int page)> callbackAfterLerp;

    struct Options {
        /// A page that may not be entered is never turned to; all may if there is no rule.
        std::function<bool(int page)> mayEnter{};
        /// The callback only hears of another page than last time.
        bool onlyChanges = true;
    };
    void InitScroll(int totalItem, Options newOptions);

    int CurrentPage() const { return currentPage; }
    /// By the player's hand, or on after it.
    bool IsTurning() const { return lerp || IsHeld(); }
    /// At once.
    void SetPage(int page);
    /// In a short motion, if it may be entered; otherwise nothing moves.
    void LerpToPage(int page);
    void NextScreen() { Turn(1); }
    void PreviousScreen() { Turn(-1); }
    int GetNearestPage() const;

    /// Lays the object of that place in `content` onto a page.
    void MoveItemPos(int item, int page);

    void OnUpdate() override;
    void OnBeginDrag() override;
    void OnEndDrag() override;
    /// It would leave a page halfway.
    bool OnWheel(Vec2) override { return false; }

private:
    float WayTo(int page) const { return static_cast<float>(page) * ViewLength() - Before(); }
    void Turn(int pages);
    void MakeDots();
    void PaintDot(int page, const SpritePtr& sprite) const;
    void MarkDot();
    void Rest();

    Options options;
    int pageCount = 0, currentPage = 0, cachedPage = -1, markedDot = -1;
    bool lerp = false;
    float pageLength = 0;
    double draggedSince = 0;
    float draggedFrom = 0;
};
