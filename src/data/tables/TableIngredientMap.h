#pragma once

#include <string>
#include <vector>

/// What is new on the dishes of a level.
struct ItemIngredient {
    int level = 0;
    std::vector<std::string> topping;

    void Fields(auto& f) { f("level", level)("topping", topping); }
};

struct ModelIngredient {
    int res_id = 0;
    std::vector<ItemIngredient> list_food;

    void Fields(auto& f) { f("res_id", res_id)("list_food", list_food); }
};

/// Which ingredients each restaurant brings in with which level. It is not loaded with the other tables.
using TableIngredientMap = std::vector<ModelIngredient>;
