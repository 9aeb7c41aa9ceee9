/*
 * Logs what is shared and opens a dialog in place of the platform's share sheet. The game is told
 * that it lost the focus before the dialog opens, and that it has it back once a button is chosen.
 */
#include "services/Sharing.h"

#include "engine/input/Device.h"
#include "engine/input/Input.h"
#include "services/StandInDialog.h"
#include "services/StandInFiles.h"

namespace services {

namespace {

class LocalSharing final : public Sharing {
public:
    void Share(const std::filesystem::path& file, const std::string& mimeType, const std::string& text) override {
        StandInFiles::Log("Sharing", {{"file", file.string()}, {"type", mimeType}, {"text", text}});
        SetFocus(false);
        const StandInDialog sheet{.title = "Share", .text = text, .picture = file, .buttons = {"Copy text", "Close"}};
        sheet.Ask([text](int button) {
            // Button 0 is "Copy text"; "Close" only returns the focus.
            if (button == 0) engine::Device::SetClipboard(text);
            SetFocus(true);
        });
    }

private:
    static void SetFocus(bool on) { engine::Input::Feed({.kind = engine::InputEvent::Kind::Focused, .on = on}); }
};

}  // namespace

std::unique_ptr<Sharing> Sharing::StandIn() { return std::make_unique<LocalSharing>(); }

}  // namespace services
