/*
 * Fills, empties, saves and reloads a pile of goods laid out on a grid of cells, and checks its
 * units, its objects and its label against each other. Place puts a pile near the player, and its
 * record is loaded only some time later, so most tests go through PlaceLoaded, while a few act in
 * between on purpose. Cells turns the saved record into a short text that shows where each unit
 * lies. Later tests cover thrown objects, levels, pooled views and the exchange with the player's
 * bag.
 */
#include "engine/data/Assets.hpp"
#include "engine/data/Json.hpp"
#include "engine/physics/SphereCollider.hpp"
#include "engine/render/OutlineEffect.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/pools/VisualEffectPoolObject.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/stock/ResourceCargoConfig.hpp"
#include "resources/stock/ResourceCargoObject.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/SaveService.hpp"
#include "shop/rewards/chest/ChestDrop.hpp"
#include "support/Game.hpp"
#include "support/Item.hpp"
#include "support/TestBalance.hpp"
#include <gtest/gtest.h>

// TestBalance is the first base, so it is built before the game member and destroyed after it.
class StockpileTest : TestBalance, public testing::Test {
protected:
    using Texts = std::vector<std::string>;
    using Taken = std::vector<Ref<ResourceCargoObject>>;

    /// In view, two steps beside the player. Unless the settings say otherwise: 20 wood, 5 to an object, on 2 by 2
    /// cells.
    ResourcesCargo& Place(const std::string& settings = "")
    {
        SceneObject& object =
            game.Add(R"({ "id": "pile", "template": "Stockpile", "set": { "ResourcesCargo": {)" + settings + R"(} },
            "components": [ { "TemplateSaveKeysContainer": { "_keyComponentBinding": { "@pile": "pile" } } } ] })");
        object.SetPosition(Player().GetPosition() + Vector3{0, 0, 1.5f});
        pile = object.GetComponent<ResourcesCargo>();
        return *pile;
    }
    void WaitForLoad()
    {
        ASSERT_TRUE(game.RunUntil([&] { return pile->IsInit(); }, 0.5));
    }
    void PlaceLoaded(const std::string& settings = "")
    {
        Place(settings);
        WaitForLoad();
    }

    static SceneObject& Player() { return DiNodeExternal::Get<PlayerRoot>()->Owner(); }
    static CommonItem& Wood() { return *Item("Wood"); }
    /// Cell and units of each object in the record: "000:5 010:2 ".
    std::string Cells() const
    {
        const Json record = Json::Parse(pile->Save());
        std::string cells;
        for (const Json& slot : record.Find("slots")->Items()) {
            // The coordinates are joined without separators, so the text is readable only while
            // each has one digit.
            for (const auto& coordinate : slot.Find("pos")->Members()) cells += coordinate.value.ToText();
            cells += ":" + slot.Find("amountData")->Find("_filledAmount")->ToText() + " ";
        }
        return cells;
    }
    std::string Label() const { return ShownTexts(pile->Owner()).at(0); }
    int CountShown() const
    {
        return int(pile->Owner().GetComponentsInChildren<ResourceCargoObject>(SceneObject::Search::ActiveOnly).size());
    }
    void Listen(Event<>& event, const char* name)
    {
        event.Add(pile.Get(), [this, name] { heard += std::string(name) + " "; });
    }

    // Declared before the game and so destroyed after it. Listeners that write to it while the
    // game is torn down still find it alive.
    std::string heard;
    Game game;
    Ref<ResourcesCargo> pile;
};

