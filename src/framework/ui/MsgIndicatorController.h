#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

/// A speech bubble that explains what it points at:
///
///     if (!bubble) bubble = MsgIndicatorController::CreateWithMulti("level_locked", {{"LEVEL", "7"}}, {}, {}, icon);
///     bubble->OnShow(1.5);
class MsgIndicatorController final : public Component {
public:
    using Action = std::function<void()>;

    /// A new bubble that says `msg` as it stands; none when there is no template for it.
    static Ref<MsgIndicatorController> Create(const std::string& msg, Action onClickCb, Action onHideCb,
                                              const Ref<SceneObject>& parent);
    /// A new bubble that says the term `msg`.
    static Ref<MsgIndicatorController> CreateWithMulti(const std::string& msg,
                                                       const std::map<std::string, std::string>& dic_multi,
                                                       Action onClickCb, Action onHideCb,
                                                       const Ref<SceneObject>& parent);
    /// Says `msg` as it stands.
    void Init(const std::string& msg, Action onClickCb = {}, Action onHideCb = {});
    /// Says the term `msg`.
    void InitMulti(const std::string& msg, const std::map<std::string, std::string>& dic_multi = {},
                   Action onClickCb = {}, Action onHideCb = {});

    /// For so many seconds of real time, counted anew by each call.
    void OnShow(double time);
    void OnHide();
    /// Where its point is.
    void SetRectTransform(Vec2 localRect) { Owner().SetAnchoredPosition(localRect); }
    void SetPosition(Vec2 newPos) { Owner().SetPosition(newPos); }
    void Dispose() { Owner().Destroy(); }

private:
    void KeepOnScreen();
    void Wire(Action onClickCb, Action onHideCb);

    Child<Text> txtMsg{this, "txtMsg"};
    Child<Button> btnClick{this, "btnClick"};
    Action onHide;
    Tween hiding;
};
