/*
 * Turns served dishes into coins, counters and combo rewards, and refreshes the goal bar as they
 * change. Book is the entry: it handles the customer's side, counts the dish and may extend the
 * combo, whose countdown decides whether the next dish continues it. Tips are paid later, by a
 * callback handed to the bubble effect, so one may still be open when the level is judged. Settle
 * pays such open sums early, and Conclude turns the score into coins according to the goal's mode.
 */
#include "simulation/level/LevelScore.h"

#include "devtools/cheats/CheatManager.h"
#include "engine/base/Round.h"
#include "level_ui/hud/UIManager.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/LevelGoal.h"
#include "simulation/level/TutorialSwitches.h"
#include "simulation/restaurant/ConfigsManager.h"

using Gameplay::ConfigsManager;

static LevelState& Level() { return *levelState; }
static const Configs& Config() { return ConfigsManager::Instance().Main; }
static bool HasCombos() { return GameplayManager::Instance()->IsMode_Coin_or_Like_or_ServedFood(); }
/// The Money Maker leaves tips and combos as they are.
static int TimesMoneyMaker() { return Level().IsUsingBoost_MoneyMaker ? Config().BoostDoubleCoinMultiValue : 1; }

void LevelScore::Reset() {
    pendingTip.reset();
    continuousServedCount = 0;
}

void LevelScore::Book(const std::string& dish, const std::string& cus, Vec2 bubble, CUSTOMER_STATE state,
                      bool handleCombo, Vec2 food) {
    RestaurantUpgradeManager::ServeItemInfo& info = RestaurantUpgradeManager::CoinOfServeItem(dish);
    // CUSTOMER_STATE_COUNT is no mood here: it says that the order still lacks dishes.
    const bool isOrderCompleted = state != CUSTOMER_STATE::CUSTOMER_STATE_COUNT;
    if (isOrderCompleted)
        OnOrderCompleted(cus, bubble, state);
    else
        CustomersManager::Instance()->OnCompletedServeItem(cus);

    ++info.servedCount;
    GameplayManager::Instance()->OnAddCoin(info.coins * TimesMoneyMaker());
    Level().ToppingsServedNumber += info.toppingsNumber;
    ++Level().ServedFoodNumber;
    if (state == CUSTOMER_STATE::IDLE) ++Level().LikeNumber;
    if (handleCombo) HandleCombo(food);
    ShowGoal();
}

// TipBonuses needs an entry for each of the three moods, as at() throws on a shorter table. The
// other states give 0, for which no payment is set up.
static int TipFor(CUSTOMER_STATE state) {
    const std::vector<int>& tips = Config().TipBonuses;
    switch (state) {
        case CUSTOMER_STATE::IDLE:
            return tips.at(0);
        case CUSTOMER_STATE::SAD:
            return tips.at(1);
        case CUSTOMER_STATE::ANGRY:
            return tips.at(2);
        case CUSTOMER_STATE::HAPPY:
        case CUSTOMER_STATE::WALK:
        case CUSTOMER_STATE::WALK_ANGRY:
        case CUSTOMER_STATE::CUSTOMER_STATE_COUNT:
            break;
    }
    return 0;
}

void LevelScore::OnOrderCompleted(const std::string& cus, Vec2 bubble, CUSTOMER_STATE state) {
    ++Level().ServedCusNumber;
    CustomersManager::Instance()->After(Config().BubbleEffect_TimeDelayBeforeClose, cus,
                                        [cus] { CustomersManager::Instance()->OnOrderCompleted(cus); });

    const int tips = TipFor(state);
    std::function<void()> pay;
    pendingTip.reset();
    if (tips > 0) {
        pendingTip = tips;
        pay = [this, tips] { PayTip(tips); };
    }
    // When likes are the goal, the coin rises for an IDLE customer alone, the same state that
    // raises LikeNumber in Book.
    const bool coinGoesUp = !GameplayManager::Instance()->IsMode(MODE_GAMEPLAY::LIKE) || state == CUSTOMER_STATE::IDLE;
    UIManager::Instance()->ShowBubbleTextAndCoinEffect(bubble, std::move(pay), coinGoesUp);
}

