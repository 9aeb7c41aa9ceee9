#include "backend/scores/APIHighScoreManager.h"

#include "backend/client/APIHandler.h"

void APIHighScoreManager::HighScoreSend(const HighScoreObject& obj, std::function<void()> onSuccess) {
    APIBase request("highscore_level_add");
    request.data = {{"rest_id", std::to_string(obj.resId)},
                    {"tier", std::to_string(obj.levelStage)},
                    {"level", std::to_string(obj.levelId)},
                    {"score", std::to_string(obj.coinEarn)}};
    const auto done = [onSuccess] {
        if (onSuccess) onSuccess();
    };
    APIHandler::Instance()->SendPost(
        request, [done](const APIResultBase&) { done(); }, [done](long, const std::string&) { done(); });
}
