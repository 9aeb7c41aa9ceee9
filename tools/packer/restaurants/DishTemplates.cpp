/*
 * Makes pictures and menu layouts for dishes out of what the kitchen already knows.
 * AddDishPictures gives states of built-up food that have no sprite a stack of their pieces,
 * placed as Assembly::Layers says. AddDishTemplates writes a small layout for each dish and
 * collects recipes on one page, which is added last because the loop over the menu fills it.
 */
#include "packer/restaurants/DishTemplates.h"

#include <algorithm>
#include <set>

#include "packer/Pack.h"
#include "packer/restaurants/Restaurant.h"

namespace packer {

/// Its pieces, one above the other; nothing when one isn't drawn, as the kitchen has a fault then.
static engine::JsonValue PictureOf(const std::vector<Assembly::Layer>& pieces, const engine::JsonValue& sprites) {
    engine::JsonValue::List layers;
    for (const Assembly::Layer& piece : pieces) {
        if (!sprites[piece.picture]) return {};
        engine::JsonValue layer;
        layer.Set("picture", piece.picture);
        layer.Set("at", engine::JsonValue::List{piece.place.at.x, piece.place.at.y});
        // A layer has one number for its size, that of its longer side, so a piece of 80 by 60
        // gets 80.
        layer.Set("size", std::max(piece.place.size.x, piece.place.size.y));
        layers.push_back(layer);
    }
    return layers;
}

void AddDishPictures(const Kitchen& kitchen, engine::JsonValue& pictures) {
    if (!pictures.Find("sprites")) return;  // reported when they are drawn
    engine::JsonValue& sprites = *pictures.Find("sprites");
    for (const KitchenItem& item : kitchen.items) {
        if (!item.assembly) continue;
        // A sprite that already has the state's name is kept.
        for (const Assembly::State& state : item.assembly->States())
            if (!sprites[state.name])
                if (const auto picture = PictureOf(item.assembly->Layers(state), sprites))
                    sprites.Set(state.name, picture);
    }
}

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
    std::string row = "<hbox fit=\"width height\" padding=\"20 0 20 0\" gap=\"16\"><MenuItemUnlock level=\"" +
                      std::to_string(level) + "\"/>";
    // Addresses are compared, not texts, to leave out the plus before the first part, so two equal
    // parts still get one between them.
    for (const std::string& part : parts)
        row += (&part == &parts[0] ? "" : "<image name=\"MenuPlusIcon\" size=\"44\"/>") + card(part);
    return row + "<image name=\"MenuEqualIcon\" size=\"44\"/>" + card(dish) + "</hbox>";
}

void AddDishTemplates(const Restaurant& restaurant, Pack& atlas) {
    std::string recipes;
    std::set<std::string> known;
    for (const MenuItem& item : restaurant.kitchen.menu)
        for (const Dish& dish : item.forms) {
            AddTemplate(dish.name, Picture(dish.name, "80 72"), atlas);
            // A plain dish explains what is below, and the first with something new on top what that does.
            if (dish.ingredients.size() < 2 || !known.insert(dish.ingredients.back()).second) continue;
            // The recipe unlocks with the last of its ingredients: levels 1, 4 and 2 give 4.
            // Ingredients without an upgrade line don't count.
            int level = 1;
            for (const std::string& line : dish.ingredients)
                if (const UpgradeLine* found = restaurant.upgrades.Find(line)) level = std::max(level, found->opens);
            // With toppings the sum starts from the entry's first form: bun+beef+cheese is shown
            // as bun+beef plus cheese. A later bun+beef+cheese+salad gets no recipe when salad has
            // been explained before.
            recipes +=
                Recipe(dish.toppings ? std::vector{item.forms[0].name, dish.ingredients.back()} : dish.ingredients,
                       dish.name, level);
        }
    // Without a menu the recipes are dropped, but the templates of the dishes stay.
    if (restaurant.kitchen.hasMenu)
        AddTemplate("MenuEmpty",
                    // Low enough to hide no order
                    "<grid sprite=\"ui/white\" anchor=\"bottom\" at=\"0 24\" columns=\"2\" fit=\"width height\""
                    " padding=\"20 40 20 40\" gap=\"24\">" +
                        recipes + "</grid>",
                    atlas);
}

}  // namespace packer
