/*
 * Tries out small components that are fitted to scene objects: sizes taken from bounds, glows,
 * lists, saved switches and delayed starts. Each test opens a scene written as JSON, switches or
 * hits something and reads what became of the objects. Much of it happens over time, so the waits
 * between the steps are part of what is tested. The scenes name their targets by id, while the
 * tests look objects up by name.
 */
#include "engine/animation/Animator.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/Visual.hpp"
#include "obstacles/switches/animatables/AnimatablesHandler.hpp"
#include "resources/Quarry.hpp"
#include "sounds/world/AudioTrigger.hpp"
#include <gtest/gtest.h>

class Fittings : public Quarry {
protected:
    // Finds objects that are switched off as well, which the tests need to check that something is
    // inactive.
    static SceneObject& Named(const char* name) { return Scenes::RequireObject(name, SceneObject::Search::All); }
};

TEST_F(Fittings, ThingsTakeSizeAndPlaceFromWhatIsAroundThem)
{
    // The quarter turn and the scale of 2 are there to catch mixed-up axes and an added height
    // that is scaled along with the crate.
    Open(R"({ "name": "Crate", "position": [5, 0, 0], "rotation": [0, 90, 0], "scale": [2, 2, 2], "components": [
                { "ModelRenderer": { "_model": "Burnt Cart" } },
                { "CreateColliderFromBounds": { "_addSizeY": 1, "_horizontalSizeMultiplier": 3 } } ] },
            { "name": "Ice", "components": [ { "ApplyPhysicsMaterial": { "_material": "Smooth" } } ],
              "children": [ { "name": "Floe", "components": [ { "BoxCollider": {} } ] } ] },
            { "id": "giant", "template": "Wood Chest", "name": "Chest", "position": [0, 0, 9], "scale": [2, 4, 2], "children": [
                { "name": "Sign", "components": [ { "FreezeScaleFromParent": { "_parent": "@giant" } },
                    { "SetOffsetFromResourceBounds": { "_offset": 0.5 } } ] } ] })");
    const Bounds shown = Find<Visual>("Crate")->GetBounds(), solid = Find<Collider>("Crate/colliderObj")->GetBounds();
    EXPECT_NEAR(solid.Min().y, shown.Min().y, 0.001);
    // Three times as wide and deep and 1 taller in world units. The bottoms are level, so the
    // extra height goes on top.
    EXPECT_LT(Distance(solid.Size(), shown.Size() * Vector3{3, 1, 3} + Vector3::up), 0.001f);
    // The material is set on the parent and has to reach the collider of its child.
    EXPECT_EQ(Find<Collider>("Ice/Floe")->GetFriction(), 0);
    // The chest is scaled by 2, 4 and 2, and the sign undoes this to stay at its own size. Its
    // place is 0.5 above the top of the scaled chest, also in world units.
    EXPECT_LT(Distance(Named("Sign").GetScale(), Vector3::one), 0.001f);
    EXPECT_GT(Named("Sign").GetPosition().y, 3);
    EXPECT_NEAR(Named("Sign").GetPosition().y, Find("Chest")->GetBounds().Max().y + 0.5f, 0.001);
}

TEST_F(Fittings, AChestGlowsUntilItIsHitOrHasLostItsLock)
{
    // The two glows end for different reasons: one at the first hit, the other when the step it is
    // attached to is gone. The loop sound plays on the chest itself, so ending it must not switch
    // off its object.
    Open(
        R"({ "id": "chest", "name": "Chest", "template": "Wood Chest", "components": [ { "AudioTrigger": { "loopSound": "Fire Crackle", "player": "@chest" } } ], "children": [
        { "id": "glow", "name": "Glow", "components": [ { "ModelRenderer": { "_model": "Entrance Ring" } },
            { "Chests_GlowEffect": { "_onHit": true, "_fadeRenderers": true, "_renderers": ["@glow"], "_audioTrigger": "@chest" } } ] },
        { "name": "Lock Glow", "components": [ { "Chests_GlowEffect": { "_attachedStep": "@chest/Model/Steps/Left Lock" } } ] } ] })");
    Wait(1);
    EXPECT_TRUE(Named("Glow").IsActive());
    Find<AudioTrigger>("Chest")->StartLoopSound();
    // A light hit is enough for the first glow, which fades to an alpha of 0 and is then switched
    // off. The lock is still on, so its own glow stays.
    Find("Chest")->Extract(0.1f, Vector3::forward);
    Wait(0.5);
    EXPECT_FALSE(Named("Glow").IsActive());
    EXPECT_EQ(Find<Visual>("Chest/Glow")->material.GetFloat("_Alpha"), 0);
    EXPECT_TRUE(Named("Chest").IsActive()) << "only its hum ends";
    EXPECT_FALSE(Find<AudioSource>("Chest")->IsPlaying());
    EXPECT_TRUE(Named("Lock Glow").IsActive());
    // A hit of 8 breaks the lock but not the chest, so the lock glow must end because of the step,
    // not because its chest was destroyed.
    Find("Chest")->Extract(8, Vector3::forward);
    Wait(0.5);
    EXPECT_FALSE(Find("Chest")->IsDestructed());
    EXPECT_FALSE(Named("Lock Glow").IsActive());
}

