/*
 * Strikes single nodes and checks what they drop, tell, save, show and sound like, from the first
 * hit until they grow back or are gone. Most tests open one node with OpenWith, hit it with
 * Extract or Fell and read the pickups or the record. A node loses health in steps, and passing a
 * step is what hides a part and drops its share. Restarts go through Save and another OpenWith,
 * which reads the record under "node".
 */
#include "engine/canvas/Image.hpp"
#include "engine/data/Assets.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/render/Visual.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/InventoryCollection.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "resources/Quarry.hpp"
#include "resources/nodes/ResourcesToolsRequirements.hpp"
#include "world/World.hpp"

class Nodes : public Quarry {
protected:
    /// A copy of the template, with some of its members changed.
    ExtractableResource& OpenWith(const std::string& original, const std::string& members = "")
    {
        Open(R"({ "id": "node", "template": ")" + original + R"(", "set": { "ExtractableResource": {)" + members +
                 "} } }",
             {"node"});
        return *Find(original);
    }
};

TEST_F(Nodes, EachSwingDropsTheShareOfItsStep)
{
    // A Tree has 10 health in four steps, so swings of 2.5 end one step each and its 10 wood fall
    // as 3, 3, 2, 2. Durability 2 halves the damage: 5 counts as 2.5. Barricade Rubble has 5
    // health in two steps: a swing of 2 leaves 3, above the step at 2.5, and drops nothing; the
    // next leaves 1 and drops 3 times 3. In a chest the planks come with the last step.
    const struct {
        std::string original, members;
        float damage;
        std::vector<std::string> swings;
    } cases[] = {
        {"Tree", "", 2.5f, {"Wood 3", "Wood 3", "Wood 2", "Wood 2"}},
        {"Dead Tree", "", 10, {"Wood 10"}},
        {"Tall Tree", R"("_durability": 2)", 5, {"Wood 3", "Wood 3", "Wood 2", "Wood 2"}},
        {"Wide Tree", R"("_dropOnlyAtLast": true)", 2.5f, {"", "", "", "Wood 10"}},
        {"Rubble", "", 2.5f, {"Stone 3", "Stone 2"}},
        {"Barricade Rubble", R"("_stackPerDrop": 3)", 2, {"", "Stone 9", "Stone 6"}},
        {"Rock", "", 3, {"Stone 2", "Stone 2", "Stone 2"}},
        {"Scrap Heap", "", 2.5f, {"Screw 2", "Screw 1", "Screw 1", "Screw 2"}},
        {"Wood Chest", "", 2.5f, {"Wood 3", "Wood 4", "Wood 3", "Plank 2"}},
        {"Wood Chest",
         R"("_childs": ["@node/Model/Steps/Right Lock", "@node/Model/Steps/Box"])",
         5,
         {"Wood 10", "Plank 2"}},
        {"Rubble",
         R"("_usePartResourceSettings": true, "_partResources": [ { "Element": "Screw", "Count": 5 }, {} ])",
         2.5f,
         {"Screw 5", "Stone 2"}},
    };
    for (const auto& [original, members, damage, swings] : cases) {
        // Every case uses the id "node", so a record left by the case before would make this node
        // start half cut or felled.
        std::filesystem::remove_all(folder / "data");
        EXPECT_EQ(Fell(OpenWith(original, members), damage), swings) << original << " " << members;
        // Warnings and errors may also come in the frames after the fall, so they are counted
        // later.
        Wait(2);
        EXPECT_EQ(CountLogged(warning, "") + CountLogged(error, ""), 0) << original;
        engine.reset();
    }
}

