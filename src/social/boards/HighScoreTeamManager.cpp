/*
 * Asks for the team's scores in the level that levelState holds as soon as the component is
 * created, and shows them in the order of the reply.
 */
#include "social/boards/HighScoreTeamManager.h"

#include "backend/scores/APIHighScoreManager.h"
#include "data/level/LevelState.h"

ENGINE_COMPONENT(HighScoreTeamManager);

void HighScoreTeamManager::OnCreate() {
    Singleton::OnCreate();
    const LevelState& level = *levelState;
    APIHighScoreManager::GetTeamHighScore(level.CurrentRestaurant, level.CurrentClass, level.CurrentLevel, level.Coin,
                                          [board = Ref(this)](std::vector<MemberData> members) {
                                              // The answer comes later, so the Ref is tested
                                              // before the board is touched.
                                              if (board) board->scrollScore->Show(Ranking(std::move(members)));
                                          });
}
