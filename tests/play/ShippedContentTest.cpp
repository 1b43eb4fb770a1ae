/*
 * Checks the content that the game ships with: templates, save keys, pickups, prices and packs.
 * The tests walk through whole collections of scenes or assets and use EXPECT, so that a run goes
 * on after a failure and names further ones. The last test plays the shop as a Customer without
 * TestBalance.
 */
#include "engine/data/Templates.hpp"
#include "hud/resource_list/UIResourceListSortingConfig.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "save/data/GOActiveStateSave.hpp"
#include "save/keys/AuthoredSaveKey.hpp"
#include "save/keys/TemplateSaveKeysContainer.hpp"
#include "shop/Customer.hpp"
#include "shop/packs/PackConfig.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include <set>

using ShippedShop = Customer;

TEST(ShippedContent, EveryTemplateCanBeRead)
{
    Game game;
    for (const std::string& name : Templates::GetNames()) EXPECT_NO_THROW(Templates::Find(name));
}

TEST(ShippedContent, EverySaveableOfASceneHasAKeyOfItsOwn)
{
    Game game;
    for (int number = 0; number < Scenes::Count(); ++number) {
        const auto prepared = Scenes::Prepare(Scenes::GetName(number));
        // A new set for each scene: two scenes may use the same key, but two objects of one scene
        // may not.
        std::set<std::string> keys;
        for (const auto& top : prepared->Objects()) {
            std::set<const ISaveable*> named;
            for (const auto& [saveable, key] : AuthoredSaveKey::FindAll(*top)) {
                EXPECT_TRUE(keys.insert(key).second) << "twice: " << key;
                named.insert(saveable);
            }
            for (const auto* saveable : top->GetComponentsInChildren<ISaveable>(Scenes::Search::All)) {
                const auto& component = dynamic_cast<const Component&>(*saveable);
                // Two kinds are let off without an authored key: those whose source is
                // ExternalSave, and those with a TemplateSaveKeysContainer among their parents.
                if (saveable->Source() == SaveableKeySource::ExternalSave) continue;
                if (component.Owner().GetComponentInParent<TemplateSaveKeysContainer>()) continue;
                EXPECT_TRUE(named.contains(saveable)) << "no key: " << component.DebugName();
            }
        }
    }
}

/// Or it would lie there again at the next start.
TEST(ShippedContent, WhatLiesInASceneRemembersThatHeHasTakenIt)
{
    Game game;
    for (int number = 0; number < Scenes::Count(); ++number) {
        const auto prepared = Scenes::Prepare(Scenes::GetName(number));
        for (const auto& top : prepared->Objects())
            for (const auto* find : top->GetComponentsInChildren<PickUpResource>(Scenes::Search::All))
                EXPECT_TRUE(find->GetComponent<ActiveStateSave>()) << find->DebugName();
    }
}

TEST(ShippedContent, WhateverAPriceAsksForComesToTheTopOfHisListWhenHeGetsIt)
{
    Game game;
    // The ranking comes from the first config found. If there is none, at(0) throws and the test
    // fails instead of reading past the end.
    const auto& ranked = Assets::FindAll<UIResourceListSortingConfig>().at(0)->GetItems();
    for (const UpgradeRecipe* recipe : Assets::FindAll<UpgradeRecipe>())
        for (const auto& level : recipe->Slots())
            for (const auto& part : level.info.recipe)
                EXPECT_TRUE(
                    std::ranges::any_of(ranked, [&](const auto& item) { return item->name == part.item->name; }))
                    << part.item->name << " is missing in content/assets/interface/resource_list.json";
}

/// All other tests of the shop play with numbers of their own.
TEST_F(ShippedShop, SellsFullPacksSkipsAWaitForAVideoAndBringsFuel)
{
    for (const PackConfig* pack : Assets::FindAll<PackConfig>()) EXPECT_FALSE(pack->GetItems().empty()) << pack->name;

    GivePriceOf(Open("Dorm A"));
    BuyAt(Place("Dorm A"));
    game.Run(1);
    Press("Open Skips");
    const ProcessTimer& timer = TimerOf(Place("Dorm A"));
    const float wait = timer.RemainingTimeFloat();
    Press("For Video");
    // More than 2 s must be gone, so that the little that runs off during the press is not taken
    // for the effect of the video.
    EXPECT_LT(timer.RemainingTimeFloat(), wait - 2);

    // Bounds the loop, so that it does not ask for a quest past the last one while the fuel is
    // still not there.
    const int quests = int(Scenes::Require<ValidatorsSequence>().validators().size());
    int quest = 0;
    while (!Scenes::FindObject("Fuel Pallet(Clone)") && quest < quests) CompleteQuest(quest++);
    EXPECT_LT(quest, quests) << "no step brings the fuel";
}
