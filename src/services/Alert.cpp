#include "services/Alert.h"

#include "services/StandInDialog.h"

namespace services {

namespace {

class LocalAlert final : public Alert {
public:
    void Show(const std::string& title, const std::string& text, const std::vector<std::string>& buttons,
              std::function<void(int)> done, bool cancelable) override {
        StandInDialog{.title = title, .text = text, .buttons = buttons, .cancelable = cancelable}.Ask(std::move(done));
    }
};

}  // namespace

std::unique_ptr<Alert> Alert::StandIn() { return std::make_unique<LocalAlert>(); }

}  // namespace services
