/*
 * Drives the one speech bubble of the tutorial, which the functions of TutorialManager create and
 * forward to. LoadBundle has to come first, then SetupButtons while the bubble is hidden, then
 * ShowBubble. A visible bubble is hidden before it shows the next speech, and what follows a hide
 * waits in whenHidden. The block on taps lives in an optional, so it ends when that is reset.
 */
#include <algorithm>
#include <optional>
#include <utility>

#include "content/audio/AudioManager.h"
#include "devtools/debug/DebugGo.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/core/MonoManager.h"
#include "framework/util/Effects.h"
#include "framework/util/Keys.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/restaurant/GameplayBundle.h"
#include "simulation/restaurant/MorvikUtilities.h"

/// Somebody who explains the game. While the bubble grows or shrinks, nothing takes taps, so that none is meant for
/// what was there before.
class SpeechBubble final : public Component {
public:
    void Show(const TutorialManager::Speech& speech);
    void Hide(std::function<void()> onComplete, bool withEffect);
    void SetupButton(bool isLeft, const std::string& label, std::function<void()> action);

    void OnCreate() override { Screen::Resized->Add(this, &SpeechBubble::Place); }
    // Shrinking ends by switching the object off, which also lifts the block on taps.
    void OnDisable() override { noTaps.reset(); }

private:
    void Place();
    void Animate(bool active, Vec2 scale, std::function<void()> onDone);
    void BecomeHidden();

    Child<SceneObject> bubble{this, "bubble"}, next{this, "next"};
    Child<Text> content{this, "content"};
    Child<Button> left{this, "Button Left"}, right{this, "Button Right"};

    // Kept without the limits of the screen, so that a resize can place the bubble anew from it.
    Vec2 position;  // as wanted
    std::function<void()> whenHidden;
    // True from the first call of Hide until the bubble is gone.
    bool isHiding = false;
    std::optional<Utilities::NoTaps> noTaps;
};
ENGINE_COMPONENT(SpeechBubble);

void SpeechBubble::Show(const TutorialManager::Speech& speech) {
    // The speech is copied, since it is shown later. By then the bubble is inactive, so the second
    // call goes past this line.
    if (Owner().IsActive()) return Hide([this, speech] { Show(speech); }, speech.showEffect);
    // The debug mode shows the content as plain text instead of looking up a term. Otherwise empty
    // content leaves the old text in place.
    if (DebugGo::IsInstanced())
        content->SetText(speech.content);
    else if (!speech.content.empty())
        content->SetTerm(speech.content);
    next->SetActive(speech.showTapToContinue);
    position = speech.localPosition;
    Place();
    Owner().SetActive(true);
    if (speech.showEffect)
        Animate(true, speech.bubbleScale, [this] { noTaps.reset(); });
    else
        bubble->SetScale(speech.bubbleScale.x == 0 ? Vec2{1, 1} : speech.bubbleScale);
}

/// Also on a narrow or flat one it is seen whole, with the speaker at its left edge.
void SpeechBubble::Place() {
    constexpr float speaker = 130;
    // Half of the free space, less a margin of 10. A bubble of 400 by 200 on a canvas of 800 by
    // 600 may be up to 190 from the centre; to the left just 60, because the speaker needs 130.
    const Vec2 room = (Screen::CanvasSize() - bubble->Size()) / 2 - Vec2{10, 10};
    bubble->SetLocalPosition(
        {std::max(std::min(position.x, room.x), speaker - room.x), std::clamp(position.y, -room.y, room.y)});
}

/// The last wish counts: what was to follow an earlier one is forgotten.
void SpeechBubble::Hide(std::function<void()> onComplete, bool withEffect) {
    // For a bubble that isn't shown, the callback is dropped without being called.
    if (!Owner().IsActive()) return;
    whenHidden = std::move(onComplete);
    // A second call while it shrinks replaces the callback but doesn't repeat the sound or restart
    // the animation.
    if (!std::exchange(isHiding, true)) {
        AudioManager::PlayMusicNormal(TypeAudio::HideBubbleTutorial);
        left->Owner().SetActive(false);
        right->Owner().SetActive(false);
        if (withEffect) Animate(false, {}, [this] { BecomeHidden(); });
    }
    // Also cuts short a hide that is still shrinking.
    if (!withEffect) BecomeHidden();
}

