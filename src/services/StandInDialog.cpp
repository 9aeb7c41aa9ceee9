#include "services/StandInDialog.h"

#include <algorithm>
#include <deque>

#include "engine/base/Error.h"
#include "engine/base/Static.h"
#include "engine/scene/App.h"
#include "services/Answers.h"

namespace services {

static engine::Static<std::deque<std::string>> script;

void StandInDialog::Script(std::vector<std::string> choices) {
    script->assign(std::move_iterator(choices.begin()), std::move_iterator(choices.end()));
}

void StandInDialog::Ask(std::function<void(int)> chosen) const {
    int button = static_cast<int>(buttons.size()) - 1;
    if (!script->empty()) {
        const auto scripted = std::ranges::find(buttons, script->front());
        if (scripted == buttons.end())
            throw engine::Error("The dialog \"" + title + "\" has no button \"" + script->front() + "\"");
        button = static_cast<int>(scripted - buttons.begin());
        script->pop_front();
    }
    Answer([chosen = std::move(chosen), button] { chosen(button); });
}

}  // namespace services
