/*
 * Fills a tab on first use, then measures it on each showing to decide whether it scrolls.
 */
#include "store/window/StoreTab.h"

#include "engine/ui/Layout.h"

void StoreTab::Init() {
    // The flag is set before Fill runs, so a repeated call makes no second set of offers.
    if (std::exchange(isInit, true)) return;
    Fill(scroll->content);
    DelayedRow::ShowAll(*scroll->content);
}

void StoreTab::Show() {
    Owner().SetActive(true);
    Init();
    // Measures the content, so it has to follow Init.
    Fit();
    scroll->SetPosition(0);
    Opened();
}

void StoreTab::Fit() {
    Layout::RebuildNow(Owner());
    const bool hasMore = scroll->content->Size().x > Owner().Size().x;
    scroll->SetEnabled(hasMore);
    if (!hasMore) scroll->SetPosition(0);  // where it was moved to on a smaller screen
}