void SpeechBubble::BecomeHidden() {
    isHiding = false;
    // A running animation must not finish later and act on a bubble that may be shown again.
    Tweens::Cancel(Ref(bubble.Get()));
    Owner().SetActive(false);
    // Called last and taken out first: the callback may show the bubble again or set a new wish,
    // which must not be overwritten.
    if (const auto call = std::exchange(whenHidden, nullptr)) call();
}

void SpeechBubble::Animate(bool active, Vec2 scale, std::function<void()> onDone) {
    // When a lesson is over, the next tap is the player's own and counts at once.
    if (!active && !TutorialManager::HasTutorial())
        noTaps.reset();
    else if (Utilities::ActiveEventSystem())
        noTaps.emplace();
    Tweens::Cancel(Ref(bubble.Get()));
    Utilities::ActiveAnimation(bubble, active, std::move(onDone), scale, 0.2f);
}

void SpeechBubble::SetupButton(bool isLeft, const std::string& label, std::function<void()> action) {
    // A button without a label or an action isn't shown. Hide has switched off both, so none is
    // left over from the previous speech.
    if (label.empty() || !action) return;
    Button& button = isLeft ? *left : *right;
    button.Owner().GetBelow<Text>()->SetTerm(label);
    button.Clicked.Set(std::move(action));
    button.Owner().SetActive(true);
}

namespace TutorialManager {

static Static<Ref<SpeechBubble>> bubble;
static Static<bool> isPlayingMusic;

void LoadBundle() {
    // Calling it again keeps the bubble that is there.
    if (*bubble) return;
    const auto screen =
        GameplayBundle::Load<Template>(GameplayBundle::PathOfGeneral(MorvikUtilities::GENERAL_TUTORIAL_BUNDLE),
                                       "UI Tutorial", "Load bundle of Tutorial failed");
    bubble = screen->Make(&Korvane::MonoManager::Instance()->Owner())->Get<SpeechBubble>();
    (*bubble)->Owner().SetActive(false);
}

bool IsBubbleActive() { return *bubble && (*bubble)->Owner().IsActive(); }

void ShowBubble(const Speech& speech) {
    if (*bubble)
        (*bubble)->Show(speech);
    else
        Log::Error("You need to load bundle of Tutorial before showing!");
}

void Hide(std::function<void()> onComplete, bool hideEffect) {
    if (*bubble) (*bubble)->Hide(std::move(onComplete), hideEffect);
}

void SetupButtons(const std::string& leftText, const std::string& rightText, std::function<void()> leftAction,
                  std::function<void()> rightAction) {
    // A visible bubble is refused because the next speech would hide it first, and its new buttons
    // with it.
    if (!*bubble || IsBubbleActive()) return Log::Error("You need to load / hide bundle of Tutorial before setuping!");
    (*bubble)->SetupButton(true, leftText, std::move(leftAction));
    (*bubble)->SetupButton(false, rightText, std::move(rightAction));
}

bool IsPlayingTutorialMusic() { return *isPlayingMusic; }

void SetIsPlayingTutorialMusic(bool on) {
    // Repeating the same wish changes nothing, so the music isn't started twice.
    if (on == *isPlayingMusic) return;
    isPlayingMusic = on;
    if (!on) return APIManager::StopSound(TypeAudio::Gameplay_TutorialBackground);
    APIManager::PlaySound(TypeAudio::Gameplay_TutorialBackground, true);
    APIManager::IsActiveBackgroudMusic(false, false, true);
    APIManager::CheckAndUnpauseTutBackgroundMusic();
}

}  // namespace TutorialManager