TEST_F(StockpileTest, FillsColumnByColumnGivesFromTheTopAndIsTheSameAfterARestart)
{
    PlaceLoaded();
    EXPECT_EQ(pile->MaxResources(), (CargoCell{2, 2, 2}));
    pile->AddResources(&Wood(), 17);
    // The middle digit is the height: a column is filled to the top before the next begins, and 17
    // makes 5 + 5 + 5 + 2.
    EXPECT_EQ(Cells(), "000:5 010:5 001:5 011:2 ");
    EXPECT_EQ(Label(), "17/20");

    Taken taken;
    // More than there is: the call fails and takes nothing, as the following one still finds all
    // 17.
    EXPECT_FALSE(pile->TakeResource(Wood(), taken, 18));
    ASSERT_TRUE(pile->TakeResource(Wood(), taken, 5));
    ASSERT_EQ(taken.size(), 2u);
    // The 2 at 011 go first, then 3 from 010, the other object in the upper layer. The ones on the
    // floor are not touched.
    EXPECT_EQ(taken[0]->amountData.FilledAmount(), 2);
    EXPECT_EQ(taken[1]->amountData.FilledAmount(), 3);
    // The taken objects are the caller's to clear away. The callback copies the reference, because
    // the loop variable is gone by the time the object has shrunk.
    for (const auto& copy : taken) copy->HideScale(0.1f, [copy] { copy->Destroy(); });
    game.Run(0.5);
    EXPECT_EQ(Cells(), "000:5 010:2 001:5 ");
    EXPECT_EQ(CountShown(), 3);
    const std::string record = pile->Save();
    EXPECT_NE(record.find(R"({"resource":"Wood","pos":{"x":0,"y":1,"z":0},)"
                          R"("amountData":{"_allAmount":5,"_freeAmount":3,"_filledAmount":2}})"),
              record.npos);

    game.Restart();
    // The listener must be in place before the load, or it would miss the event it guards against.
    // Place runs before pile.Get() is evaluated, since C++17 settles the called expression ahead
    // of its arguments.
    Place().onResourceAddedAmount.Add(pile.Get(), [](int) { ADD_FAILURE() << "a quest would count it as delivered"; });
    WaitForLoad();
    EXPECT_EQ(pile->Save(), record);
    EXPECT_EQ(Label(), "12/20");
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(StockpileTest, AFullOneRefusesAndTellsWhenThereIsRoomAgain)
{
    PlaceLoaded();
    pile->SetMaxSpace(12);
    Listen(pile->onCargoFull, "full");
    Listen(pile->onCargoHasEmptySlot, "room");
    Listen(pile->onResourceRemove, "removed");
    // Split into objects of 5 and cut to the room of 12, not to the 17 asked for.
    EXPECT_EQ(pile->GetListCountFromAmount(17), (std::vector{5, 5, 2}));
    // AddResources puts in what fits, whereas AddResource below refuses a full pile.
    pile->AddResources(nullptr, 17);
    EXPECT_FALSE(pile->AddResource(Wood(), 3));
    EXPECT_EQ(Cells(), "000:5 010:5 001:2 ");
    EXPECT_EQ(Label(), "MAX");

    // With true the goods leave from the first cell on: 000 is emptied and 010 keeps 4, which
    // leaves 4 + 2 = 6.
    EXPECT_TRUE(pile->RemoveResource(Wood(), true, 6));
    EXPECT_EQ(heard, "full room removed removed removed ");
    EXPECT_EQ(Label(), "6/12");
    EXPECT_TRUE(pile->AddResource(Wood(), 5));
    // The gap at 000 is not refilled in this frame. The new 5 join the 2 at 001.
    EXPECT_EQ(Cells(), "010:4 001:7 ");
    // Unlike TakeResource, this reports failure and still removes the 11 units that were there.
    EXPECT_FALSE(pile->RemoveResource(Wood(), true, 12));
    EXPECT_EQ(pile->FillSlots(), 0);
}

TEST_F(StockpileTest, ItemsOfAMixedOneStayApartAndEachHasItsSlotInTheList)
{
    SceneObject& list = game.Add(R"({ "components": [
        { "UIResourcesCargo": { "_canvas": "@list", "_parentSlots": "@list", "_slotTemplate": "@slot", "_resourcesCargo": "@own" } },
        { "ResourcesCargoCounterUI": { "_resourcesCargo": "@own", "_counterLabel": "@counter", "_icon": "@image" } } ], "children": [
        { "id": "own", "name": "Pile", "template": "Stockpile", "position": [0, 50, 0], "set": { "ResourcesCargo": { "_save": false } } },
        { "id": "list", "name": "List", "components": [ { "Element": {} }, { "Canvas": {} } ] },
        { "id": "counter", "name": "Counter", "components": [ { "Text": {} }, { "Canvas": {} } ] }, { "id": "image", "components": [ { "Image": {} } ] },
        { "active": false, "children": [ { "id": "slot", "components": [ { "Text": {} },
            { "UIResourcesCargoSlot": { "_fillProgress": "@image", "_icon": "@image", "_countText": "@slot" } } ] } ] } ] })");
    ResourcesCargo& mixed = list.RequireChild("Pile").Require<ResourcesCargo>();
    const auto getListed = [&] { return ShownTexts(list.RequireChild("List")); };
    mixed.AddResource(Wood(), 3);
    mixed.AddResource(*Item("Stone"), 4);
    EXPECT_EQ(getListed(), (Texts{"3", "4"}));

    Taken taken;
    // The pile holds 7 units but only 3 wood, so the request is measured by item and the list
    // stays as it was.
    EXPECT_FALSE(mixed.TakeResource(Wood(), taken, 5));
    EXPECT_EQ(getListed(), (Texts{"3", "4"}));
    EXPECT_TRUE(mixed.TakeResource(Wood(), taken, 3));
    EXPECT_EQ(getListed(), Texts{"4"});
    EXPECT_EQ(ShownTexts(list.RequireChild("Counter")), Texts{"4/20"});
    mixed.RemoveAllResources();
    EXPECT_FALSE(list.RequireChild("List").IsActive());
}

