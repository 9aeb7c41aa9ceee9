#pragma once

#include <vector>

/// A level of the machine that makes lollipop boosters.
struct LollipopConfigure {
    int level = 1;
    int reward = 1;         ///< boosters in a batch
    int time_wait = 43200;  ///< seconds for a batch
    int price_upgrade = 99;

    void Fields(auto& f) {
        f("level", level)("reward", reward)("time_wait", time_wait)("price_upgrade", price_upgrade);
    }
};

/// The rules of the lollipop machine.
namespace APILollipopSupport {

void GetConfigureLollipop(std::vector<LollipopConfigure> data);
/// Its levels, from the first.
const std::vector<LollipopConfigure>& ArrayLollipop();
/// 6 until the table is loaded.
int MaxLevelLollipop();

}  // namespace APILollipopSupport
