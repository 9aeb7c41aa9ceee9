#include "packer/restaurants/DishTemplates.h"

#include <algorithm>

#include "packer/Pack.h"
#include "packer/restaurants/Restaurant.h"

namespace packer {

/// Its pieces, one above the other.
static engine::JsonValue PictureOf(const CollectionStateDefinition& state, const CollectionItemData& collection) {
    engine::JsonValue::List layers;
    for (std::size_t i = 0; i < collection.pieces.size(); ++i) {
        const std::string& name = collection.pieces[i].pieceName;
        if (std::ranges::find(state.pieaceNames, name) == state.pieaceNames.end()) continue;
        const RectTransformData& place = collection.transforms[0][i];
        engine::JsonValue layer;
        layer.Set("picture", name);
        layer.Set("at", engine::JsonValue::List{place.localPosition.x, place.localPosition.y});
        layer.Set("size", std::max(place.size.x, place.size.y));
        layers.push_back(layer);
    }
    return layers;
}

void AddDishPictures(const Kitchen& kitchen, engine::JsonValue& pictures) {
    engine::JsonValue& sprites = *pictures.Find("sprites");
    for (const KitchenItem& item : kitchen.items) {
        if (!item.assembly) continue;
        const CollectionItemData& collection = *item.records.collectionItemData;
        const auto isDrawn = [&](const CollectionItemPieceInfo& piece) { return bool(sprites[piece.atlasName]); };
        if (!std::ranges::all_of(collection.pieces, isDrawn)) continue;  // the kitchen has a fault then
        for (const CollectionStateDefinition& state : collection.definitions)
            if (!sprites[state.stateName]) sprites.Set(state.stateName, PictureOf(state, collection));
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
