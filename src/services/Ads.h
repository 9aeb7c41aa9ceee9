#pragma once

#include <map>
#include <string>

#include "engine/base/Event.h"
#include "services/Service.h"

namespace services {

/// What an ad that was shown has earned.
struct AdImpression {
    std::string network{};   ///< who served it
    std::string instance{};  ///< under which name
    std::string kind{};
    double revenue = 0;  ///< US dollars
};

/// Tells the network which group of players this one belongs to.
struct AdSegment {
    bool paying = false;
    int purchases = 0;
    std::map<std::string, std::string> custom{};
};

/// Ads of one kind: one is loaded ahead and shown when the game wants it.
class AdUnit {
public:
    virtual ~AdUnit() = default;

    virtual bool IsReady() const = 0;
    /// Ends in Available or LoadFailed.
    virtual void Load() = 0;
    /// Ends in Closed or ShowFailed; Rewarded comes before or after Closed, and only when the player has earned it.
    virtual void Show(const std::string& place) = 0;

    engine::Event<> Available, LoadFailed, Opened, Clicked, Rewarded, Closed, ShowFailed;
};

/// Shows ads: videos that the player watches for a reward, and interstitials between two screens.
class Ads : public Service<Ads> {
public:
    virtual void Start(const std::string& appKey) = 0;
    virtual void SetUser(const std::string& id) = 0;
    virtual void SetSegment(const AdSegment& segment) = 0;
    /// Passes on that the application was paused or resumed.
    virtual void SetPaused(bool paused) = 0;

    virtual AdUnit& Video() = 0;
    virtual AdUnit& Interstitial() = 0;

    engine::Event<const AdImpression&> Impression;

    static std::unique_ptr<Ads> StandIn();
};

}  // namespace services