TEST_F(Nodes, AHitTellsWhatHappensInOrderAndAFelledNodeTakesNone)
{
    ExtractableResource& rubble = OpenWith("Rubble");
    std::string told;
    // Takes any event whatever its arguments and appends a word, so the text shows the order of
    // the calls.
    const auto listen = [&](auto& event, const char* word) {
        event.Add(&rubble, [&, word](auto...) { told += word; });
    };
    listen(rubble.OnStepEnd, "step ");
    listen(rubble.onElementNameSent, "pickup ");
    listen(rubble.onValueChanged, "value ");
    listen(rubble.onDamaged, "damaged ");
    listen(rubble.onFelledNotLoaded, "now ");
    listen(rubble.onFelled, "felled ");
    listen(rubble.OnFall, "fall");

    // While the list holds an entry, the step ends as usual but drops nothing, so "pickup" is
    // missing from the first line.
    rubble.LockDrop.emplace_back(&rubble);
    rubble.Extract(2.5f, Vector3::forward);
    EXPECT_EQ(std::exchange(told, ""), "step value damaged ");
    rubble.LockDrop.clear();
    rubble.Extract(2.5f, Vector3::forward);
    // The node is already felled; this hit must add no word.
    rubble.Extract(2.5f, Vector3::forward);
    EXPECT_EQ(told, "step pickup pickup value damaged now felled fall");
    EXPECT_FALSE(rubble.Require<Collider>().IsLive());
}

TEST_F(Nodes, AWorkerIsToldWhatWouldDrop)
{
    int pieces = 0;
    // With a callback the drop is handed over as data and nothing lands on the ground. The 2 is
    // added to the 10 wood before the 3 multiplies: 36 pieces.
    const auto take = [&](const ExtractableResource::DropData& drop) { pieces += drop.Count; };
    ExtractableResource& tree = OpenWith("Tree");
    tree.SetTotalMultiplier(0); // there is none to take back
    tree.Extract(10, take, 2, 3);
    EXPECT_EQ(pieces, (10 + 2) * 3);
    EXPECT_EQ(Sweep(), "");
}

TEST_F(Nodes, AHalfCutTreeGoesOnWhereItWasLeft)
{
    ExtractableResource& tree = OpenWith("Tree");
    tree.Extract(2.5f, Vector3::forward);
    tree.Extract(2.5f, Vector3::forward);
    // Two swings of 2.5 leave 5 of 10.
    EXPECT_EQ(RecordOf("node"), R"({"health":5.0,"restoreTime":0.0})");
    EXPECT_EQ(tree.Category(), "Junk");

    ExtractableResource& again = OpenWith("Tree");
    // The parts that had fallen must be hidden again at loading, without dropping a second time:
    // only the last two shares remain.
    EXPECT_FALSE(again.GetStep(1)->Owner().IsActive());
    EXPECT_EQ(Fell(again, 2.5f), (std::vector<std::string>{"Wood 2", "Wood 2"}));
}

TEST_F(Nodes, AWholeTreeStaysWholeWhenAnUpdateGivesItMoreHealth)
{
    OpenWith("Tree");
    Save();
    // The first start has 10 health. Read against the new total of 20, that would give a half-cut
    // tree.
    EXPECT_EQ(OpenWith("Tree", R"("_totalHealth": 20)").Value(), 1);
}

TEST_F(Nodes, ASaveInTheMomentInWhichItWakesKnowsWhatWasCut)
{
    const std::string halfCut = R"({"health":5.0,"restoreTime":0.0})";
    Store("node", halfCut);
    // The node sleeps in the scene, so it reads its record when it is switched on. RecordOf saves
    // at once, with no frame between, and must not write full health over the 5.
    Open(R"({ "id": "node", "template": "Tree", "active": false })", {"node"});
    Find("Tree")->Owner().SetActive(true);
    EXPECT_EQ(RecordOf("node"), halfCut);
    EXPECT_EQ(CountLogged(warning, ""), 0);
}

TEST_F(Nodes, AFelledTreeGrowsBackInTheTimeThatWasLeft)
{
    // A tree takes 60 seconds and 45 have passed, which leaves 15: down at 14.9, back at 15.1.
    Store("node", R"({"health":0.0,"restoreTime":45.0})");
    ExtractableResource& tree = OpenWith("Tree");
    Wait(14.9);
    EXPECT_TRUE(tree.IsFelled());
    EXPECT_FALSE(tree.HasActiveChilds());
    Wait(0.2);
    EXPECT_FALSE(tree.IsFelled());
    EXPECT_TRUE(tree.Require<Collider>().IsLive());
    EXPECT_EQ(Sweep(), "");
    // The steps grow to their full size within this second.
    Wait(1);
    EXPECT_EQ(tree.GetStep(3)->Owner().GetLocalScale(), Vector3::one);
    EXPECT_EQ(Fell(tree, 10), std::vector<std::string>{"Wood 10"});
    // The next wait is a full 60 seconds again. If the 45 from the record still counted, the tree
    // would be back long before.
    Wait(59);
    EXPECT_TRUE(tree.IsFelled()) << "no sooner than the first time";
}

