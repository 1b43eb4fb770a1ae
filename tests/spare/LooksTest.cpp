/*
 * Checks visual helpers by numbers that can be read back, such as bounds, blend shape weights,
 * line points and angles, not by rendered pictures. Each test adds objects from JSON to the game
 * of the fixture, lets a helper act on them and reads the components afterwards. References such
 * as "@view" connect a helper with the objects it works on, and timed motions are checked after
 * running the game for a set number of seconds.
 */
#include "camera/CameraHandler.hpp"
#include "engine/canvas/Element.hpp"
#include "engine/render/Line.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/models/Model.hpp"
#include "spare/BareFloor.hpp"
#include "spare/player/interaction/Player_Interactable_Behaviour_Button.hpp"
#include "spare/player/looks/ExtensionRectTransform.hpp"
#include "spare/player/looks/WaterPropertyBlockSetter.hpp"
#include "spare/ui/motion/SandPileAnimation.hpp"
#include <gtest/gtest.h>

using Looks = BareFloor;

TEST_F(Looks, ModelsAreCombinedWatersShareALookAndACircleIsClosed)
{
    // The second child is inactive but must be combined too, hence twice the indices of one
    // chevron. With one at x = 100 and the other at 104, the bounds are centred on 102.
    auto& combined = Add<ModelRenderer>(
        R"({ "position": [100, 0, 0], "components": [ { "ModelRenderer": {} }, { "ChildMeshCombiner": { "_combineAtAwake": true } } ],
      "children": [ { "components": [ { "ModelRenderer": { "_model": "Path Chevron" } } ] },
        { "position": [4, 0, 0], "active": false, "components": [ { "ModelRenderer": { "_model": "Path Chevron" } } ] } ] })");
    const Model& one = *combined.Owner().GetChildren()[0]->Require<ModelRenderer>().GetModel();
    EXPECT_EQ(combined.GetModel()->GetMesh().indices.size(), 2 * one.GetMesh().indices.size());
    EXPECT_NEAR(combined.GetBounds().center.x, 102, 0.01f);

    auto& pond = Add<Water>(R"({ "layer": "Item", "components": [ { "Water": {} } ] })");
    auto& puddle = Add<Water>(R"({ "components": [ { "Water": {} } ] })");
    // The pond is found by its layer. The spring is in that layer as well but inactive, so it is
    // not among the waters and gets the look only with EnableWater. The puddle, outside the layer,
    // keeps a height of 0.
    auto& setter = Add<WaterPropertyBlockSetter>(R"({ "components": [ { "WaterPropertyBlockSetter": {
        "autoInit": true, "waterLayers": ["Item"], "WaterPlanes": ["@spring"], "look": { "waterHeight": 2 } } } ],
      "children": [ { "id": "spring", "layer": "Item", "active": false, "components": [ { "Water": {} } ] } ] })");
    game.RunFrame();
    // A second initialization after the automatic one must not list the pond twice.
    setter.InitializeWater();
    EXPECT_EQ(setter.GetWaters().size(), 1u);
    EXPECT_EQ(pond.GetLook().waterHeight, 2);
    EXPECT_EQ(puddle.GetLook().waterHeight, 0);
    setter.EnableWater();
    EXPECT_EQ(setter.Owner().RequireInChildren<Water>().GetLook().waterHeight, 2);

    const auto& points = Add<Line>(R"({ "id": "ring", "components": [ { "Line": {} },
        { "Circle": { "_radius": 2, "_lineRenderer": "@ring" } } ] })")
                             .GetPoints();
    // Distances cannot be negative, so a sum near zero proves both: the point lies on the radius
    // of 2, and the last point meets the first.
    EXPECT_LT(Distance(points[16], {2, 0, 0}) + Distance(points.front(), points.back()), 1e-4f);
}

