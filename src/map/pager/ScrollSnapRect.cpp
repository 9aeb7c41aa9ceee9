/*
 * Moves a scroll view page by page and brings it to rest on one of them. Buttons and the end of a
 * drag choose `currentPage` and set `lerp`; OnUpdate then closes the distance frame by frame, and
 * Rest tells the callback. SetPage does the same at once, without asking `mayEnter`. InitScroll
 * has to run first, because the page numbers are clamped to its `pageCount`.
 */
#include "map/pager/ScrollSnapRect.h"

#include <algorithm>
#include <cmath>

#include "engine/time/Clock.h"
#include "engine/ui/Image.h"
#include "engine/ui/Taps.h"

ENGINE_COMPONENT(ScrollSnapRect);

// The anchors stretch the content to `pages` times the view, so 5 pages across give {5, 1}, and no
// pages still leave it one view large. A callback that is set only after this call doesn't hear of
// the starting page.
void ScrollSnapRect::InitScroll(int totalItem, Options newOptions) {
    options = std::move(newOptions);
    pageCount = std::max(totalItem, 0);
    const float pages = static_cast<float>(std::max(pageCount, 1));
    content->SetPivot(IsVertical() ? Vec2{0.5f, 1} : Vec2{0, 0.5f});
    content->SetAnchors(IsVertical() ? Vec2{0, 1 - pages} : Vec2{}, IsVertical() ? Vec2{1, 1} : Vec2{pages, 1});
    content->SetSizeDelta({});
    for (int item = 0; item < content->ChildCount(); ++item) {
        content->Child(item)->SetActive(item < pageCount);
        if (item < pageCount) MoveItemPos(item, item);
    }
    MakeDots();
    if (prevButton) prevButton->Clicked.Set(this, &ScrollSnapRect::PreviousScreen);
    if (nextButton) nextButton->Clicked.Set(this, &ScrollSnapRect::NextScreen);
    // Whatever is tapped means the page that comes.
    Taps::Pressed->Add(this, [this] {
        if (lerp && !IsHeld()) SetPage(currentPage);
    });
    SetPage(startingPage);
}

void ScrollSnapRect::MakeDots() {
    if (!pageSelectionIcons || !pageDot) return;
    for (const auto& old : pageSelectionIcons->Children()) old->Destroy();
    for (int page = 0; page < pageCount; ++page) {
        pageDot->Make(pageSelectionIcons);
        PaintDot(page, unselectedPage);
    }
    markedDot = -1;
}

void ScrollSnapRect::PaintDot(int page, const SpritePtr& sprite) const {
    const auto dot = pageSelectionIcons->Child(page)->Get<Image>();
    dot->sprite = sprite;
    dot->SetNativeSize();
}

void ScrollSnapRect::MarkDot() {
    const int page = GetNearestPage();
    if (page == markedDot || !pageSelectionIcons || page >= pageSelectionIcons->ChildCount()) return;
    if (markedDot >= 0) PaintDot(markedDot, unselectedPage);
    PaintDot(page, selectedPage);
    markedDot = page;
}

// Each page takes an equal share of the content: page 2 of 5 spans 0.4 to 0.6, measured from the
// top when vertical. `pageCount` must not be 0 here.
void ScrollSnapRect::MoveItemPos(int item, int page) {
    const float share = 1 / static_cast<float>(pageCount), from = static_cast<float>(page) * share, to = from + share;
    const Ref<SceneObject> object = content->Child(item);
    object->SetAnchors(IsVertical() ? Vec2{0, 1 - to} : Vec2{from, 0}, IsVertical() ? Vec2{1, 1 - from} : Vec2{to, 1});
    object->SetSizeDelta({});
    object->SetAnchoredPosition({});
}

void ScrollSnapRect::SetPage(int page) {
    currentPage = std::clamp(page, 0, std::max(pageCount - 1, 0));
    lerp = false;
    pageLength = ViewLength();
    Scroll(WayTo(currentPage));
    Rest();
}

/// The page is where it belongs.
void ScrollSnapRect::Rest() {
    SetVelocity({});
    // Without a callback `cachedPage` stays as it was, so one that is set later still hears of
    // this page at the next rest.
    if (!callbackAfterLerp || (options.onlyChanges && currentPage == cachedPage)) return;
    cachedPage = currentPage;
    callbackAfterLerp(currentPage);
}

void ScrollSnapRect::LerpToPage(int page) {
    page = std::clamp(page, 0, std::max(pageCount - 1, 0));
    if (options.mayEnter && !options.mayEnter(page)) return;
    currentPage = page;
    lerp = true;
}

void ScrollSnapRect::Turn(int pages) {
    const int page = currentPage + pages;
    if (page >= 0 && page < pageCount) LerpToPage(page);
}

int ScrollSnapRect::GetNearestPage() const {
    const float length = ViewLength();
    if (pageCount == 0 || length <= 0) return currentPage;
    // Exactly halfway stays on the lower page: with a length of 1000, 1500 gives 1 and 1501 gives
    // 2.
    return std::clamp(static_cast<int>(std::ceil(Before() / length - 0.5f)), 0, pageCount - 1);
}

void ScrollSnapRect::OnUpdate() {
    MarkDot();
    if (pageLength != ViewLength()) {  // the window has another shape
        pageLength = ViewLength();
        if (!lerp) Scroll(WayTo(currentPage));
    }
    if (!lerp) return ScrollView::OnUpdate();
    // At a rate of 10, a frame of 0.02 s covers a fifth of the remaining way. The cap at 1 keeps a
    // long frame from overshooting.
    Scroll(WayTo(currentPage) * std::min(decelerationRate * Clock::Delta(), 1.0f));
    if (std::abs(WayTo(currentPage)) >= 0.5f) return;
    Scroll(WayTo(currentPage));
    lerp = false;
    Rest();
}

void ScrollSnapRect::OnBeginDrag() {
    lerp = false;
    draggedSince = Clock::Real();
    draggedFrom = Before();
    ScrollView::OnBeginDrag();
}

void ScrollSnapRect::OnEndDrag() {
    ScrollView::OnEndDrag();
    const float way = Before() - draggedFrom, length = std::abs(way);
    // By the defaults, 150 units in 0.2 s are a swipe and 80 are too short. A drag of a whole view
    // or more goes to the nearest page instead.
    const bool isSwipe = Clock::Real() - draggedSince < fastSwipeThresholdTime && length > fastSwipeThresholdDistance &&
                         length < ViewLength();
    if (isSwipe)
        Turn(way > 0 ? 1 : -1);
    else
        LerpToPage(GetNearestPage());
    lerp = true;  // back to its own page when it may not enter another one
}
