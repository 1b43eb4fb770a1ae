/*
 * Opens small scenes written as JSON and checks the components that switch objects in them:
 * switches tied to another object's enabling, active states kept in the save, a callback on
 * visibility, and animatables that a handler plays together. The tests act through SetActive,
 * SetPosition, Wait or the handler's own calls, then read active states, angles or the saved
 * record. Where saving matters, the same scene text is opened again, so a state that differs from
 * that text must have come from the record.
 */
#include "engine/data/Scenes.hpp"
#include "obstacles/switches/RendererVisibleCallback.hpp"
#include "obstacles/switches/animatables/AnimatablesHandler.hpp"
#include "resources/Quarry.hpp"
#include "save/data/GOActiveStateSave.hpp"

class SwitchesTest : public Quarry {
protected:
    // The wide search is needed because the tests ask for objects that are switched off, such as
    // "Stays" before its first switch.
    static SceneObject& Named(const char* name) { return Scenes::RequireObject(name, SceneObject::Search::All); }
};

TEST_F(SwitchesTest, AnObjectSwitchesOthers)
{
    // "Switch" begins inactive, so that the first SetActive(true) is a real change and its
    // components are enabled then.
    Open(R"({ "name": "Switch", "active": false, "components": [
                { "SetActiveOnEnable": { "_targets": ["@stays"] } },
                { "SetActiveOnEnable": { "_targets": ["@follows"], "_notActiveOnDisable": true } },
                { "EventOnEnable": { "_eventOnEnable": [ { "target": "@opposes", "call": "SetActive", "arg": false } ],
                                     "_eventOnDisable": [ { "target": "@opposes", "call": "SetActive", "arg": true } ] } } ] },
            { "id": "stays", "name": "Stays", "active": false }, { "id": "follows", "name": "Follows", "active": false },
            { "id": "opposes", "name": "Opposes" })");
    const auto states = [] {
        return std::vector{Named("Stays").IsActive(), Named("Follows").IsActive(), Named("Opposes").IsActive()};
    };
    Named("Switch").SetActive(true);
    EXPECT_EQ(states(), (std::vector{true, true, false}));
    Named("Switch").SetActive(false);
    // Just the component with _notActiveOnDisable takes its target back: "Follows" goes off,
    // "Stays" remains on, and "Opposes" returns through its own disable event.
    EXPECT_EQ(states(), (std::vector{true, false, true}));
}

TEST_F(SwitchesTest, AnObjectStaysAsItWasSwitched)
{
    const std::string scene = R"({ "name": "House", "children": [
        { "id": "lamp", "name": "Lamp", "components": [ { "Switches::GOActiveStateSave": {} } ] },
        { "name": "Keyless", "components": [ { "Switches::GOActiveStateSave": {} } ] } ] })";
    Open(scene, {"lamp"});
    // Without an id there is no key to save under, so the component turns itself off.
    EXPECT_FALSE(Find<Switches::GOActiveStateSave>("House/Keyless")->IsEnabled());
    EXPECT_EQ(RecordOf("lamp"), R"({"IsActive":true})");
    Named("House").SetActive(false);
    EXPECT_EQ(RecordOf("lamp"), R"({"IsActive":true})") << "only its own switch counts";
    Named("Lamp").SetActive(false);
    EXPECT_EQ(RecordOf("lamp"), R"({"IsActive":false})") << "at the next save, not only when the scene ends";

    // The scene text leaves the lamp active, so finding it off proves that the record wins over
    // the text.
    Open(scene, {"lamp"});
    EXPECT_FALSE(Named("Lamp").IsActive());
    Named("Lamp").SetActive(true);
    Save();
    Open(scene, {"lamp"});
    EXPECT_TRUE(Named("Lamp").IsActive());
}

