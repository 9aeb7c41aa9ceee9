/*
 * Plays the part of an ad network with dialogs and log entries. A unit has to be loaded before it
 * is shown, and each Show uses up what was loaded. Events are raised from later answers, not
 * inside Load or Show, so handlers run after the caller has returned. Both units report their
 * earnings through the Impression event of the LocalAds that owns them.
 */
#include "services/Ads.h"

#include "engine/base/Records.h"
#include "services/Answers.h"
#include "services/StandInDialog.h"
#include "services/StandInFiles.h"
#include "services/StandInSettings.h"

namespace services {

namespace {

/// Shows a window with a countdown in place of an ad.
class LocalAdUnit final : public AdUnit {
public:
    LocalAdUnit(Ads& owner, std::string unitKind, StandInDialog shown)
        : ads(owner), kind(std::move(unitKind)), dialog(std::move(shown)) {}

    bool IsReady() const override { return ready; }

    void Load() override {
        AnswerAsServer([this](const std::string& error) {
            // Set before the event is raised, so a handler of Available can call Show right away.
            ready = error.empty() && !StandInSettings::Current().noAds;
            (ready ? Available : LoadFailed).Raise();
        });
    }

    void Show(const std::string& place) override {
        // The exchange stands first so that ready is cleared even when the settings make the show
        // fail; another Show needs a new Load.
        const bool shown = std::exchange(ready, false) && !StandInSettings::Current().adShowFails;
        StandInFiles::Log("Ads", {{"kind", kind}, {"place", place}, {"shown", shown}});
        if (!shown) return Tell(ShowFailed);
        // Opened is queued ahead of the impression, and answers that are due together run in the
        // order they were queued.
        Tell(Opened);
        Answer([this] {
            ads.Impression.Raise({.network = "local", .instance = kind + " 1", .kind = kind, .revenue = 0.01});
        });
        // Read at each Show, so a changed setting counts from the next ad.
        dialog.wait = StandInSettings::Current().adSeconds;
        dialog.Ask([this](int button) {
            // The button's text decides. The interstitial has only "Close" and so never raises
            // Rewarded; for the video, Rewarded is queued before Closed.
            if (dialog.buttons[button] == "Reward") Tell(Rewarded);
            Tell(Closed);
        });
    }

private:
    /// Each event is an answer of its own, so that an error in one handler doesn't swallow the next event.
    static void Tell(engine::Event<>& event) {
        // The event is held by reference, so the unit must still exist when the answer comes.
        Answer([&event] { event.Raise(); });
    }

    Ads& ads;
    std::string kind;
    StandInDialog dialog;
    bool ready = false;
};

class LocalAds final : public Ads {
public:
    void Start(const std::string&) override {}
    void SetUser(const std::string& id) override { StandInFiles::Log("Ads", {{"user", id}}); }
    void SetSegment(const AdSegment& segment) override {
        StandInFiles::Log("Ads", {{"paying", segment.paying},
                                  {"purchases", segment.purchases},
                                  {"custom", engine::ToJsonValue(segment.custom)}});
    }
    void SetPaused(bool paused) override { StandInFiles::Log("Ads", {{"paused", paused}}); }

    AdUnit& Video() override { return video; }
    AdUnit& Interstitial() override { return interstitial; }

private:
    LocalAdUnit video{
        *this,
        "video",
        {.title = "A short video", .text = "Watch it to the end for your reward.", .buttons = {"Reward", "Close"}}};
    LocalAdUnit interstitial{
        *this, "interstitial", {.title = "An ad", .text = "Here an ad would be shown.", .buttons = {"Close"}}};
};

}  // namespace

std::unique_ptr<Ads> Ads::StandIn() { return std::make_unique<LocalAds>(); }

}  // namespace services
