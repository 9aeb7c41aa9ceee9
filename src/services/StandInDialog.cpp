/*
 * Puts a question to the player and passes on the number of the button chosen. Ask takes the
 * choice from the script while that has entries, then falls back on the last button if the
 * application has no output, and opens a window only otherwise. Each way the number goes out
 * through Answer, not by a direct call. The script and the last window are shared by all dialogs.
 */
#include "services/StandInDialog.h"

#include <algorithm>
#include <cmath>
#include <deque>

#include "engine/assets/Resources.h"
#include "engine/base/Error.h"
#include "engine/base/Static.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Texture.h"
#include "engine/scene/App.h"
#include "engine/scene/Template.h"
#include "engine/storage/Files.h"
#include "engine/ui/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/TapArea.h"
#include "engine/ui/Text.h"
#include "services/Answers.h"

namespace services {

using namespace engine;

namespace {

/// The dialog on the screen.
class StandInWindow final : public Component {
public:
    void Open(const StandInDialog& shown, std::function<void(int)> answer) {
        dialog = shown;
        chosen = std::move(answer);
        title->SetText(dialog.title);
        if (!dialog.picture.empty()) Show(Texture::FromBytes(Files::ReadBytes(dialog.picture)));
        // Show has to come before this, as the text alone is active only while the illustrated
        // part is not.
        text->Owner().SetActive(!illustrated->IsActive());
        text->SetText(dialog.text);
        beside->SetText(dialog.text);
        const int count = static_cast<int>(dialog.buttons.size());
        for (int i = 0; i < count; ++i) {
            // The last of several buttons is the refusal, but a single one is a choice: "Buy",
            // "Close" gives one of each.
            const auto made = (i > 0 && i == count - 1 ? refusal : choice)->Make(row);
            made->ToBack();  // the refusal stands on the left
            const std::string& label = dialog.buttons[static_cast<std::size_t>(i)];
            made->GetBelow<Text>()->SetText(label);
            buttons.push_back(made->GetBelow<Button>());
            buttons.back()->Clicked.Add(this, [this, i] { Choose(i); });
            buttons.back()->Owner().SetName(label);  // so tests tap "Buy"
        }
        if (dialog.cancelable) ground->Click.Add(this, [this] { Choose(None); });
        if (dialog.wait > 0) Run(CountDown());
    }

private:
    static constexpr int None = -1;

    void Show(const std::shared_ptr<Texture>& texture) {
        illustrated->SetActive(texture != nullptr);
        if (!texture) return;
        picture->sprite = Sprite::Whole(texture);
        const Vec2 size(static_cast<float>(texture->Width()), static_cast<float>(texture->Height()));
        const Vec2 room = picture->Owner().Size();
        // The smaller ratio fits the whole picture in and keeps its shape: 600 by 200 in a room of
        // 300 by 200 is scaled by 0.5 to 300 by 100.
        picture->Owner().SetSize(size * std::min(room.x / size.x, room.y / size.y));
    }

    /// All but the refusal tell how long they still have to wait.
    void SetWait(int seconds) {
        // Written as `i + 1 < size`, since `size - 1` would wrap around for an empty list.
        for (std::size_t i = 0; i + 1 < buttons.size(); ++i) {
            buttons[i]->interactable = seconds == 0;
            const std::string wait = seconds > 0 ? " in " + std::to_string(seconds) : "";
            buttons[i]->Owner().GetBelow<Text>()->SetText(dialog.buttons[i] + wait);
        }
    }
    Routine CountDown() {
        // A wait of 2.5 is rounded up to 3, so the labels show 3, 2 and 1.
        for (int left = static_cast<int>(std::ceil(dialog.wait)); left > 0; --left) {
            SetWait(left);
            co_await RealSeconds(1);
        }
        // Zero makes the buttons usable and gives them back their plain labels.
        SetWait(0);
    }

    void Choose(int button) {
        if (!chosen) return;  // the second tap of a double one
        // `chosen` is emptied before anything else happens, which is what makes a later tap during
        // the closing animation return above.
        const auto answer = std::exchange(chosen, nullptr);
        // A tap beside the window only closes it; whoever asked gets no call.
        if (button != None) Answer([answer, button] { answer(button); });
        Run(Leave());
    }
    Routine Leave() {
        window->Play("hide");
        // Destroying the window at once would cut off the "hide" animation.
        co_await Until([this] { return !window->IsPlaying(); });
        Owner().Destroy();
    }

    Child<TapArea> ground{this, "ground"};
    Child<Animator> window{this, "root"};
    Child<Text> title{this, "txtTitle"}, text{this, "txtText"};
    Child<SceneObject> illustrated{this, "illustrated"};  ///< in the place of the text alone
    Child<Image> picture{this, "picture"};
    Child<Text> beside{this, "txtBeside"};
    Child<SceneObject> row{this, "buttons"};
    Child<Template> choice{this, "choice"}, refusal{this, "refusal"};

    StandInDialog dialog;
    std::function<void(int)> chosen;
    std::vector<Ref<Button>> buttons;
};
ENGINE_COMPONENT(StandInWindow);

}  // namespace

static Static<std::deque<std::string>> script;
static Static<Ref<StandInWindow>> last;

// Replaces whatever is left of an earlier script.
void StandInDialog::Script(std::vector<std::string> choices) { script->assign(choices.begin(), choices.end()); }

void StandInDialog::Ask(std::function<void(int)> chosen) const {
    const auto choose = [&](auto button) {
        // Moves `chosen` away, so `choose` may run only once in each call of Ask.
        Answer([chosen = std::move(chosen), number = static_cast<int>(button - buttons.begin())] { chosen(number); });
    };
    if (!script->empty()) {
        // Buttons are matched by their label. If none fits, the error comes before `pop_front`, so
        // the entry stays in the script.
        const auto scripted = std::ranges::find(buttons, script->front());
        if (scripted == buttons.end())
            throw Error("The dialog \"" + title + "\" has no button \"" + script->front() + "\"");
        script->pop_front();
        return choose(scripted);
    }
    // With nobody to tap, the last button is taken, so the dialog needs at least one.
    if (App::Config().output == AppConfig::Output::None) return choose(buttons.end() - 1);
    const auto layout = Resources::Load<Template>("Prefabs/UI/services/StandInDialog");
    if (!layout) throw Error("The content has no window for \"" + title + "\"");
    const auto window = layout->Make();
    window->SetPersistent();
    *last = window->Get<StandInWindow>();
    (*last)->Open(*this, std::move(chosen));
}

bool StandInDialog::IsOpen() { return static_cast<bool>(*last); }

}  // namespace services
