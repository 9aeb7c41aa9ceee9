#pragma once

#include <vector>

#include "data/tables/GoalTables.h"

/// The rules of the lollipop machine.
namespace APILollipopSupport {

void GetConfigureLollipop(std::vector<LollipopConfigure> data);
/// Its levels, from the first.
const std::vector<LollipopConfigure>& ArrayLollipop();
/// 6 until the table is loaded.
int MaxLevelLollipop();

}  // namespace APILollipopSupport
