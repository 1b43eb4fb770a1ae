#include "engine/physics/Collider.hpp"
#include "engine/render/Visual.hpp"
#include "resources/Quarry.hpp"
#include "resources/sites/PlaceableItem.hpp"
#include "spare/BareFloor.hpp"
#include <gtest/gtest.h>

using NodeLooks = Quarry;

TEST_F(NodeLooks, AModelForEachStepTakesTheFormersPlaceInAPuff)
{
    Open(R"({ "template": "Rubble",
        "set": { "ExtractableResource": {
            "OnStepEnd": [ { "target": "@looks:EnableChildMesh", "call": "OnStepDestructed" },
                           { "target": "@looks:PlayFxFromService", "call": "PlayFX" } ],
            "OnReset": [ { "target": "@looks:EnableChildMesh", "call": "OnReset" } ] } },
        "children": [ { "id": "looks", "name": "Looks",
            "components": [ { "EnableChildMesh": {} }, { "PlayFxFromService": { "_fxKey": "Chest Open" } } ],
            "children": [ { "name": "Whole ", "components": [ { "ModelRenderer": {} } ] },
                          { "name": "Half ", "components": [ { "ModelRenderer": {} } ] },
                          { "name": "Dust ", "components": [ { "ModelRenderer": {} } ] } ] } ] })");
    ExtractableResource& rubble = *Find("Rubble");
    const auto shown = [&] {
        std::string names;
        for (const auto& look : rubble.Owner().RequireChild("Looks").GetChildren())
            if (look->Require<Visual>().IsLive()) names += look->name;
        return names;
    };
    EXPECT_EQ(shown(), "Whole ");
    rubble.Extract(2.5f, Vector3::forward);
    EXPECT_EQ(shown(), "Half ");
    EXPECT_TRUE(engine->ActiveScene().FindChild("Chest Open(Clone)"));
    rubble.Extract(2.5f, Vector3::forward);
    EXPECT_EQ(shown(), "Dust ");
    rubble.CompleteFelledState();
    EXPECT_EQ(shown(), "Whole ");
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
    EXPECT_FALSE(place.Require<Collider>().IsEnabled());

    placeable.onShowItem.Add(&placeable, [](PlaceableItem*) { ADD_FAILURE() << "shown for the first time twice"; });
    placeable.HideItem();
    placeable.ShowItem();
    EXPECT_EQ(game.CountProblems(), 0);
}