TEST_F(StockpileTest, ALevelWithLargerObjectsLosesNothingNorDoesTheNextStart)
{
    const std::string planks = R"("_cargoResourceType": "Plank", "_config": "Sawmill Out")";
    PlaceLoaded(planks);
    pile->AddResources(nullptr, 10);
    // The level makes room for 20, so the 10 planks stay and 10 places are free.
    pile->Config()->LevelUp(pile.Get());
    EXPECT_EQ(pile->GetFillSlotsCount(true), 10);
    EXPECT_EQ(pile->GetFreeSlotsCount(), 10);
    // The pile's level is its own. The shared asset stays at 0, or other piles would be raised
    // with it.
    EXPECT_EQ(Assets::Require<ResourceCargoConfig>("Sawmill Out").Level(), 0);

    game.Restart();
    // Raised before the load, so the record meets a pile whose objects are larger than those it
    // was written with.
    Place(planks).Config()->LevelUp(pile.Get());
    WaitForLoad();
    EXPECT_EQ(pile->GetFillSlotsCount(true), 10);
    pile->Config()->LevelUp(pile.Get());
    EXPECT_TRUE(pile->Config()->IsMax());
    EXPECT_EQ(pile->MaxSlotsCount(), 20);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(StockpileTest, ARecordIsRestoredAsFarAsItFitsBesideWhatCameBeforeTheLoad)
{
    const auto slot = [](const std::string& item, int x, int filled) {
        // Only x is given, and the missing y and z are read as 0.
        return R"({"resource":")" + item + R"(","pos":{"x":)" + std::to_string(x) +
               R"(},"amountData":{"_filledAmount":)" + std::to_string(filled) + "}}";
    };
    // Four slots: an empty one, an unknown item, one outside the 2 by 2 by 2 grid and one with far
    // more than fits.
    SaveService::GetInstance()->SetSaveData("pile", R"({"slots":[)" + slot("Wood", 0, 0) + "," + slot("Amber", 1, 5) +
                                                        "," + slot("Wood", 7, 5) + "," + slot("Wood", 1, 99) + "]}");
    Place().AddResource(Wood(), 2);
    // A save between placing and loading must not replace the waiting record with the two units
    // added just now.
    SaveService::GetInstance()->Save(false);
    WaitForLoad();
    // The 2 from before the load stay, the 5 from outside the grid find a cell, and the 99 are cut
    // to what is left: 20 - 2 - 5 = 13.
    EXPECT_EQ(Cells(), "000:2 010:5 100:13 ");
    EXPECT_EQ(game.CountLogged("resourceCargoObject == null on Load, (7, 0, 0), 2 2 2"), 1);
}

TEST_F(StockpileTest, IsFilledAtItsStartOnlyOnceEvenIfItEndsWhenEmpty)
{
    const std::string well = R"("fullAtStart": true, "destoyIfBecameEmpty": true)";
    PlaceLoaded(well);
    pile->RemoveResources(nullptr, 3);
    game.Restart();
    PlaceLoaded(well);
    // 20 - 3 = 17 shows that the record wins over the filling at the start.
    EXPECT_EQ(pile->FillSlots(), 17);

    pile->RemoveResources(nullptr, 17);
    // The emptied pile is gone a frame later, and the reference then tests false.
    game.RunFrame();
    EXPECT_FALSE(pile);
    game.Restart();
    // Not PlaceLoaded, which would ask a pile that ends during the wait whether it has loaded.
    Place(well);
    game.Run(0.6);
    EXPECT_FALSE(pile) << "nor is it there again";
}

TEST_F(StockpileTest, AThrownObjectCountsAtOnceAndLandsOnTheOneBelow)
{
    PlaceLoaded();
    pile->AddResource(Wood(), 5);
    pile->RemoveResource(Wood(), true, 5); // so that the pool hands out the same one again in this frame
    pile->AddResource(Wood(), 5);
    ASSERT_TRUE(pile->AddResourceAndTween(Wood(), pile->Owner().GetPosition() + Vector3{4, 0, 0}, 0.5f, 4));
    // 5 + 4, though the thrown object is still in the air.
    EXPECT_EQ(pile->FillSlots(), 9);
    const SceneObject &below = pile->ResourcesObjects().At({0, 0, 0})->Owner(),
                      &thrown = pile->ResourcesObjects().At({0, 1, 0})->Owner();
    game.Run(0.15);
    EXPECT_GT(thrown.GetPosition().y, below.GetPosition().y + 1.2f);
    // Switching off must finish the flight: the object lies at its place, 0.3 above the lower one
    // and at full scale.
    pile->Owner().SetActive(false); // nothing is left hanging in the air by that
    game.Run(0.4);
    EXPECT_LT(Distance(thrown.GetPosition(), below.GetPosition() + Vector3{0, 0.3f, 0}), 0.001f);
    EXPECT_EQ(thrown.GetLocalScale(), Vector3::one);
    EXPECT_EQ(Cells(), "000:5 010:4 ");
}

TEST_F(StockpileTest, WhatIsTakenFromOneFliesIntoAHiddenOne)
{
    PlaceLoaded();
    ResourcesCargo& store = game.Add(R"({ "template": "Stockpile", "position": [0, 50, 0],
        "set": { "ResourcesCargo": { "_save": false, "_look": { "hideViews": true } } } })")
                                .Require<ResourcesCargo>();
    pile->AddResource(Wood(), 5);
    Taken taken;
    ASSERT_TRUE(pile->TakeResource(Wood(), taken, 3));
    ASSERT_TRUE(store.AddResourceAndTween(*taken[0], 3));
    // Visible while it flies, and hidden on arrival because the store shows no views.
    EXPECT_TRUE(taken[0]->Owner().IsActive());
    game.Run(0.6);
    EXPECT_FALSE(taken[0]->Owner().IsActive());
    EXPECT_EQ(store.GetFillSlotsCount(true), 3);

    // Destroying the object takes its units out of the store, so the store holds this very object
    // and not a copy. The pile keeps 5 - 3 = 2.
    taken[0]->Destroy();
    EXPECT_EQ(store.FillSlots(), 0);
    EXPECT_EQ(pile->FillSlots(), 2);
}