TEST_F(Nodes, ABarOverATreeIsRightAfterARestartAndWhenTheTreeHasGrownBack)
{
    // The bar wakes first, while its tree is still switched off, so it has to take the right value
    // when the tree wakes and reads its record.
    const auto open = [this] {
        Open(R"({ "id": "node", "template": "Tree", "active": false },
            { "template": "Vine Bar", "set": { "ProgressBarObserver": { "_progressBarValue": "@node" } } })",
             {"node"});
        Wait(0.1);
        Find("Tree")->Owner().SetActive(true); // as a step may
    };
    // The fill needs a moment to reach a new value, so it is read half a second later.
    const auto shown = [this] {
        Wait(0.5);
        return Find<Image>("Vine Bar/Board/Fill")->GetFill();
    };
    open();
    EXPECT_EQ(shown(), 1);
    Find("Tree")->Extract(5, Vector3::forward);
    EXPECT_EQ(shown(), 0.5f);
    Save();
    open();
    EXPECT_EQ(shown(), 0.5f);
    Find("Tree")->Extract(5, Vector3::forward);
    EXPECT_EQ(shown(), 0);
    Wait(60);
    EXPECT_EQ(shown(), 1);
    // Health that is set directly has to reach the bar as well, not just a hit.
    Find("Tree")->SetHP(7.5f);
    EXPECT_EQ(shown(), 0.75f);
}

TEST_F(Nodes, AChestThatWasFoundFelledStillGivesItsPlanksLater)
{
    // Felled with no time passed, so with a duration of 1 it is back after a second. Loading it as
    // felled drops nothing, but its next fall gives everything.
    Store("node", R"({"health":0.0,"restoreTime":0.0})");
    ExtractableResource& chest = OpenWith("Wood Chest", R"("_felledStateDuration": 1)");
    EXPECT_EQ(Sweep(), "");
    Wait(1.1);
    EXPECT_EQ(Fell(chest, 10), std::vector<std::string>{"Plank 2, Wood 10"});
}

TEST_F(Nodes, WhatNeverComesBackEndsAndStaysGone)
{
    // A duration of 0 means that it does not come back. The Ref shows when the object is really
    // gone: it still stands 4.9 seconds after the fall and is gone by 10.1.
    const Ref<ExtractableResource> rock = &OpenWith("Rock", R"("_felledStateDuration": 0)");
    EXPECT_EQ(RecordOf("node"), "none");
    EXPECT_EQ(Fell(*rock, 2.99999f).size(), 3u); // a rest of health is left by rounding
    Wait(4.9);
    EXPECT_TRUE(rock);
    Wait(5.2);
    EXPECT_FALSE(rock);
    // Saved when the rock no longer exists, so its felled record has to outlive it.
    Save();
    EXPECT_TRUE(OpenWith("Rock", R"("_felledStateDuration": 0)").IsFelled());
}

TEST_F(Nodes, AReplantedCropIsNotLoadedAsFelled)
{
    // It does not grow back by itself and yet is not destroyed, so it stays until
    // CompleteFelledState brings it back. The second save must then replace the felled record that
    // the first one wrote.
    const std::string crop = R"("_felledStateDuration": 0, "_destroyAtFellIfPossible": false, "_durability": 5)";
    ExtractableResource& node = OpenWith("Tree", crop);
    node.ExtractFully();
    EXPECT_TRUE(node.IsFelled());
    Save();
    node.CompleteFelledState();
    Save();
    EXPECT_FALSE(OpenWith("Tree", crop).IsFelled());
}

TEST_F(Nodes, QuickHitsLeaveTheModelAsItWas)
{
    ExtractableResource& tree = OpenWith("Tree");
    const SceneObject& model = tree.Owner().RequireChild("Model");
    const Material& material = tree.renderers().front()->material;
    // Hit, stop, hit, each before the last movement has ended. If a new hit took the squeezed size
    // for the normal one, the model would not return to exactly one.
    for (int i = 0; i < 3; ++i) {
        i == 1 ? tree.StopExtractAnimation() : tree.Extract(0.1f, Vector3::forward);
        Wait(0.06);
        EXPECT_NE(model.GetLocalScale(), Vector3::one);
        EXPECT_GT(material.GetFloat("_Lerp"), 0);
    }
    Wait(1);
    EXPECT_EQ(model.GetLocalScale(), Vector3::one);
    EXPECT_EQ(material.GetFloat("_Lerp"), 0);
}

