/*
 * Checks the two ways a locked recipe gets unlocked: by picking up a blueprint and by a button
 * event in a scene. Both tests lock the recipe first, since otherwise there would be nothing to
 * unlock, and then ask the laboratory's slot for the result.
 */
#include "crafting/Crafter.hpp"
#include <gtest/gtest.h>

using Blueprints = Crafter;

TEST_F(Blueprints, ABlueprintIsAnnouncedOnlyWhenItIsTaken)
{
    const std::string news = "new blueprint\n<color=#1F6A9E>unlocked!</color>";
    // The pickup is added by the test, so it has to be built again after a restart. The save key
    // "taken" is what links the second copy to the first.
    const auto bring = [this] {
        game.Add(
            R"({ "id": "it", "template": "Plank Pickup", "position": [0, 0, -35.5], "set": { "PickUpResource": { "_disableOnPickup": true } },
            "components": [ { "Switches::GOActiveStateSave": {} }, { "ResourceFinder": {} },
                { "TemplateSaveKeysContainer": { "_keyComponentBinding": { "@it:Switches::GOActiveStateSave": "taken" } } },
                { "CraftStationBlueprint": { "_type": "Laboratory", "_recipe": "Aid Lab Recipe", "_configs": ["TechStation Config", "Laboratory Config"],
                    "_pickUpResource": "@it", "_resourceFinder": "@it", "_goActiveStateSave": "@it", "_blueprintIcon": "@it/Icon", "_previewIcon": "@it/Icon" } } ],
            "children": [ { "name": "Icon", "components": [ { "Image": {} } ] } ] })");
        game.Run(3);
    };
    Lab().LockRecipe(Recipe("Aid Lab Recipe"));
    bring();
    EXPECT_TRUE(Reads(news));
    game.Restart();
    bring();
    // The second copy finds itself already taken: no news appears, and the count of carried
    // blueprints below stays at 1 rather than 2.
    EXPECT_FALSE(Reads(news));
    EXPECT_TRUE(Lab().GetRecipeSlot(Recipe("Aid Lab Recipe"))->isUnlock);
    EXPECT_EQ(Carried("Blueprint"), 1);
}

TEST_F(Blueprints, AnEventOfASceneUnlocksARecipeByItsName)
{
    Lab().LockRecipe(Recipe("Aid Lab Recipe"));
    // The event passes the recipe as plain text, so the called component has to find the recipe by
    // that name.
    game.Add(
            R"({ "id": "it", "components": [ { "UnlockCraftStationRecipe": { "_craftStation": "Laboratory" } }, { "Element": {} },
        { "Button": { "onClick": [ { "target": "@it:UnlockCraftStationRecipe", "call": "UnlockRecipe", "arg": "Aid Lab Recipe" } ] } } ] })")
        .Require<Button>()
        .Click();
    EXPECT_TRUE(Lab().GetRecipeSlot(Recipe("Aid Lab Recipe"))->isUnlock);
}
