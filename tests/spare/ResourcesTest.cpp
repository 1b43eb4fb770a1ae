/*
 * Checks that what is seen and what is solid follow the state of a resource and of a placed item.
 * The wiring is done by events in the text: the rubble's steps, fall and reset call components on
 * its child "Looks", and the item's onInit switches its own colliders. The rubble is also saved
 * and opened again between steps, so its look has to be restored from the save.
 */
#include "engine/physics/Collider.hpp"
#include "engine/render/Visual.hpp"
#include "resources/Quarry.hpp"
#include "resources/sites/PlaceableItem.hpp"
#include "spare/BareFloor.hpp"
#include <gtest/gtest.h>

using NodeLooks = Quarry;

TEST_F(NodeLooks, AModelForEachStepTakesTheFormersPlaceInAPuff)
{
    const std::string text = R"({ "id": "rubble", "template": "Rubble",
        "set": { "ExtractableResource": {
            "OnStepEnd": [ { "target": "@looks:EnableChildMesh", "call": "OnStepDestructed" },
                           { "target": "@looks:PlayFxFromService", "call": "PlayFX" } ],
            "OnFall": [ { "target": "@looks:EnableChildMesh", "call": "DisableColliders" } ],
            "OnReset": [ { "target": "@looks:EnableChildMesh", "call": "OnReset" } ] } },
        "children": [ { "id": "looks", "name": "Looks",
            "components": [ { "EnableChildMesh": { "_disableCollider": true } }, { "BoxCollider": {} }, { "PlayFxFromService": { "_fxKey": "Chest Open" } } ],
            "children": [ { "name": "Whole ", "components": [ { "ModelRenderer": {} } ] },
                          { "name": "Half ", "components": [ { "ModelRenderer": {} } ] },
                          { "name": "Dust ", "components": [ { "ModelRenderer": {} } ] } ] } ] })";
    // Looked up afresh on each call, since a restart opens the world again and a kept reference
    // would mean the former object.
    const auto looks = []() -> SceneObject& { return Find("Rubble")->Owner().RequireChild("Looks"); };
    const auto isSolid = [&] { return looks().Require<Collider>().IsEnabled(); };
    // Joins the names of all live models, so one left on by mistake would show as "Whole Half ".
    const auto shown = [&] {
        std::string names;
        for (const auto& look : looks().GetChildren())
            if (look->Require<Visual>().IsLive()) names += look->name;
        return names;
    };
    const auto restart = [&] {
        Save();
        Open(text, {"rubble"});
    };
    Open(text, {"rubble"});
    EXPECT_EQ(shown(), "Whole ");
    // Each blow of 2.5 ends one step: the first leads from "Whole " to "Half ", the second to
    // "Dust ".
    Find("Rubble")->Extract(2.5f, Vector3::forward);
    EXPECT_EQ(shown(), "Half ");
    EXPECT_TRUE(engine->ActiveScene().FindChild("Chest Open(Clone)"));
    restart();
    EXPECT_EQ(shown(), "Half ");
    Find("Rubble")->Extract(2.5f, Vector3::forward);
    EXPECT_EQ(shown(), "Dust ");
    restart();
    EXPECT_EQ(shown(), "Dust ");
    // The last step also fells the rubble; OnFall has switched the collider off, and the restart
    // must not switch it on again.
    EXPECT_FALSE(isSolid());
    // Ends the felled state, and OnReset brings back both the first model and the collider.
    Find("Rubble")->CompleteFelledState();
    EXPECT_EQ(shown(), "Whole ");
    EXPECT_TRUE(isSolid());
}

using SiteColliders = BareFloor;

TEST_F(SiteColliders, AStaticItemNeedsNoSiteAndItsEventsSwitchItsColliders)
{
    SceneObject& place = game.Add(R"({ "id": "item", "position": [0, 50, 0], "components": [
        { "PlaceableItem": { "_placeableItemType": "Static", "_graphicRoot": "@item",
            "onInit": [ { "target": "@item", "call": "EnableColliders", "arg": false } ] } },
        { "PlaceableItemCollidersController": {} }, { "BoxCollider": {} } ] })");
    auto& placeable = place.Require<PlaceableItem>();
    EXPECT_TRUE(placeable.IsPlaced());
    // Switched off by onInit, which shows that the event also runs for an item without a site.
    EXPECT_FALSE(place.Require<Collider>().IsEnabled());

    // The first showing is over by now, so hiding and showing the item again must not raise this
    // event.
    placeable.onShowItem.Add(&placeable, [](PlaceableItem*) { ADD_FAILURE() << "shown for the first time twice"; });
    placeable.HideItem();
    placeable.ShowItem();
    EXPECT_EQ(game.CountProblems(), 0);
}
