#include "packer/restaurants/DishTemplates.h"

#include <algorithm>

#include "packer/Pack.h"
#include "packer/restaurants/Restaurant.h"

namespace packer {

static void AddTemplate(const std::string& name, const std::string& layout, Pack& out) {
    out.Add(name, "template", "dishes/" + name + ".xml", layout);
}

static std::string Picture(const std::string& name, const char* size) {
    return "<image name=\"" + name + "\" sprite=\"" + name + "\" size=\"" + size + "\" keepAspect=\"yes\"/>";
}

/// "this + that = dish". The menu gives each picture the sprite that it is called after.
static std::string Recipe(const std::vector<std::string>& parts, const std::string& dish, int level) {
    const auto card = [](const std::string& picture) {
        return "<image name=\"MenuItemBG\" size=\"112\">" + Picture(picture, "84") + "</image>";
    };
    std::string row = "<hbox fit=\"width height\" gap=\"16\"><MenuItemUnlock level=\"" + std::to_string(level) + "\"/>";
    for (const std::string& part : parts)
        row += (&part == &parts[0] ? "" : "<image name=\"MenuPlusIcon\" size=\"44\"/>") + card(part);
    return row + "<image name=\"MenuEqualIcon\" size=\"44\"/>" + card(dish) + "</hbox>";
}

void AddDishTemplates(const Restaurant& restaurant, Pack& atlas) {
    std::string recipes;
    for (const MenuItem& item : restaurant.kitchen.menu)
        for (const Dish& dish : item.forms) {
            AddTemplate(dish.name, Picture(dish.name, "80 72"), atlas);
            // The plain dish explains what is below, each topping what it does.
            if (dish.ingredients.size() < 2 || dish.toppings > 1) continue;
            int level = 1;
            for (const std::string& line : dish.ingredients)
                if (const UpgradeLine* found = restaurant.upgrades.Find(line)) level = std::max(level, found->opens);
            recipes +=
                Recipe(dish.toppings ? std::vector{item.forms[0].name, dish.ingredients.back()} : dish.ingredients,
                       dish.name, level);
        }
    if (restaurant.kitchen.hasMenu)
        AddTemplate("MenuEmpty",
                    "<vbox sprite=\"ui/white\" fit=\"width height\" padding=\"48\" gap=\"20\">" + recipes + "</vbox>",
                    atlas);
}

}  // namespace packer
