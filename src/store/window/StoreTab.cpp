#include "store/window/StoreTab.h"

#include "engine/ui/Layout.h"

void StoreTab::Init() {
    if (std::exchange(isInit, true)) return;
    Fill(scroll->content);
    DelayedRow::ShowAll(*scroll->content);
}

void StoreTab::Show() {
    Owner().SetActive(true);
    Init();
    Fit();
    scroll->SetPosition(0);
    Opened();
}

void StoreTab::Fit() {
    Layout::RebuildNow(Owner());
    scroll->SetEnabled(scroll->content->Size().x > Owner().Size().x);
}
