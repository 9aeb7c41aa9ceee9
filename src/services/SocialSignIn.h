#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Decimal.h"
#include "services/Service.h"

namespace services {

/// How the social network answers: a JSON text, or an error. A player who closed the window gives neither.
struct SocialReply {
    std::string text{}, error{};
    bool cancelled = false;
};
using SocialDone = std::function<void(const SocialReply&)>;

/// Something that a player sends to friends; they find it among their requests.
struct SocialRequest {
    std::string title{}, message{};
    std::vector<std::string> to{};  ///< the friends' ids
    std::string data{};             ///< for the game that reads it
};

struct SocialLink {
    std::string address{}, title{}, description{}, picture{};
};

/// Signs the player in to a social network, and speaks with it for him.
class SocialSignIn : public Service<SocialSignIn> {
public:
    /// Also reports that the game was opened.
    virtual void Start() = 0;

    virtual bool IsSignedIn() const = 0;
    virtual void SignIn(const std::vector<std::string>& permissions, SocialDone done) = 0;
    virtual void SignOut() = 0;
    /// Proves to the game's server who the player is; empty while nobody is signed in. Never logged.
    virtual std::string Token() const = 0;

    enum class Method { Get, Delete };
    /// Reads or deletes what lies under a path: "me", "me/friends", "me/apprequests", or the id of a request.
    virtual void Graph(const std::string& path, Method method, SocialDone done) = 0;
    /// The text of the reply names the friends whom the player has chosen: {"to":"111,222"}.
    virtual void RequestDialog(const SocialRequest& request, SocialDone done) = 0;
    virtual void ShareLink(const SocialLink& link, SocialDone done) = 0;
    virtual void TrackPurchase(engine::Decimal price, const std::string& currency,
                               const std::map<std::string, std::string>& values) = 0;

    static std::unique_ptr<SocialSignIn> StandIn();
};

}  // namespace services