void LevelScore::PayTip(int coins) {
    // Settle may have paid the tip before the bubble effect calls back; an empty pendingTip then
    // ends the late call without a second payment.
    if (!pendingTip) return;
    pendingTip.reset();
    GameplayManager::Instance()->OnAddCoin(coins);
    Level().CoinByTips += coins;
    ShowGoal();
}

void LevelScore::HandleCombo(Vec2 food) {
    if (!HasCombos()) return;
    const int before = CountCombo();
    UIManager& hud = *UIManager::Instance();
    // This dish is number before + 1 of its combo. With ServeTimesToCombo at 2, the third dish has
    // before = 2 and shows effect 1.
    if (before > 0) hud.PlayEffectComboOnBubble(before + 1 - Config().ServeTimesToCombo, food);
    hud.SetComboIndex(continuousServedCount);
    AwaitNextDish();
}

// A running countdown means that the last dish was recent enough. Quick dishes therefore return 0,
// 1, 2 and so on; the sixth returns 5, is paid as the longest combo and sets the count back to 0.
// The countdown must be asked before Stop, and the count stored before GetCurrentCombo reads it.
int LevelScore::CountCombo() {
    constexpr int longest = 5;
    const int before = comboCountdown.IsCountdowning() ? continuousServedCount + 1 : 0;
    comboCountdown.Stop();
    continuousServedCount = before;
    if (before >= longest) {
        GetCurrentCombo();
        continuousServedCount = 0;
    }
    return before;
}

void LevelScore::AwaitNextDish() {
    constexpr float tick = 0.1f;
    // A combo time of 3 gives 3 / 0.1 = 30 ticks, and with 15 left the bar is half full. Rounding
    // comes before the cast because the division may land just under a whole number.
    const int ticks = static_cast<int>(Round(CheatManager::GetValue(CHEAT_TAG::COMBO_TIME, Config().ComboTime) / tick));
    comboCountdown.Start(
        COUNTDOWN_TAG::GAMEPLAY, ticks, 0, -1, tick,
        [ticks](int left) {
            UIManager::Instance()->SetComboFill(static_cast<float>(left) / static_cast<float>(ticks));
        },
        [this] {
            // The count can stay as it is: once the countdown is over, CountCombo begins the next
            // combo at 0.
            GetCurrentCombo();
            UIManager::Instance()->SetComboIndex(-1);
        });
    if (tutorialSwitches->PauseCombo) comboCountdown.SetTag(COUNTDOWN_TAG::COMBO_PAUSE);
}

// Pays for the count as it stands and leaves it unchanged, so clearing it is up to the caller. A
// count without a reward touches neither coins nor bar.
void LevelScore::GetCurrentCombo() {
    const int reward = ConfigsManager::Instance().GetRewardCombo(continuousServedCount);
    if (reward <= 0) return;
    GameplayManager::Instance()->OnAddCoin(reward);
    Level().CoinByCombo += reward;
    ShowGoal();
}

void LevelScore::Settle() {
    if (HasCombos() && comboCountdown.IsCountdowning()) {
        comboCountdown.Stop();
        GetCurrentCombo();
        continuousServedCount = 0;
        UIManager::Instance()->SetComboIndex(-1);
        UIManager::Instance()->SetComboFill(0);
    }
    if (pendingTip) PayTip(*pendingTip);
}

// For goals other than coins and rush hour, the score itself becomes coins: 20 reached at a ratio
// of 3, without Money Maker and with 15 from combos, give 20 * 3 * 1 + 15 = 75. This replaces Coin
// instead of adding to it. A combo still running is paid afterwards, because CoinByCombo doesn't
// hold it yet when the sum is made.
void LevelScore::Conclude() {
    const LevelGoal& goal = LevelGoal::Current();
    const auto& row = Gameplay::GameplayDataManager::Instance().CurrentGameplayDataRow;
    if (goal.mode == MODE_GAMEPLAY::RUSH_HOUR)
        GameplayManager::Instance()->OnAddCoin(goal.Reached() * Config().CoinMultiWithServedCusInRushHour);
    else if (goal.mode != MODE_GAMEPLAY::COIN && row)
        Level().Coin = goal.Reached() * row->convertCoinRatio * TimesMoneyMaker() + Level().CoinByCombo;
    if (comboCountdown.IsCountdowning()) GetCurrentCombo();
}

void LevelScore::ShowGoal() const { UIManager::Instance()->SetProcessBarText(LevelGoal::Current().Reached()); }
