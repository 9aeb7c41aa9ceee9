#pragma once

#include <functional>
#include <string>

#include "engine/scene/Singleton.h"

/// What testers can change in a level.
enum class CHEAT_TAG {
    FPS,
    STATS_MAN,
    COINS,
    GEMS,
    HEARTS,
    BOOST_TEFLON_ACTIVE,
    BOOST_FLASH_FRY_ACTIVE,
    BOOST_MONEY_MAKER_ACTIVE,
    BOOST_HAPPY_HOUR_ACTIVE,
    BOOST_LOLLIPOP_ACTIVE,
    BOOST_GROCERIES_ACTIVE,
    CURRENT_REST,
    CURRENT_LEVEL,
    CURRENT_STAGE,
    BUBBLE_WAIT_TIME,
    LEVEL_TIME,
    COMBO_TIME,
    HALF_CUSTOMERS,
    UPGRADE_INDEX,
    MULTI_SPINE_TIME,
    QUICKSILVER,
    UPGRADE_INDEX_2,
    FINISH_TUTORIAL,
    COUNT
};

struct CheatValue {
    bool active = true;
    float floatValue = 0;
    std::string stringValue;

    void Fields(auto& f) { f("active", active)("floatValue", floatValue)("stringValue", stringValue); }
};

/// Values that developers put in place of the real ones, on their own devices only. They stand in the file "cheatdata"
/// among the player's files, here 500 coins for each level: `[{"tag": 2, "value": {"floatValue": 500}}]`. While there
/// are any, "dev" stands in the corner of the screen.
///
/// Where nothing was read, no cheat is active.
class CheatManager final : public SingletonPersistent<CheatManager> {
public:
    /// Whether there are any, though maybe none of them acts.
    static bool IsActivated();
    static bool IsActive(CHEAT_TAG tag);
    static float GetValue(CHEAT_TAG tag, float defaultValue);
    static int GetValue(CHEAT_TAG tag, int defaultValue);
    static std::string GetValue(CHEAT_TAG tag, const std::string& defaultValue);

    static void SetValue(CHEAT_TAG tag, bool active);
    static void ActiveAndSetValue(CHEAT_TAG tag, int value);
    /// Changes the cheat's value, or lets the caller change the real one.
    static void SetValue(CHEAT_TAG tag, int value, const std::function<void()>& onNotActive);
    static void SetValue(CHEAT_TAG tag, int& real, int value) {
        SetValue(tag, value, [&] { real = value; });
    }
    /// The same, adding to it.
    static void SetValueAppend(CHEAT_TAG tag, int value, const std::function<void()>& onNotActive);
    static void SetValueAppend(CHEAT_TAG tag, int& real, int value) {
        SetValueAppend(tag, value, [&] { real += value; });
    }

    static std::string Filepath();

    void OnStart() override;

private:
    void DrawLabel();
};
