#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Ref.h"
#include "engine/base/Static.h"

/// Notices by name, for those whose names are only known while the game runs; anything with a fixed name and typed
/// values is an event of EventManager.
///
///     auto& center = NotificationCenter::DefaultCenter();
///     center.AddObserver(this, "navi" + pack, [this](const auto& args) { Show(args[0]); });
///
/// An observer has one handler for a name, the first that it gave. It leaves by itself when it is destroyed.
class NotificationCenter {
public:
    using Arguments = JsonValue::List;

    static NotificationCenter& DefaultCenter() { return center; }

    void AddObserver(const Ref<Referable>& observer, const std::string& notification, std::function<void()> handler);
    void AddObserver(const Ref<Referable>& observer, const std::string& notification,
                     std::function<void(const Arguments&)> handler);
    /// With a handler of either kind.
    void AddObserverFunc(const Ref<Referable>& observer, const std::string& notification, auto handler) {
        AddObserver(observer, notification, std::move(handler));
    }
    void RemoveObserver(const Ref<Referable>& observer, const std::string& notification);

    /// Calls those who observe it now, in the order of joining.
    void PostNotification(const std::string& notification, const Arguments& args = {});

private:
    struct Observer {
        Ref<Referable> who;
        std::function<void(const Arguments&)> handler;
    };

    /// Drops those who are gone, and `leaving`.
    void Tidy(const std::string& notification, const Ref<Referable>& leaving = {});

    static Static<NotificationCenter> center;
    std::map<std::string, std::vector<Observer>> notifications;
};

namespace NotificationCenterEvent {

inline constexpr const char* TEAM_DATA_LOAD = "TEAM_DATA_LOAD";
inline constexpr const char* MEMBER_DATA_LOAD = "MEMBER_DATA_LOAD";
/// A rewarded video is ready.
inline constexpr const char* ADS_LOAD = "ADS_LOAD";

}  // namespace NotificationCenterEvent