TEST_F(Fittings, AListIsBackAtItsFirstRowWhenItIsSwitchedOn)
{
    // The rows are 400 high in a view of 100, so there is something to scroll. Position 1 is the
    // top and 0 the bottom.
    Open(R"({ "components": [ { "Canvas": {} }, { "CanvasSetCamera": { "_type": "UI" } } ], "children": [
        { "id": "list", "name": "List", "components": [ { "Image": { "_size": [100, 100] } }, { "ScrollView": { "_content": "@rows" } },
            { "ScrollRectPositionResetter": { "_scrollRect": "@list" } } ], "children": [
            { "id": "rows", "components": [ { "Element": { "_anchorMin": [0, 1], "_anchorMax": [1, 1], "_pivot": [0.5, 1], "_size": [0, 400] } } ],
              "children": [ { "components": [ { "Element": { "_anchorMin": [0, 1], "_anchorMax": [1, 1], "_pivot": [0.5, 1], "_size": [0, 100] } } ] } ] } ] } ] })");
    ScrollView& view = Named("List").Require<ScrollView>();
    Wait(0.2);
    // Goes to the far end first, since a list that had never left the top would pass without being
    // reset.
    view.SetVerticalPosition(0);
    Named("List").SetActive(false);
    Named("List").SetActive(true);
    Wait(1);
    EXPECT_NEAR(view.GetVerticalPosition(), 1, 0.01);
}

TEST_F(Fittings, ASavedSwitchMakesItsCallsAgainAtEachStart)
{
    // The scene has day on and night off, the opposite of what a value of false asks for. That
    // both have changed after the first opening proves that the calls are made at the start,
    // before anyone sets a value.
    const std::string scene = R"({ "id": "lever", "components": [ { "BoolSaveableVar": {
            "_setValue": [ { "target": "@day", "call": "SetActive" } ], "_setValueInvert": [ { "target": "@night", "call": "SetActive" } ] } } ] },
        { "name": "Hand", "active": false, "components": [
            { "EventOnEnable": { "_eventOnEnable": [ { "target": "@lever", "call": "SetValue", "arg": true } ] } } ] },
        { "id": "day", "name": "Day" }, { "id": "night", "name": "Night", "active": false })";
    Open(scene, {"lever"});
    EXPECT_TRUE(Named("Night").IsActive() && !Named("Day").IsActive());
    Named("Hand").SetActive(true);
    EXPECT_EQ(RecordOf("lever"), R"({"value":true})");
    // The same scene opens again, but now with the record that holds true, so the calls leave day
    // on and night off.
    Open(scene, {"lever"});
    EXPECT_TRUE(Named("Day").IsActive() && !Named("Night").IsActive());
}

TEST_F(Fittings, WhatIsSwitchedOnShapesAndRepaintsAtOnceAndStartsOthersLater)
{
    Open(R"({ "id": "show", "name": "Show", "active": false, "components": [
            { "DelayedEnable": { "_delay": 1, "_list": ["@late"] } },
            { "PlayLegacyAnimationDelayed": { "_animation": "@heap", "_delay": 1, "_loopCount": 2 } },
            { "SetBlendShapeOnActive": { "_target": "@pile", "_enableValue": 80, "_disableValue": 10 } },
            { "AnimatablesHandler": {} },
            { "AnimatableReplaceMaterial": { "_renderers": [ { "Renderer": "@pile", "TargetMaterial": "Deep Sand" } ] } } ] },
        { "id": "late", "name": "Late", "active": false },
        { "id": "pile", "name": "Pile", "components": [ { "ModelRenderer": { "_blendShapes": [[1, 0, 1]] } } ] },
        { "id": "heap", "name": "Heap", "components": [ { "Animator": { "_graph": "Fallen Slabs" }, "enabled": false } ],
          "children": [ { "name": "Slabs" } ] })");
    const ModelRenderer& pile = *Find<ModelRenderer>("Pile");
    // Taken before anything is switched on, so that the repaint and the way back can both be
    // measured against it.
    const Color own = pile.material.GetColor("_Color");
    const auto secondsPlayed = [] {
        const Animator::StateInfo state = Find<Animator>("Heap")->GetCurrentState();
        // The state's time is a share of the clip, and its length turns that into seconds.
        return state.time * state.length;
    };
    Named("Show").SetActive(true);
    Find<AnimatablesHandler>("Show")->Animate();
    EXPECT_EQ(pile.GetBlendShapeWeight(0), 80);
    EXPECT_NE(pile.material.GetColor("_Color"), own);
    // Stops 0.1 seconds short of the delay: what is delayed has not begun, while the blend shape
    // and the material changed without a frame.
    Wait(0.9);
    EXPECT_FALSE(Named("Late").IsActive());
    EXPECT_EQ(secondsPlayed(), 0);
    Wait(0.6);
    EXPECT_TRUE(Named("Late").IsActive());
    EXPECT_NEAR(secondsPlayed(), 0.5, 0.05);
    Wait(2);
    // The numbers fit starts at 1 and 2 seconds: at 3.5 the second play stands at 1.5. A third
    // start at 3 seconds would read 0.5.
    EXPECT_NEAR(secondsPlayed(), 1.5, 0.05) << "it has begun a second time, but no third";

    // The material goes back through the handler, the blend shape through switching off. The shape
    // goes to its disable value of 10, not to the 0 it had at first.
    Find<AnimatablesHandler>("Show")->ResetState();
    Named("Show").SetActive(false);
    EXPECT_EQ(pile.GetBlendShapeWeight(0), 10);
    EXPECT_EQ(pile.material.GetColor("_Color"), own);
}
