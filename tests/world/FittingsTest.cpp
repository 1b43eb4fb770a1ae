/*
 * Tests small components that fit an object to its surroundings or react to them: a collider made
 * from bounds, a friction material, a sign over a chest, a glow and a list that scrolls back. Each
 * test opens a scene from text, lets time pass where the component needs it and compares the
 * result with the object it depends on.
 */
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/render/Visual.hpp"
#include "resources/Quarry.hpp"

class Fittings : public Quarry {
protected:
    // Searches inactive objects too, so a glow can still be asked after it has gone out. The name
    // must exist, as the result is dereferenced unchecked.
    static SceneObject& Named(const char* name) { return *Scenes::FindObject(name, SceneObject::Search::All); }
};

TEST_F(Fittings, ThingsTakeSizeAndPlaceFromWhatIsAroundThem)
{
    Open(R"({ "name": "Crate", "position": [5, 0, 0], "scale": [2, 2, 2], "components": [
                { "ModelRenderer": { "_model": "Gas Bottle" } },
                { "CreateColliderFromBounds": { "_addSizeY": 1, "_horizontalSizeMultiplier": 3 } } ] },
            { "name": "Ice", "components": [ { "ApplyPhysicsMaterial": { "_material": "Smooth" } } ],
              "children": [ { "name": "Floe", "components": [ { "BoxCollider": {} } ] } ] },
            { "id": "giant", "template": "Wood Chest", "name": "Chest", "position": [0, 0, 9], "scale": [2, 4, 2], "children": [
                { "name": "Sign", "components": [ { "FreezeScaleFromParent": { "_parent": "@giant" } },
                    { "SetOffsetFromResourceBounds": { "_offset": 0.5 } } ] } ] })");
    const Bounds shown = Find<Visual>("Crate")->GetBounds(), solid = Find<Collider>("Crate/colliderObj")->GetBounds();
    // Equal bottoms mean that the added height goes upwards only.
    EXPECT_NEAR(solid.Min().y, shown.Min().y, 0.001);
    // A shown size of 1 x 2 x 1 would give 3 x 3 x 3: the sides times 3, the height plus 1. The
    // crate's scale of 2 shows that the 1 is in world units, as a local 1 would add 2.
    EXPECT_LT(Distance(solid.Size(), shown.Size() * Vector3{3, 1, 3} + Vector3::up), 0.001f);
    EXPECT_EQ(Find<Collider>("Ice/Floe")->GetFriction(), 0);
    // Without the freeze the sign would take on the chest's scale of 2, 4, 2.
    EXPECT_LT(Distance(Named("Sign").GetScale(), Vector3::one), 0.001f);
    // The chest stands at height 0, so a sign that was never moved fails here.
    EXPECT_GT(Named("Sign").GetPosition().y, 3);
    EXPECT_NEAR(Named("Sign").GetPosition().y, Find("Chest")->GetBounds().Max().y + 0.5f, 0.001);
}

TEST_F(Fittings, AChestGlowsUntilItIsHitOrHasLostItsLock)
{
    Open(R"({ "id": "chest", "name": "Chest", "template": "Wood Chest", "children": [
        { "id": "glow", "name": "Glow", "components": [ { "ModelRenderer": { "_model": "Entrance Ring" } },
            { "Chests_GlowEffect": { "_onHit": true, "_fadeRenderers": true, "_renderers": ["@glow"] } } ] },
        { "name": "Lock Glow", "components": [ { "Chests_GlowEffect": { "_attachedStep": "@chest/Model/Steps/Left Lock" } } ] } ] })");
    Wait(1);
    EXPECT_TRUE(Named("Glow").IsActive());
    // A light hit puts out the glow that listens for hits, while the one tied to the left lock
    // stays.
    Find("Chest")->Extract(0.1f, Vector3::forward);
    Wait(0.5);
    EXPECT_FALSE(Named("Glow").IsActive());
    // It has faded to nothing as well as being switched off.
    EXPECT_EQ(Find<Visual>("Chest/Glow")->material.GetFloat("_Alpha"), 0);
    EXPECT_TRUE(Named("Lock Glow").IsActive());
    Find("Chest")->Extract(8, Vector3::forward);
    Wait(0.5);
    // The chest still stands, so the lock's glow ended with its lock and not with the chest.
    EXPECT_FALSE(Find("Chest")->IsDestructed());
    EXPECT_FALSE(Named("Lock Glow").IsActive());
}

TEST_F(Fittings, AListIsBackAtItsFirstRowWhenItIsSwitchedOn)
{
    Open(R"({ "components": [ { "Canvas": {} }, { "CanvasSetCamera": { "_type": "UI" } } ], "children": [
        { "id": "list", "name": "List", "components": [ { "Image": { "_size": [100, 100] } }, { "ScrollView": { "_content": "@rows" } },
            { "ScrollRectPositionResetter": { "_scrollRect": "@list" } } ], "children": [
            { "id": "rows", "components": [ { "Element": { "_anchorMin": [0, 1], "_anchorMax": [1, 1], "_pivot": [0.5, 1], "_size": [0, 400] } } ],
              "children": [ { "components": [ { "Element": { "_anchorMin": [0, 1], "_anchorMax": [1, 1], "_pivot": [0.5, 1], "_size": [0, 100] } } ] } ] } ] } ] })");
    ScrollView& view = *Named("List").GetComponent<ScrollView>();
    Wait(0.2);
    // The rows are 400 high in a list of 100, so there is something to scroll. 0 is the bottom and
    // 1 the top.
    view.SetVerticalPosition(0);
    Named("List").SetActive(false);
    Named("List").SetActive(true);
    Wait(1);
    EXPECT_NEAR(view.GetVerticalPosition(), 1, 0.01);
}
