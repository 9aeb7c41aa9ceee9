#include "store/window/StoreTab.h"

#include "engine/ui/Layout.h"

void StoreTab::Show() {
    Owner().SetActive(true);
    if (!std::exchange(isInit, true)) {
        Fill(scroll->content);
        DelayedRow::ShowAll(*scroll->content);
    }
    Fit();
    scroll->SetPosition(0);
    Opened();
}

void StoreTab::Fit() {
    Layout::RebuildNow(Owner());
    scroll->SetEnabled(scroll->content->Size().x > Owner().Size().x);
}