TEST_F(Looks, AnElementWhoseAnchorsAreItsCornersStretchesWithItsParent)
{
    auto& outer = Add<Element>(R"({ "components": [ { "Element": { "_size": [200, 100] } } ],
        "children": [ { "components": [ { "Element": { "_size": [100, 20], "_anchoredPosition": [50, 0] } } ] } ] })");
    Element& inner = outer.Owner().GetChildren()[0]->Require<Element>();
    // The inner element takes up half of the width, 100 of 200. Anchored to its corners it keeps
    // that share, so a parent of 400 makes it 200 wide.
    ExtensionRectTransform::SetAnchorsToCorners(inner);
    EXPECT_NEAR(inner.GetRectInParent().position.x, 0, 0.01f);
    outer.SetSize({400, 100});
    EXPECT_NEAR(inner.GetRect().size.x, 200, 0.01f);
}

TEST_F(Looks, APileOfSandSinksUnderWhatLiesOnIt)
{
    auto& pile = Add<SandPileAnimation>(R"({ "components": [
        { "SandPileAnimation": { "_viewOffset": 1, "_view": "@view", "_sand": "@sand", "_pile": "@sand" } },
        { "AnimateBlendShape": { "_renderer": "@view", "_targetValue": 40, "_duration": 0.4, "_startDelay": 0.2 } } ],
      "children": [ { "id": "view", "name": "View", "components": [ { "ModelRenderer": { "_blendShapes": [[2, 2, 2]] } } ] },
        { "id": "sand", "name": "Sand", "components": [ { "ModelRenderer": { "_blendShapes": [[1, 0, 1]] } } ] } ] })");
    const SceneObject &view = pile.Owner().RequireChild("View"), &sand = pile.Owner().RequireChild("Sand");
    pile.Init();
    EXPECT_TRUE(sand.IsActive() && view.GetPosition().y == 1);
    pile.Play();
    // The sand has sunk by now, but the blend shape animation is only halfway: it started after
    // 0.2 s and lasts 0.4 s, so it has covered half of the way to 40, which is 20.
    game.Run(0.4);
    EXPECT_TRUE(!sand.IsActive() && view.GetPosition().y == 0);
    EXPECT_EQ(sand.Require<ModelRenderer>().GetBlendShapeWeight(0), 100);
    EXPECT_NEAR(view.Require<ModelRenderer>().GetBlendShapeWeight(0), 20, 3);

    // Init must also stop a motion that is still under way. It comes 0.4 s after Play in the first
    // round and 0.2 s in the second, both before the 0.6 s that the blend shape needs. The 0.4 s
    // run after it would reveal a leftover motion.
    for (const double untilItBeginsAgain : {0.2, 0.4}) {
        pile.Init();
        game.Run(0.4);
        EXPECT_TRUE(sand.IsActive() && view.GetPosition().y == 1);
        EXPECT_EQ(sand.Require<ModelRenderer>().GetBlendShapeWeight(0), 0);
        pile.Play();
        game.Run(untilItBeginsAgain);
    }
}

TEST_F(Looks, WhatABlendShapeWidensIsDrawnWhileAnyOfItIsInView)
{
    auto& renderer = Add<ModelRenderer>(R"({ "components": [
        { "ModelRenderer": { "_model": "Collector Surface", "_blendShapes": [[3, 1, 1]] } } ] })");
    const float narrow = renderer.GetBounds().Size().x;
    // The shape triples the width at full weight, so half the weight gives 1 + (3 - 1) * 0.5 = 2
    // times the width.
    renderer.SetBlendShapeWeight(0, 50);
    EXPECT_FLOAT_EQ(renderer.GetBounds().Size().x, 2 * narrow);
}

TEST_F(Looks, AButtonInTheWorldFacesTheCameraWhereItIsPut)
{
    auto& button = Add<Player_Interactable_Behaviour_Button>(R"({ "id": "button", "components": [ { "Element": {} },
        { "Canvas": {} }, { "Player_Interactable_Behaviour_Button": { "_canvas": "@button" } } ] })");
    // The button has to face the camera at its new place without a frame being run in between.
    button.SetPosition({100, 2, 0});
    EXPECT_LT(Angle(button.Owner().Forward(), CameraHandler::GetInstance().mainCamera->Owner().Forward()), 0.1f);
    EXPECT_EQ(game.CountProblems(), 0);
}