TEST_F(Nodes, NoImpactSoundComesTwiceInARowSoASingleOneIsSilentAtEverySecondHit)
{
    ExtractableResource& tree = OpenWith("Tree", R"("impactSounds": ["Wood Hit 1"])");
    // These are running totals. The first hit plays the sound, the second has no other to choose
    // and warns, the third may play it again, the fourth warns.
    for (const int silentHits : {0, 1, 1, 2}) {
        tree.Extract(0.1f, Vector3::forward);
        EXPECT_EQ(CountLogged(warning, "All impact sounds have been played"), silentHits);
        Wait(0.2);
    }
}

TEST_F(Nodes, ATreeSoundsLikeAsMuchAsIsLeftOfIt)
{
    ExtractableResource& tree = OpenWith("Tree", R"("impactSounds": ["Wood Hit 1"], "step2Sounds": ["Wood Hit 2"],
        "step3Sounds": ["Wood Hit 3"])");
    // Health goes from 10 to 5, 2.4 and 1.4, and the steps left before each hit choose the list.
    // Each list has one sound, so using a list twice in a row would log the warning.
    for (const float damage : {5.0f, 2.6f, 1.0f}) { // at four steps, two and one
        tree.SetRvSounds(false);
        tree.Extract(damage, Vector3::forward);
        Wait(0.2);
    }
    EXPECT_EQ(CountLogged(warning, "All impact sounds have been played"), 0) << "the same sound twice";
}

TEST_F(Nodes, HardNodesNeedABetterPickaxe)
{
    // Stands for an inventory without a pickaxe, as opposed to one of tier 0.
    constexpr int none = -1;
    // Level -1 leaves the need to the table, which says 2 for a rock. A pickaxe counts as its tier
    // plus one: tier 1 passes level 2 but not 3. Level 0 needs no tool, and a tree passes without
    // a pickaxe even at level 5.
    const struct {
        const char* node;
        int level, tier;
        bool passes;
    } cases[] = {{"Rock (3)", -1, 0, false}, {"Rock (3)", -1, 1, true},     {"Rock (3)", 3, 1, false},
                 {"Rock (3)", 3, 2, true},   {"Rock (3)", -1, none, false}, {"Rock (3)", 0, none, true},
                 {"Tree", 5, none, true}};
    // The raw string needs its own delimiter, because the name "Rock (3)" contains the two
    // characters that would end a plain one. The number in the name must not keep the table from
    // knowing the rock.
    Open(R"json({ "name": "Rock (3)", "template": "Rock" }, { "template": "Tree" })json");
    const auto& table = *RootDatabase::Get<ResourcesToolsRequirements>();
    EXPECT_EQ(table.GetResourceNeededLevel(*Find("Rock (3)")), 2);
    EXPECT_EQ(table.GetResourceNeededLevel(*Find("Tree")), 1);
    for (const auto& [node, level, tier, passes] : cases) {
        InventoryCollection inventory;
        if (tier != none) {
            const auto pickaxe = std::make_shared<EquipmentItemSlot>(&Assets::Require<EquipmentItem>("Pickaxe"));
            pickaxe->SetLevel(tier);
            inventory.Add(pickaxe);
        }
        Find(node)->SetReqLevel(level);
        EXPECT_EQ(table.IsResourceRequrimentPassed(inventory, *Find(node)), passes) << level << " " << tier;
    }
}

TEST_F(Nodes, TheSceneKnowsThemAlsoWhenTheyAreSwitchedOff)
{
    Open(R"({ "template": "Tree" }, { "template": "Wood Chest", "active": false })");
    World& world = *World::GetActualWorld();
    // The chest is switched off from the start and still has to be in both lists.
    EXPECT_EQ(world.All<ExtractableResource>().size(), 2u);
    EXPECT_EQ(world.chests(), World::List<ExtractableResource>{Find("Wood Chest")});
}
