/*
 * Runs edit commands on an enciphered file of items and checks what they change, or that they
 * change nothing. Each test builds one item's components in memory, ItemsToEdit stores them as
 * "pan", and packer::Edit rewrites that file by action name and "key=value" arguments. Read
 * decodes the file again, so a result has passed through the same form in which the data is
 * stored.
 */
#include "packer/edit/EditCommand.h"

#include <gtest/gtest.h>

#include "data/config/EncryptUtils.h"
#include "engine/storage/Files.h"
#include "simulation/kitchen/ItemComponents.h"
#include "support/TestFolder.h"

/// A file "Items" with one item, "pan".
struct ItemsToEdit {
    TestFolder folder;
    std::filesystem::path path = folder / "Items.json";

    explicit ItemsToEdit(const RestaurantItemComponentsContainer& pan) {
        ItemsFile file;
        // An item's data is itself JSON kept as a string, so it is written in two layers. Read
        // undoes them in reverse: decipher, parse the file, then parse the item.
        file.items.push_back({"pan", ToJson(pan.GetData())});
        Files::WriteText(path, EncryptUtils::EncryptStringDefault(ToJson(file)));
    }
    RestaurantItemComponentsContainer Read() const {
        RestaurantItemComponentsContainer pan;
        const auto file = FromJson<ItemsFile>(EncryptUtils::DecryptStringDefault(Files::ReadText(path)));
        pan.SetData(FromJson<ComponentData>(file.items.at(0).data), "Items");
        return pan;
    }
};

TEST(EditCommand, GivesASoundToWhatCooks) {
    RestaurantItemComponentsContainer pan;
    pan.componentOrderList = {"ShowFoodTimer"};
    auto& configs = pan.showFoodTimerData.emplace().configs;
    configs.resize(2);
    // Differs from the first timer, which keeps its default type: the sound goes to that one, and
    // the cooked one must stay silent.
    configs[1].type = FOOD_TIMER_TYPE::COOKED;
    const ItemsToEdit file(pan);
    packer::Edit(file.path, "FillSoundDrink", {"item=pan"});
    const auto timers = file.Read().showFoodTimerData->configs;
    EXPECT_EQ(timers.at(0).cookingSoundName, "Sound_Drink");
    EXPECT_EQ(timers.at(1).cookingSoundName, "");
}

TEST(EditCommand, TakesTheStatesOfACollectionInReverse) {
    RestaurantItemComponentsContainer pan;
    pan.componentOrderList = {"InteractToChangeState", "Gameplay.CollectionItem"};
    pan.interactToChangeStateData.emplace().interactions.resize(4);
    // Three definitions face four interactions, so the command must cope with unequal lengths.
    pan.collectionItemData.emplace().definitions = {{"a", {}}, {"b", {}}, {"c", {}}};
    const ItemsToEdit file(pan);
    // Both arguments name the pan, which gives the states and takes them.
    packer::Edit(file.path, "AddTrash", {"componentBase=pan", "colectionBase=pan"});
    const auto after = file.Read();
    // The names are joined in the order of the interactions. One without a name adds nothing, so
    // "cba" shows the reversed order by itself.
    std::string states;
    for (const auto& info : after.interactToChangeStateData->interactions) states += info.thisItemState.name;
    EXPECT_EQ(states, "cba");
}

TEST(EditCommand, LeavesTheFileAloneWhenAnythingIsWrong) {
    RestaurantItemComponentsContainer pan;
    pan.componentOrderList = {"InteractToServe"};
    // Three interactions have the indexes 0 to 2, which is why "Create" below finds none at 3.
    pan.interactToServeData.emplace().interactions.resize(3);
    const ItemsToEdit file(pan);
    const std::string before = Files::ReadText(file.path);
    // The cases cover a misspelt action, an unknown item, an item that lacks what the action
    // needs, an argument too many, one too few, and an action for another kind of file.
    const struct {
        const char* action;
        std::vector<std::string> values;
        const char* error;
    } cases[]{
        {"FilSoundDrink", {"item=pan"}, "did you mean \"FillSoundDrink\"?"},
        {"Create", {"componentBase=pot"}, "There is no item \"pot\""},
        {"Create", {"componentBase=pan"}, "pan has 3 interactions, and none at 3"},
        {"FillSoundPan", {"item=pan"}, "pan has no ShowFoodTimerData"},
        {"SetUpOrderChocolate", {"componentBase=pan", "s=2"}, "\"s\" says nothing here"},
        {"SetUpOrderChocolate", {}, "componentBase=… is missing"},
        {"ReplaceBubble", {}, "items"},  // which is for another file
    };
    for (const auto& each : cases) {
        // Starts empty for each case, so a command that fails to throw is caught: no expected text
        // is found in an empty one.
        std::string error;
        try {
            packer::Edit(file.path, each.action, each.values);
        } catch (const Error& thrown) {
            error = thrown.what();
        }
        EXPECT_NE(error.find(each.error), std::string::npos) << error;
        // The stored text is compared as it is, still enciphered, so even a rewrite with other
        // bytes would be noticed.
        EXPECT_EQ(Files::ReadText(file.path), before);
    }
}
