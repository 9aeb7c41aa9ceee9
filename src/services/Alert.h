#pragma once

#include <functional>
#include <string>
#include <vector>

#include "services/Service.h"

namespace services {

/// The platform's own message box, for what must be said when the game's popups can't be used.
class Alert : public Service<Alert> {
public:
    /// Answers with the number of the button. A cancelable one can also be closed without an answer.
    virtual void Show(const std::string& title, const std::string& text, const std::vector<std::string>& buttons,
                      std::function<void(int button)> done, bool cancelable = false) = 0;

    static std::unique_ptr<Alert> StandIn();
};

}  // namespace services