TEST_F(StockpileTest, WhatHasLainInOneIsLikeNewInTheNext)
{
    const auto look = [&](const std::string& settings) {
        PlaceLoaded(settings);
        pile->AddResource(*Item("Screw"), 5);
        const SceneObject& object = pile->ResourcesObjects().At({0, 0, 0})->Owner();
        const std::pair look{object.RequireInChildren<SphereCollider>().GetRadius(),
                             object.RequireInChildren<OutlineEffect>().IsEnabled()};
        // The old pile stays in the scene and the next is put on the same spot, so it is switched
        // off and its object is given back.
        pile->Owner().SetActive(false);
        pile->RemoveAllResources();
        return look;
    };
    const auto own = look("");
    SceneObject& chest = game.Add(R"({ "components": [ { "ChestDrop": { "_outlineEnable": false } } ] })");
    chest.Require<ChestDrop>().Drop(*Item("Screw"), 1, 0);
    game.Run(1);
    // Handing these pickups back passes on an object whose outline the chest had turned off. The
    // next pile must not inherit that.
    for (PickUpResource* pickup : Scenes::FindComponents<PickUpResource>())
        if (pickup->resourceType() == Item("Screw")) pickup->Destroy();
    EXPECT_EQ(look(""), own);
    EXPECT_EQ(look(R"("_look": { "hideOutline": true, "_modifyResourceRadius": true, "_triggerRadius": 7 })"),
              std::pair(7.0f, false));
    // The radius of 7 and the hidden outline must not stick to the object either.
    EXPECT_EQ(look(""), own);
}

