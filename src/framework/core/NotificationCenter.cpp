/*
 * Keeps a list of observers under each name and calls their handlers when that name is posted.
 * Removal runs through `Tidy`, which drops the gone and the leaving and then a name whose list is
 * empty. Observers that were destroyed may therefore stay listed until the next post or removal
 * for their name.
 */
#include "framework/core/NotificationCenter.h"

#include <algorithm>

#include "engine/base/Log.h"

Static<NotificationCenter> NotificationCenter::center;

void NotificationCenter::AddObserver(const Ref<Referable>& observer, const std::string& notification,
                                     std::function<void()> handler) {
    // Wrapped so that both kinds of handler share one list. The lambda needs an argument and so
    // picks the other overload.
    AddObserver(observer, notification, [call = std::move(handler)](const Arguments&) {
        if (call) call();
    });
}

void NotificationCenter::AddObserver(const Ref<Referable>& observer, const std::string& notification,
                                     std::function<void(const Arguments&)> handler) {
    if (notification.empty()) {
        Log::Info("Null notification specified for notification in AddObserver.");
        return;
    }
    if (!observer) {
        Log::Info("Null observer specified for notification in AddObserver.");
        return;
    }
    auto& observers = notifications[notification];
    // A second handler from the same observer is dropped without a message; to replace one, remove
    // the observer first.
    if (std::ranges::find(observers, observer, &Observer::who) == observers.end())
        observers.push_back({observer, std::move(handler)});
}

void NotificationCenter::RemoveObserver(const Ref<Referable>& observer, const std::string& notification) {
    if (notifications.contains(notification))
        Tidy(notification, observer);
    else
        Log::Warning("No need to remove notification not exist");
}

void NotificationCenter::PostNotification(const std::string& notification, const Arguments& args) {
    const auto found = notifications.find(notification);
    if (found == notifications.end()) return;
    const std::vector<Observer> observers = found->second;  // handlers may add and remove
    // The copy settles this round: who joins meanwhile waits for the next post, and who is removed
    // meanwhile is still called unless its reference has become empty.
    for (const Observer& observer : observers)
        if (observer.who && observer.handler) observer.handler(args);
    // Looks the name up again, because a handler may have erased the entry that `found` points to.
    Tidy(notification);
}

void NotificationCenter::Tidy(const std::string& notification, const Ref<Referable>& leaving) {
    const auto found = notifications.find(notification);
    if (found == notifications.end()) return;
    std::erase_if(found->second, [&](const Observer& each) { return !each.who || each.who == leaving; });
    if (found->second.empty()) notifications.erase(found);
}