TEST_F(SwitchesTest, ComingIntoViewIsToldAtMostSoOften)
{
    // The view changes at about 0, 1.2 and 2.4 seconds. With a delay of 2 the leaving at 1.2 comes
    // too early and is dropped, while the return at 2.4 is told: "+ + ". With -1 nothing is held
    // back.
    for (const auto& [delay, expected] : {std::pair{"2", "+ + "}, {"-1", "+ - + "}}) {
        Open(R"({ "components": [ { "Camera": {} } ] },
                { "name": "Thing", "position": [0, 0, -10], "children": [ { "template": "Signpost" } ],
                  "components": [ { "RendererVisibleCallback": { "_trackChilds": true, "_signalDelay": )" +
             std::string(delay) + " } } ] }");
        std::string told;
        Find<RendererVisibleCallback>("Thing")->OnVisibleStateChanged.Add(
            engine.get(), [&](bool visible) { told += visible ? "+ " : "- "; });
        for (const float z : {10.f, -10.f, 10.f}) {
            Named("Thing").SetPosition({0, 0, z});
            Wait(1.2);
        }
        EXPECT_EQ(told, expected);
        // The callback writes into told, which dies at the end of this pass, so the engine has to
        // go first.
        engine.reset();
    }
}

TEST_F(SwitchesTest, WhatIsOffInItsSceneGetsItsSavedStateAndCanBeRearmed)
{
    const std::string scene = R"({ "components": [ { "GOActiveStateSave_ForceLoad": {} } ], "children": [
        { "id": "flask", "name": "Flask", "active": false, "components": [ { "GOActiveStateSave": {} } ] } ] })";
    Open(scene, {"flask"});
    Named("Flask").SetActive(true);
    Named("Flask").SetActive(false);
    EXPECT_EQ(RecordOf("flask"), R"({"IsActive":false})");
    // The reset leaves the flask off for now. It shows after the next save and opening, where the
    // flask comes up active although the scene text has it inactive.
    Named("Flask").Require<GOActiveStateSave>().ResetSave();
    EXPECT_FALSE(Named("Flask").IsActive());
    Save();
    Open(scene, {"flask"});
    EXPECT_TRUE(Named("Flask").IsActive());
}

TEST_F(SwitchesTest, AnimatablesMoveTogetherAndGoBack)
{
    // Both turns have the same target, so the second must take its start from the first: 10 to 110
    // degrees in seconds 1 to 3, then 110 to 90 in seconds 4 to 6.
    Open(R"({ "name": "Shed", "components": [ { "AnimatablesHandler": {} } ], "children": [
        { "id": "leaf", "name": "Leaf", "template": "Signpost", "rotation": [0, 10, 0] }, { "id": "light", "name": "Light", "active": false },
        { "id": "counter", "name": "Counter", "components": [ { "ChildsActivator": {} } ], "children": [ { "name": "Once", "active": false }, { "name": "Twice", "active": false } ] },
        { "active": false, "components": [
            { "AnimatableSwitchObjectState": { "_objectsToSwitch": [ { "SceneObject": "@light", "TargetState": true } ] } },
            { "AnimatableRotationOnMultipleObjects": { "OnComplete": [ { "target": "@counter", "call": "ActivateNextChild", "arg": true } ],
                "_objectsToRotate": [ { "Target": "@leaf", "TargetRotation": [0, 110, 0], "StartDelay": 1, "Duration": 2, "Ease": "Linear" },
                    { "Target": "@leaf", "TargetRotation": [0, 90, 0], "StartDelay": 4, "Duration": 2, "Ease": "Linear" } ] } } ] } ] })");
    AnimatablesHandler& shed = *Find<AnimatablesHandler>("Shed");
    const auto yaw = [] { return Named("Leaf").GetRotation().ToEuler().y; };
    shed.ResetState();
    // Two seconds are one of delay and half of the turn: 10 + 100 / 2 = 60. Had the second attempt
    // begun at 60, it would stand at 85.
    for (int attempt = 0; attempt < 2; ++attempt) {
        shed.Animate();
        Wait(2);
        EXPECT_NEAR(yaw(), 60, 2) << "each time from where it stood at first";
    }
    // Five seconds after the last Animate the second turn is half done, between 110 and 90. From
    // 10 it would have come to 50.
    Wait(3);
    EXPECT_NEAR(yaw(), 100, 2) << "the second turn begins where the first has ended";
    shed.ForceComplete();
    // The wait goes past the planned end at second 6, so a turn still running after ForceComplete
    // would show.
    Wait(2);
    EXPECT_NEAR(yaw(), 90, 0.1);
    EXPECT_TRUE(Named("Light").IsActive());
    // A further OnComplete would have activated "Twice" as well, so two starts and one forced end
    // count as one completion.
    EXPECT_TRUE(Named("Once").IsActive() && !Named("Twice").IsActive());

    for (int attempt = 0; attempt < 2; ++attempt) {
        shed.ResetState();
        EXPECT_NEAR(yaw(), 10, 0.1);
        EXPECT_FALSE(Named("Light").IsActive());
        shed.ForceComplete();
        EXPECT_NEAR(yaw(), 90, 0.1);
    }
}