TEST_F(StockpileTest, BeyondWhatItMayShowItsColumnsAbsorbInTurn)
{
    const struct {
        const char *axis, *cells;
        int units; ///< from which on it looks no bigger
        int objects;
    } cases[] = {{"Z", "000:21 001:7 100:8 101:9 ", 3, 4}, {"Y", "000:15 010:14 001:11 ", 15, 3}};
    for (const auto& [axis, cells, units, objects] : cases) {
        PlaceLoaded(R"("_addAxis": ")" + std::string(axis) + '"');
        pile->SetMaxSpace(100);
        pile->SetMaxVisualStack(units);
        // Exactly as many full objects as may be shown, so all that follows has to be absorbed.
        pile->AddResources(nullptr, objects * 5);
        // The throws go round the columns. For Z, 1 to 4 go to the four objects and 5 to the first
        // again. For Y, 1, 3 and 5 go to the top of the first column and 2 and 4 to the second.
        for (const int amount : {1, 2, 3, 4, 5}) pile->AddResourceAndTween(Wood(), {}, 0.5f, amount);
        pile->AddResource(Wood(), 10);
        // The last 10 go to 000, which for Z makes 5 + 1 + 5 + 10 = 21 and for Y 5 + 10 = 15.
        EXPECT_EQ(Cells(), cells);
        // Each thrown object is seen until it lands, and only then merges into the one that
        // absorbs it.
        EXPECT_EQ(CountShown(), objects + 5);
        game.Run(0.6);
        EXPECT_EQ(CountShown(), objects);
        EXPECT_EQ(pile->FillSlots(), objects * 5 + 25);

        pile->RemoveResource(Wood(), true, 30);
        pile->AddResources(nullptr, 25);
        EXPECT_EQ(CountShown(), objects) << "nor emptier after it was used";
        // Ended here so that the next case starts with a single pile.
        pile->Owner().DestroyNow();
    }
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(StockpileTest, ObjectsDropIntoGapsOnlyInView)
{
    PlaceLoaded();
    const Vector3 inView = pile->Owner().GetPosition();
    // Far out of view the gap at 000 stays open even after a second. Back in view, the 4 units
    // drop into it.
    pile->Owner().SetPosition(inView + Vector3{500, 0, 0});
    pile->AddResources(nullptr, 9);
    pile->RemoveResource(Wood(), true, 5);
    game.Run(1);
    EXPECT_EQ(Cells(), "010:4 ");

    pile->Owner().SetPosition(inView);
    game.Run(0.4);
    EXPECT_EQ(Cells(), "000:4 ");
    // Record and picture must agree: the object itself has arrived, not just its cell.
    EXPECT_LT(Distance(pile->ResourcesObjects().At({})->Owner().GetPosition(), pile->GetResourcePosition({})), 0.001f);
}

TEST_F(StockpileTest, ANewLevelAndTheNextStartLeaveNoGaps)
{
    const std::string keepsGaps = R"("moveResourcesByY": false)";
    PlaceLoaded(keepsGaps);
    pile->AddResources(nullptr, 10);
    pile->RemoveResource(Wood(), true, 5);
    game.Restart();
    PlaceLoaded(keepsGaps);
    // The gap lasts while the pile is in use, but the load closes it in spite of the setting.
    EXPECT_EQ(Cells(), "000:5 ");

    pile->AddResources(nullptr, 5);
    pile->RemoveResource(Wood(), true, 5);
    EXPECT_EQ(Cells(), "010:5 ");
    // A new level closes the gap too.
    pile->LevelUp();
    EXPECT_EQ(Cells(), "000:5 ");
}

TEST_F(StockpileTest, FillsAndDrainsItselfOverTime)
{
    PlaceLoaded();
    pile->GenerateResourcesPeriod(Wood(), 7, 1);
    ASSERT_TRUE(game.RunUntil([&] { return pile->FillSlots() > 0; }, 1.1));
    // The 7 units of a period come one object per frame: 5 first, then 2.
    EXPECT_EQ(pile->FillSlots(), 5);
    game.RunFrame();
    EXPECT_EQ(pile->FillSlots(), 7);

    const auto countEffects = [&] { return Scenes::FindComponents<VisualEffectPoolObject>().size(); };
    const std::size_t effects = countEffects();
    pile->RemoveLastResourceWithFX(3);
    // The 2 at 010 go first, then 1 of the 5 at 000, so two objects are touched and two effects
    // appear.
    EXPECT_EQ(Cells(), "000:4 ");
    EXPECT_EQ(countEffects(), effects + 2);

    pile->RemoveResourcePerTick(1);
    // Two ticks of one unit fit into 2.5 s, so 4 becomes 2. The 2 s after the stop must change
    // nothing.
    game.Run(2.5);
    pile->StopRemoveResourcesPerTick();
    game.Run(2);
    EXPECT_EQ(Label(), "2/20");
}

TEST_F(StockpileTest, ThePlayerPoursIntoOneAndCollectsFromItWithoutGainOrLoss)
{
    // Looks the player up at each call, because a restart replaces him, and returns the bag itself
    // rather than a copy.
    const auto getBag = []() -> auto& { return Player().Require<CharacterInventory>().Collection(); };
    getBag().Add(&Wood(), 23);
    PlaceLoaded();
    // 20 of the 23 fit, and the other 3 stay in the bag.
    game.Run(8);
    EXPECT_EQ(pile->FillSlots(), 20);
    EXPECT_EQ(getBag().GetAmount(&Wood()), 3);

    game.Restart(); // beside it, and until its load it looks empty
    PlaceLoaded();
    // Only the sum is checked, since it does not matter here how the units are divided.
    EXPECT_EQ(pile->FillSlots() + getBag().GetAmount(&Wood()), 23);

    const std::string toCollect = R"("playerCanAddResources": false, "collectableResources": true)";
    game.Restart();
    PlaceLoaded(toCollect);
    // Saves while an object is on its way to the player and belongs fully to neither side. After
    // the kill all 23 must be there, none twice.
    ASSERT_TRUE(game.RunUntil([&] { return pile->ResourcesObjects().At({})->IsClaimed(); }, 1));
    SaveService::GetInstance()->Save(false);
    game.KillAndRestart();
    PlaceLoaded(toCollect);
    game.Run(3);
    EXPECT_EQ(Label(), "0/20");
    EXPECT_EQ(getBag().GetAmount(&Wood()), 23);
}

TEST_F(StockpileTest, ItsLevelsComeFromTheTableWholeOrNotAtAll)
{
    EXPECT_EQ(game.CountLogged("resourceCargosJson succesfully imported"), 1);
    ResourceCargoConfig& config = Assets::Require<ResourceCargoConfig>("Sawmill In");
    const auto import = [&](std::vector<TableDataRow::ColumnKeyValue> columns) {
        config.Import(TableDataRow("Sawmill In", std::move(columns)));
    };
    // The valid quantity of 30 comes before the bad amount and must not be taken over: the levels
    // are still 20 and 40 below.
    EXPECT_THROW(import({{"Level 0 quantity", "30"}, {"Level 0 amount", "many"}}), std::invalid_argument);
    import({{"Max Visual Stack", "7"}});
    EXPECT_EQ(config.LevelsList(), (std::vector{20, 40}));
    EXPECT_EQ(config.Export().TryGetValue("Max Visual Stack", 0), 7);

    import({{"Level 0 quantity", "30"}, {"Level 0 amount", "3"}, {"Level 1 quantity", "60"}, {"Level 1 amount", "0"}});
    // A new row replaces the former one, so the visual limit of 7 is no longer exported.
    EXPECT_TRUE(config.Export().Columns().empty());
    Place().Config()->LevelUp(pile.Get());
    // Level 1 has an amount of 0 and is not reached: the pile keeps the 30 units and 3 per object
    // of level 0, and the next value is 30 as well.
    EXPECT_EQ(pile->MaxSlotsCount(), 30);
    EXPECT_EQ(pile->ResourceAmount(), 3);
    EXPECT_EQ(pile->Config()->GetNextCargoValue(), 30);
    // The message says in Russian that the next level, 2, was not found for this config.
    EXPECT_EQ(game.CountLogged("Не найден следующий 2 уровень для Sawmill In"), 1);
}
