/*
 * Plays expedition levels in a running game and checks which pieces they are built of, what stays
 * recorded after a restart or a ride home, and when the next level comes. The tests visit a place
 * by level number or event name, read the filled slots as a string of letters, and act for the
 * player by walking and buying or by direct calls on the obstacles. Later tests add small
 * generators, goals and objects from JSON to the running scene, with settings of their own. Some
 * also count the logged problems, so an unexpected message fails them.
 */
#include "engine/canvas/controls/DropDown.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/Templates.hpp"
#include "engine/navigation/Navigation.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/ground/Ground.hpp"
#include "engine/time/Time.hpp"
#include "expeditions/Traveller.hpp"
#include "expeditions/levels/ExpeditionSceneService.hpp"
#include "expeditions/levels/QuestParent.hpp"
#include "expeditions/levels/generator/LocationChunk.hpp"
#include "expeditions/levels/generator/LocationGenerator.hpp"
#include "expeditions/levels/goals/ExpeditionGoal.hpp"
#include "expeditions/levels/spawns/MainGoalSpawn.hpp"
#include "expeditions/travel/ExpeditionService.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "obstacles/barriers/BreakableLattice.hpp"
#include "obstacles/barriers/Door.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "obstacles/vines/VineGroup.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/nodes/ExtractableResourceSpawn.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "save/document/GlobalSaveConfig.hpp"
#include "save/user/UserData.hpp"
#include "spots/SmartActionObject.hpp"
#include "ui/UIManager.hpp"

namespace {
// The helpers look objects up by name or type at each call and keep none, so after a scene load
// the same call gives what the new scene holds. A reference taken before a load must not be used
// after it.
class ExpeditionLevels : public Traveller {
protected:
    static ExpeditionSceneService& Level() { return *DiNodeExternal::Get<ExpeditionSceneService>(); }
    static SceneObject& Slot(char letter) { return Scenes::RequireObject(std::string("Chunk ") + letter); }
    /// "FGJ"
    static std::string FilledSlots()
    {
        // The letters go upwards, so the result is sorted and can be compared with one literal. A
        // slot counts as filled as soon as it has a child.
        std::string filled;
        for (char letter = 'A'; letter <= 'P'; ++letter)
            if (!Slot(letter).GetChildren().empty()) filled += letter;
        return filled;
    }
    // Gives null both when the spawn has brought no chest and when the chest is felled already, so
    // it answers whether there is still something to take. The slot must be filled, since its
    // first child is taken as the piece.
    static ExtractableResource* ChestIn(char slot)
    {
        auto* const chest =
            Slot(slot).GetChildren()[0]->RequireChild("Chest Spawn").GetComponentInChildren<ExtractableResource>();
        return chest && !chest->IsFelled() ? chest : nullptr;
    }
    /// As he does with his tools and keys.
    void ClearTheWay()
    {
        // Works on the obstacles directly, without tools, price or walking. The three seconds at
        // the end give them time to go before the caller looks for ways or reads the task.
        for (SandPlaneGameplay* sand : Scenes::FindComponents<SandPlaneGameplay>()) sand->ForceClean();
        for (VineGroup* vines : Scenes::FindComponents<VineGroup>()) vines->Clear();
        for (ExtractableResource* node : Scenes::FindComponents<ExtractableResource>()) node->ExtractFully();
        for (Door* door : Scenes::FindComponents<Door>()) door->upgradePanel()->DebugBuy();
        game.Run(3);
    }
    static BreakableLattice& CageIn(char slot) { return Slot(slot).RequireInChildren<BreakableLattice>(); }
    void Leave()
    {
        // Ends the expedition from inside the level and starts the same scene again, so the next
        // level comes without a stop at home. RideHomeAndBack takes the way through the popup and
        // World_2 instead.
        Level().CompleteExpedition(false, false);
        SceneLoadUtility::RestartScene();
        Arrive();
    }
    /// As he does at the bike, whatever he has left undone.
    void RideHomeAndBack()
    {
        // The name must be taken before leaving, for afterwards World_2 is the active scene. A
        // failed ASSERT_TRUE returns from this helper only; the calling test goes on.
        const std::string scene = Scenes::GetActive();
        UIManager::GetModule<UIExpeditionPopup>()->InstantLeave();
        ASSERT_TRUE(Reaches("World_2"));
        game.Run(1);
        SceneLoadUtility::LoadScene(scene);
        Arrive();
    }
    static bool IsThere(const char* name) { return Scenes::FindObject(name) != nullptr; }

    /// A generator of its own, high above the level. `slots`: "x" for each that has a piece.
    LocationGenerator& AddGrid(std::string_view slots, const std::string& members = "")
    {
        // Two slots make a row, in keeping with _gridWidth, and a cell is 20 wide: slot 3 lies at
        // x = 3 % 2 * 20 = 20 and z = 3 / 2 * 20 = 20. A slot without an x gets an empty list of
        // pieces. members is set in front of other members of the same JSON object, so unless it
        // is empty it must end with a comma.
        std::string children;
        for (int i = 0; const char slot : slots) {
            children += std::string(i ? "," : "") + R"({ "name": "Slot", "position": [)" + std::to_string(i % 2 * 20) +
                        ", 50, " + std::to_string(i / 2 * 20) +
                        R"(], "components": [ { "LocationChunk": { "_levelChunks": [)" +
                        (slot == 'x' ? R"({ "SavedTemplateReference": { "_assetPath": "Piece" } })" : "") + "] } } ] }";
            ++i;
        }
        return game
            .Add(R"({ "components": [ { "LocationGenerator": { "_gridWidth": 2, )" + members +
                 R"("_borderTemplate": "Trough", "_borderCellTemplate": "Cactus" } } ], "children": [)" + children +
                 "] }")
            .Require<LocationGenerator>();
    }
    /// Takes away the copies of that template, and tells their cells and turns: "0,1:90 ".
    static std::string TakeBorders(const std::string& name)
    {
        std::string told;
        while (SceneObject* const copy = Engine::Get().ActiveScene().FindChild(name + "(Clone)")) {
            // Divided by the cell width, a place becomes a cell; the height of 50 is ignored. A
            // turn of -90 is told as (-90 + 360) % 360 = 270, so that equal turns read alike.
            const Vector3 cell = copy->GetPosition() / 20;
            told += std::to_string(std::lround(cell.x)) + "," + std::to_string(std::lround(cell.z)) + ":" +
                    std::to_string((std::lround(copy->GetRotation().ToEuler().y) + 360) % 360) + " ";
            // The copy must be gone before the next search by the same name, or the loop would
            // find it again without end.
            copy->DestroyNow();
        }
        return told;
    }
};
}

TEST_F(ExpeditionLevels, EachLayoutHasAWayFromTheBikeToAllThatItOffers)
{
    // finds counts the pickups that have a save key, panels the upgrade panels in the scene. A
    // level that begins with a digit is a numbered one; the others are names of events.
    const struct {
        const char *place, *level, *slots;
        int finds, panels;
    } layouts[] = {{"Loneranch", "0", "FGJ", 1, 1},      {"Loneranch", "1", "FGJK", 2, 2},
                   {"Loneranch", "Wagon", "FGJK", 1, 2}, {"Harrowton", "0", "FGJK", 1, 1},
                   {"Harrowton", "1", "EFIJ", 2, 3},     {"Harrowton", "2", "ABFJ", 1, 2},
                   {"Harrowton", "HT7", "FGJKN", 2, 3}};
    for (const auto& layout : layouts) {
        SCOPED_TRACE(std::string(layout.place) + " " + layout.level);
        Visit(layout.place, layout.level);
        // Levels count from 0, so MaxLevels is the first number past the end: with two levels, no
        // slot may have a piece for level 2.
        for (LocationChunk* slot : Scenes::FindComponents<LocationChunk>())
            EXPECT_FALSE(slot->HasSavedChunk(ExpeditionTo(layout.place).MaxLevels())) << "beyond _maxLevels";
        EXPECT_EQ(FilledSlots(), layout.slots);
        EXPECT_FALSE(newcomer.ReadTask().empty());
        EXPECT_EQ(MainGoalSpawn::FindActive().size(), 1u);
        EXPECT_EQ(Scenes::RequireObject("Roadside").GetChildren().size(), 1u);

        const auto finds = Scenes::FindComponents<PickUpResource>();
        const auto panels = Scenes::FindComponents<UpgradePanel>();
        // Pickups without a save key are left out of this count, but below a way must lead to them
        // too.
        EXPECT_EQ(std::ranges::count_if(finds, [](auto* find) { return !find->Owner().saveKey.empty(); }),
                  layout.finds);
        EXPECT_EQ(int(panels.size()), layout.panels);
        ClearTheWay();
        std::vector<const Component*> goals(finds.begin(), finds.end());
        goals.insert(goals.end(), panels.begin(), panels.end());
        for (const Component* goal : goals) {
            // A path can have corners and still stop short, so its last corner must lie within 1
            // of the goal as well. The ASSERT has to come first, because back() needs a corner.
            const NavigationPath way = Navigation::FindPath(Newcomer::Position(), goal->Owner().GetPosition());
            ASSERT_FALSE(way.corners.empty()) << goal->DebugName();
            EXPECT_LT(Distance(way.corners.back(), goal->Owner().GetPosition()), 1) << goal->DebugName();
        }
        EXPECT_EQ(game.CountProblems(), 0);
    }
    // Holds the table above against the content: a place with three levels needs three rows that
    // begin with a digit. Rows such as "HT7" and "Wagon" do not count here.
    for (ExpeditionData* place : Assets::FindAll<ExpeditionData>()) {
        if (!place->ExpeditionScene().IsSet()) continue; // coming soon
        const auto isOfThisPlace = [place](auto& layout) {
            return place->name == layout.place + std::string(" Expedition") && std::isdigit(layout.level[0]);
        };
        EXPECT_EQ(std::ranges::count_if(layouts, isOfThisPlace), place->MaxLevels())
            << "each layout of " << place->name << " needs a row above";
        EXPECT_EQ(std::ranges::count(DiNodeExternal::Get<ExpeditionService>()->Expeditions(), place), 1)
            << "the ExpeditionService does not list " << place->name;
    }
}

TEST_F(ExpeditionLevels, ANewLevelIsNew)
{
    Visit("Harrowton", "HT7");
    const auto isLampLit = [] { return Slot('G').GetChildren()[0]->RequireChild("Indoors/Lamp").IsActive(); };
    EXPECT_FALSE(isLampLit());
    // The emptied chest and the walk to the radio must leave their traces over the restart: a lit
    // lamp, no chest to take, the radio found, and the same number of chips, neither lost nor
    // given twice.
    ChestIn('G')->ExtractFully();
    newcomer.WalkTo(Scenes::RequireObject("Radio").GetPosition(), 1);
    game.Run(3);
    const int chips = Carried("Chips");
    EXPECT_GT(chips, 0);
    Restart();
    EXPECT_TRUE(isLampLit() && !ChestIn('G') && IsFound("Old Radio"));
    EXPECT_EQ(Carried("Chips"), chips);
    EXPECT_EQ(Town().CollectedResources().GetElementsCount(&Assets::Require<InventoryElement>("Chips")), chips);
    // The record of a quest at home, read from the save of World_2 while the level is loaded. It
    // is taken once here and compared at the end, to show that new levels leave it alone.
    const auto firstStepAtHome = [] {
        return SaveService::GlobalSave()->Save.GetSceneSave("World_2")->saveDatas["quest_come_home"];
    };
    const auto homeRecord = firstStepAtHome();
    EXPECT_TRUE(homeRecord);

    // After the event level come the layouts of levels 1 and 2 and then that of level 0. Each must
    // begin with no goal reached, nothing collected and no quest complete.
    for (const auto& [slots, obstacles] : {std::pair{"EFIJ", 2}, {"ABFJ", 0}, {"FGJK", 0}}) {
        Leave();
        EXPECT_EQ(FilledSlots(), slots);
        EXPECT_FALSE(Town().IsGoalComplete());
        EXPECT_EQ(Town().CollectedResources().GetTotalCount() + Town().QuestsCompleteCount(), 0);
        // obstacles is the number of quests before the goal. In EFIJ they are done by clearing the
        // way and opening the cage, so the count ends at 2 + 1 = 3; in the other two the goal is
        // the first quest and the count ends at 1.
        if (obstacles > 0) {
            ClearTheWay();
            CageIn('J').PushLattice();
            game.Run(10);
        }
        ASSERT_EQ(newcomer.ReadTask(), TaskOf(obstacles > 0 ? "Garage Drift" : "Tool Crate"));
        newcomer.FollowHint();
        EXPECT_EQ(newcomer.ReadTask(), TaskOf(obstacles > 0 ? "Bring Tools" : "Ride Home"));
        EXPECT_TRUE(Town().IsGoalComplete());
        EXPECT_EQ(Town().QuestsCompleteCount(), obstacles + 1);
    }
    Town().SetLevel(3);
    SceneLoadUtility::RestartScene();
    Arrive();
    // The lamp is dark and the chest full as on the first visit, so the level's own records are
    // gone. The radio does not come back: its mark in the prefs outlasts the change of level.
    EXPECT_TRUE(!isLampLit() && ChestIn('G') && !Scenes::FindObject("Radio"));
    EXPECT_EQ(SaveServicePrefs::GetInt("treasure_done_Old Radio"), 1);
    EXPECT_EQ(firstStepAtHome(), homeRecord);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(ExpeditionLevels, ANewLevelTakesNothingFromHomeThoughTheScenesShareTheirRecords)
{
    // The launch comes first so that the templates are there to be changed, and the change comes
    // before World_2 and the level are entered, whose save services should already work with it.
    game.Launch();
    for (const char* scene : {"Game Scene", "Level Scene"}) {
        auto& saves = Templates::Require(scene).RequireInChildren<SaveService>(SceneObject::Search::All);
        ContentReader().ReadMembers(saves.GetType(), &saves, Json::Parse(R"({ "_useSceneNameAsSaveKey": false })"));
    }
    ASSERT_TRUE(Reaches("World_2"));
    game.Run(0.1);
    SaveService::GetInstance()->SetSaveData("house", "built");
    Visit("Loneranch", "0");
    SaveService::GetInstance()->SetSaveData("note", "read");
    // Between writing "house" and this loop lies the visit to a new level, which must have spared
    // it. Loading the scene of the same level again must also keep "note".
    for (const auto& [scene, record] : {std::pair{"World_2", "house"}, {"Expedition Farm", "note"}}) {
        SceneLoadUtility::LoadScene(scene);
        ASSERT_TRUE(Reaches(scene));
        game.Run(0.1);
        EXPECT_TRUE(SaveService::GetInstance()->HasSceneKey(record)) << record;
    }
    Visit("Loneranch", "1");
    // Another level of the same place does drop what the former one recorded.
    EXPECT_FALSE(SaveService::GetInstance()->HasSceneKey("note"));
}

TEST_F(ExpeditionLevels, WhatHeHasTakenCountsAtHomeThoughTheLevelAsksForMore)
{
    for (const auto& [place, level, find, treasure] :
         {std::array{"Loneranch", "0", "Seed Box(Clone)", "Seed Box"},
          {"Harrowton", "1", "Buried Tool Crate(Clone)", "Smiths Tools"}}) {
        Visit(place, level);
        const std::string task = newcomer.ReadTask();
        auto& goal = Scenes::RequireObject(find).RequireInChildren<PickUpResource>();
        // The goal flies straight into his inventory, past the steps that the level asks for
        // first. The task must therefore stay as it was, while the treasure counts as found.
        goal.TweenTo(*PlayerRoot::FindPart<CharacterInventory>(), *PlayerRoot::Find());
        game.Run(1);
        EXPECT_EQ(newcomer.ReadTask(), task);
        EXPECT_TRUE(IsFound(treasure));
    }
}

TEST_F(ExpeditionLevels, TheDogSitsInTheCageUntilItRidesHomeInTheSidecar)
{
    Visit("Harrowton", "1");
    EXPECT_TRUE(Scenes::FindObject("Captive Dog") && !CageIn('J').IsDone());
    float nearest = INFINITY; // to the player, as it runs past him
    // Sets the player 5 in front of the seat and watches for five full seconds, without stopping
    // at the first success, so that nearest takes in the dog's whole run. The answer is where the
    // dog is at the end: shown, and within 0.5 of the seat.
    const auto comesAlong = [&] {
        const SceneObject& seat = Scenes::RequireObject("Passenger Seat");
        const SceneObject& dog = seat.RequireChild("Dog/Romp/Dog");
        PlayerRoot::Find()->SetPosition(seat.GetPosition() + Vector3::forward * 5);
        for (const double end = Time::Now() + 5; Time::Now() < end; game.RunFrame())
            if (dog.IsActiveInHierarchy())
                nearest = std::min(nearest, Distance(dog.GetPosition(), Newcomer::Position()));
        return dog.IsActiveInHierarchy() && Distance(dog.GetPosition(), seat.GetPosition()) < 0.5f;
    };
    EXPECT_FALSE(comesAlong());
    const SceneObject& cage = CageIn('J').Owner();
    const auto isOut = [&] {
        return Distance(Scenes::RequireObject("Romping Dog").RequireChild("Romp").GetPosition(), cage.GetPosition()) >
               1.4f;
    };
    PlayerRoot::Find()->SetPosition(cage.GetPosition() - Vector3::forward * 3);
    CageIn('J').PushLattice();
    game.RunFrame();
    ASSERT_TRUE(game.RunUntil(isOut, 5));
    // Read in the very frame in which the dog is first more than 1.4 from the cage, so the bars
    // must have fallen before it came out.
    EXPECT_LT(cage.RequireChild("Bars").GetPosition().y, 0.2f) << "it waits until they lie on the ground";
    game.Run(6);
    EXPECT_TRUE(comesAlong());
    // It ran round the player and not through him. The value is no longer infinite here, since
    // comesAlong has just seen the dog.
    EXPECT_GT(nearest, 0.5f);
    Restart();
    EXPECT_TRUE(comesAlong());
    SceneLoadUtility::LoadScene("World_2");
    ASSERT_TRUE(Reaches("World_2"));
    game.Run(1);
    EXPECT_TRUE(Place("His Dog").IsActiveInHierarchy()) << "though the smith still lacks his tools";

    OpenLevel(game, "Harrowton", "1");
    // The cage counts as shown when the point of the floor in the middle of the picture lies
    // within 3 of it.
    const auto isCageShown = [] {
        return Distance(CameraExtensions::GetCameraCenterFloorPoint(*Camera::Main(), 0),
                        CageIn('J').Owner().GetPosition()) < 3;
    };
    // Since this is expected never to happen, the full 12 s pass here.
    EXPECT_FALSE(game.RunUntil(isCageShown, 12)) << "it is empty";
    EXPECT_TRUE(CageIn('J').IsDone());
    EXPECT_FALSE(Scenes::FindObject("Captive Dog") || Scenes::FindObject("Freed Dog"));
    for (VineGroup* vines : Scenes::FindComponents<VineGroup>()) vines->Clear();
    game.Run(8);
    // The cage was opened on the earlier visit, so with the vines gone the task goes on to the
    // drift without asking for it again.
    EXPECT_EQ(newcomer.ReadTask(), TaskOf("Garage Drift"));
}

TEST_F(ExpeditionLevels, TheGarageStaysUntilHisDogIsFreeWhateverElseHeHasTaken)
{
    Visit("Harrowton", "1");
    // Nothing has been done yet, so the ride must lead back to the same level.
    RideHomeAndBack();
    EXPECT_TRUE(IsThere("Captive Dog"));
    auto& crate = Scenes::RequireObject("Buried Tool Crate(Clone)").RequireInChildren<PickUpResource>();
    crate.TweenTo(*PlayerRoot::FindPart<CharacterInventory>(), *PlayerRoot::Find());
    game.Run(1);
    // Now he has the crate, the goal of this level, but the dog is still locked in, and that alone
    // must hold the level.
    RideHomeAndBack();
    EXPECT_TRUE(IsThere("Captive Dog")) << "he had no screws for its cage";

    CageIn('J').PushLattice();
    // One frame is enough: the opened cage counts at once, before the dog has had time to reach
    // the sidecar.
    game.RunFrame();
    const char* const nextLevel = "ABFJ";
    RideHomeAndBack();
    EXPECT_EQ(FilledSlots(), nextLevel);
    // 5 lies past the last numbered layout, 2, and brings the garage once more. As the dog is free
    // already, nothing holds this level and one ride leads on from it.
    Visit("Harrowton", "5");
    EXPECT_EQ(FilledSlots(), "EFIJ") << "the garage, without a dog";
    RideHomeAndBack();
    EXPECT_EQ(FilledSlots(), nextLevel);
}

TEST_F(ExpeditionLevels, TheTradersLevelStaysUntilTheHensAreOut)
{
    Visit("Loneranch", "Wagon");
    RideHomeAndBack();
    EXPECT_TRUE(IsThere("Trader In Need"));
    // This also buys the door of the shed, which lets the hens out, so the next ride must bring a
    // level without the wagon.
    ClearTheWay();
    RideHomeAndBack();
    EXPECT_FALSE(IsThere("Stuck Wagon(Clone)"));
}

TEST_F(ExpeditionLevels, TheHensRunAroundWhoStandsBeforeTheirShed)
{
    Visit("Loneranch", "Wagon");
    game.isUneven = true;
    UpgradePanel& panel = PanelOf(Scenes::RequireObject("Locked Shed"));
    const Vector3 place = panel.Owner().GetPosition() + Vector3{-0.5f, 0, 0}; // in the way of two of them
    PlayerRoot::Find()->SetPosition(place);
    panel.DebugBuy();
    const SceneObject& hens = Scenes::RequireObject("Stuck Wagon(Clone)").RequireChild("Hens");
    ASSERT_TRUE(game.RunUntil([&] { return hens.IsActive(); }, 5));
    float nearest = INFINITY;
    // The condition never holds, so the game runs for the full 4 s; it serves to measure in each
    // frame how near a hen comes to him.
    game.RunUntil(
        [&] {
            for (const auto& hen : hens.GetChildren())
                nearest = std::min(nearest, Distance(hen->RequireChild("Burst/Hen/Stroll/Hen").GetPosition(), place));
            return false;
        },
        4);
    EXPECT_GT(nearest, 0.6f);
    // He has not been pushed aside either, so the distance above comes from the hens alone.
    EXPECT_LT(Distance(Newcomer::Position(), place), 0.01f);
    for (const auto& hen : hens.GetChildren()) {
        // The inner Hen is what steps aside, while Stroll above it keeps to the path. At the end
        // the two must be close together again, or the hen would walk beside its way for good.
        const SceneObject& end = hen->RequireChild("Burst/Hen/Stroll");
        EXPECT_LT(Distance(end.RequireChild("Hen").GetPosition(), end.GetPosition()), 0.8f) << "it goes on its way";
    }
}

TEST_F(ExpeditionLevels, TwoGrovesKeepTheirRecordsApart)
{
    Visit("Harrowton", "2");
    // He pays for, opens and empties the grove in A and leaves B untouched. Both hold a cage and a
    // chest, so shared records would show B as done after the restart.
    GivePriceOf(CageIn('A').Owner());
    newcomer.Buy(PanelOf(CageIn('A').Owner()));
    newcomer.Use(CageIn('A').Owner().RequireInChildren<SmartActionObject>());
    ChestIn('A')->ExtractFully();
    game.Run(4);
    const int gas = Carried("Gas Can"), plates = Carried("Metal Plate");
    EXPECT_TRUE(gas > 0 && plates > 0);
    Restart();
    EXPECT_TRUE(CageIn('A').IsDone() && !ChestIn('A'));
    EXPECT_TRUE(!CageIn('B').IsDone() && ChestIn('B'));
    // The name of the slot stands before the key from the piece, which gives "Chunk A-cage" and
    // "Chunk B-cage" from one and the same cage.
    EXPECT_NE(Record("Chunk A-cage"), Record("Chunk B-cage"));
    EXPECT_NE(Record("Chunk A-chest_1-chest"), Record("Chunk B-chest_1-chest"));
    // The loot is counted again after the restart: the emptied chest must not pay a second time.
    EXPECT_EQ(Carried("Gas Can"), gas);
    EXPECT_EQ(Carried("Metal Plate"), plates);
}

TEST_F(ExpeditionLevels, TheKeyOfTheGroveOpensTheShedInTheDunes)
{
    Visit("Loneranch", "1");
    // Kept as a plain position, since it is used for the camera and for the walk after other
    // things have happened in the scene.
    const Vector3 key = Scenes::RequireObject("Key Spawn").GetPosition();
    PlayerRoot::Find()->SetPosition(PanelOf(Scenes::RequireObject("Locked Shed")).Owner().GetPosition());
    game.Run(2);
    Tap("Price Slot(Clone)");
    game.Run(1.5);
    // A tap on the price he cannot pay takes the camera to the key. The point is measured on a
    // floor at the key's own height, so that the slant of the view does not shift it.
    EXPECT_LT(Distance(CameraExtensions::GetCameraCenterFloorPoint(*Camera::Main(), key.y), key), 6);
    game.Run(3);
    newcomer.WalkTo(key, 1);
    game.Run(2);
    Restart();
    EXPECT_EQ(Carried("Key"), 1);
    const SceneObject& shed = Scenes::RequireObject("Locked Shed");
    newcomer.Buy(PanelOf(shed));
    game.Run(3);
    const Vector3 chest = shed.RequireChild("Gold Chest Node").GetPosition();
    newcomer.WalkTo(chest, 1.4f);
    // The chest stands in the shed, so coming this near shows that the door no longer bars the
    // way. The limit leaves 0.2 more than the walk was asked for.
    EXPECT_LT(Distance(Newcomer::Position(), chest), 1.6f);
    EXPECT_EQ(Carried("Key"), 0);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(ExpeditionLevels, AnEventThatNoLayoutCarriesGivesAnOrdinaryLevel)
{
    for (const char* place : {"Loneranch", "Harrowton"}) {
        // Without this the second place would also count the message of the first.
        game.log.clear();
        Visit(place, "Tutor 9");
        EXPECT_EQ(game.CountLogged("Генерация с заданным ключем не найдена Tutor 9"), 1);
        EXPECT_EQ(game.CountProblems(), 1);
        EXPECT_TRUE(FilledSlots().starts_with("FGJ"));
        // The unknown name is cleared and the numbered level is built instead; "FGJ" begins the
        // layout of level 0 in both places. The message is the one problem that may be logged.
        EXPECT_EQ(ExpeditionTo(place).EventName(), "");
        EXPECT_FALSE(newcomer.ReadTask().empty());
    }
}

TEST_F(ExpeditionLevels, WallsAndLandCloseTheOpenSides)
{
    // walls are the copies of the border template, cells those of the border cell template, as
    // TakeBorders tells them. In the first grid one piece lies in cell 0,0: its walls stand in the
    // cells next to it, with 0 towards +z, 270 towards -x and 90 towards +x. A cell between two
    // pieces can hold two walls, as 1,1:0 and 1,1:90 in the second.
    const struct {
        const char *slots, *members, *walls, *cells;
    } grids[] = {{"x...", "", "0,1:0 -1,0:270 1,0:90 ", "0,1:0 1,1:270 -1,1:90 "},
                 {".xx.", "", "1,1:0 0,0:270 0,2:0 0,0:180 1,1:90 ", "1,1:270 0,2:270 2,1:270 1,2:270 -1,2:270 "},
                 {"xx..",
                  R"("_ignoreBordersCoords": [ {} ], "_generateCorners": false, "_rotateBordersFromLevel": false,)",
                  "1,1:0 2,0:90 ", "1,1:0 "}};
    for (const auto& grid : grids) {
        AddGrid(grid.slots, grid.members).Generate(0);
        EXPECT_EQ(TakeBorders("Trough"), grid.walls) << grid.slots;
        EXPECT_EQ(TakeBorders("Cactus"), grid.cells) << grid.slots;
    }
    // Each slot lists a piece for level 0 only, so level 7 has none, and without pieces there is
    // no side to close.
    AddGrid("xxxx").Generate(7);
    EXPECT_EQ(TakeBorders("Trough"), "") << "a layout beyond the lists is empty";
}

TEST_F(ExpeditionLevels, TheLandBehindAWallPaintsTheGroundWhereItLies)
{
    OpenLevel(game, "Loneranch", "0");
    const Ground& ground = Scenes::Require<Ground>();
    // The cover is asked for in the ground's own coordinates, so its position is taken off first;
    // the height plays no part.
    const auto dampAt = [&](Vector3 place) {
        place -= ground.Owner().GetPosition();
        return ground.GetCover(GroundCover::Damp, {place.x, place.z});
    };
    // The same spot is tried in slot N, which holds no piece in this layout, and near the origin
    // of the world. Damp in the first and not in the second shows that the paint follows the place
    // of the land.
    const Vector3 furrow{8.5f, 0, -6.5f};
    EXPECT_GT(dampAt(Slot('N').GetPosition() + furrow), 0.9f);
    EXPECT_LT(dampAt(furrow), 0.3f);
}

TEST_F(ExpeditionLevels, ALayoutSaysWhatItsPiecesHold)
{
    // The grid stands 200 away, so its pieces do not mix with those of the loaded level. Each slot
    // tries other settings: One the sand level and the missing recipe, Two a chest for a spawn
    // that the piece lacks, Three a goal piece with a chosen figure.
    Visit("Loneranch", "0");
    const SceneObject& grid = game.Add(R"({ "id": "grid", "position": [0, 0, 200], "components": [
        { "LocationGenerator": { "_exludeUniqueSaveKeysLevels": [0], "_layerGenerator": "@grid" } },
        { "ExpeditionGenerateLayer": { "_layersData": [ { "LayerTemplateReference": { "_assetPath": "Windmill" } } ] } } ], "children": [
        { "name": "One", "components": [ { "LocationChunk": { "_levelChunks": [
            { "SavedTemplateReference": { "_assetPath": "Dunes Piece" }, "SandLevel": 2, "DisableRecipe": true } ] } } ] },
        { "name": "Two", "components": [ { "LocationChunk": { "_levelChunks": [
            { "SavedTemplateReference": { "_assetPath": "House Piece" }, "EventName": "HT7",
              "ChestsSpawnInfo": [ { "SpawnID": 1, "Template": "Spawned Blue Chest" } ] } ] } } ] },
        { "name": "Stand", "components": [ { "LocationChunk": { "_levelChunks": [
            { "SavedTemplateReference": { "_assetPath": "Super Pickaxe Stand" } } ] } } ] },
        { "name": "Three", "components": [ { "LocationChunk": { "_levelChunks": [
            { "SavedTemplateReference": { "_assetPath": "Cage Piece" }, "MainGoalChunk": true, "SelectNpc": 5 } ] } } ] } ] })");
    const SceneObject& dunes = Templates::Require("Dunes Piece");
    // Switched off in the template before the copies are made, so that the true read below can
    // come only from "SandLevel": 2 in the layout.
    dunes.RequireInChildren<SandPlaneGameplay>(SceneObject::Search::All).UseRequiredLevel = false;
    grid.Require<LocationGenerator>().Generate(0);
    game.Run(0.5);
    // The records are read from the save below, so it must be written first.
    User::GetData().SaveData();
    const auto isOn = [&](const std::string& path) { return grid.RequireChild(path).IsActiveInHierarchy(); };
    const auto& sand = grid.RequireInChildren<SandPlaneGameplay>();
    EXPECT_TRUE(sand.UseRequiredLevel && sand.ToolRequiredLevel == 2);
    EXPECT_FALSE(isOn("One/Dunes Piece(Clone)/Blueprint Spawn") ||
                 isOn("One/Dunes Piece(Clone)/Door Spawn/Locked Shed"));
    EXPECT_FALSE(isOn("Stand/Super Pickaxe Stand(Clone)"));
    EXPECT_TRUE(isOn("Two/House Piece(Clone)/Radio") && isOn("Windmill"));
    EXPECT_TRUE(grid.RequireChild("Two/House Piece(Clone)/Chest Spawn").GetChildren().empty());
    EXPECT_TRUE(isOn("Three/Cage Piece(Clone)/Goal Spawn") && !isOn("Three/Cage Piece(Clone)/Goal Spawn/Finn"));
    // Level 0 is in _exludeUniqueSaveKeysLevels, so the key is "radio" and not "Two-radio". The
    // price is that a plain key can meet its twin in the loaded level, as ride_home does below.
    EXPECT_NE(Record("radio"), "") << "this layout keeps the plain keys";
    EXPECT_EQ(game.CountLogged("It has no ChestSpawn 1"), 1);
    EXPECT_EQ(game.CountLogged("Another object has the save key ride_home"), 1) << "in the level beside it";
    // The two messages above and no others.
    EXPECT_EQ(game.CountProblems(), 2);
}

TEST_F(ExpeditionLevels, ATreeThatAChestBringsHasARecordInEachSlot)
{
    Visit("Loneranch", "0");
    // The spawn named "chest" lies under an inactive object, so it does nothing itself and serves
    // both slots as the template for their copies. These share the key "tree", and this generator
    // excludes no level from unique keys, so the slot's name is put in front.
    const SceneObject& grid =
        game.Add(R"({ "position": [0, 0, 200], "components": [ { "LocationGenerator": {} } ], "children": [
        { "active": false, "children": [ { "id": "chest", "components": [ { "ExtractableResourceSpawn": { "_template": "Tree", "_customSaveKey": "tree" } } ] } ] },
        { "name": "One", "components": [ { "LocationChunk": { "_levelChunks": [ { "SavedTemplateReference": { "_assetPath": "House Piece" },
            "ChestsSpawnInfo": [ { "Template": "@chest" } ] } ] } } ] },
        { "name": "Two", "components": [ { "LocationChunk": { "_levelChunks": [ { "SavedTemplateReference": { "_assetPath": "House Piece" },
            "ChestsSpawnInfo": [ { "Template": "@chest" } ] } ] } } ] } ] })");
    grid.Require<LocationGenerator>().Generate(0);
    game.Run(0.5);
    // Only the tree in One is felled, so the two records must differ in content.
    grid.RequireChild("One").RequireInChildren<ExtractableResourceSpawn>().ExtractResourceFully();
    User::GetData().SaveData();
    EXPECT_NE(Record("One-tree"), Record("Two-tree"));
}

TEST_F(ExpeditionLevels, TheOtherKindsOfGoalBringTheirQuests)
{
    game.Run(3); // the first step is on the panel, and so in the save
    const std::string taskAtHome = newcomer.ReadTask();
    Visit("Loneranch", "0");
    Scenes::Require<ValidatorsSequence>().Owner().DestroyNow();
    // GenerateGoal(n) below takes entry n of _goalData: 0 loads the main quest from home, 1 makes
    // quests and actions from the config "Old Well", 2 looks for a spawn of the kind "NPC", 3
    // gathers the groups of level name "A". Paths such as "@stage/Made" lead to children of this
    // same object.
    const SceneObject& stage = game.Add(
        R"({ "id": "stage", "components": [ { "TemplateSaveKeysContainer": {} }, { "ExpeditionGoal": { "_goalData": [
        { "Reward": { "LoadMainQuestInfo": { "_questParent": "@stage" } } },
        { "Reward": { "GenerateQuestsFromConfig": { "_questParent": "@stage/Made", "_questConfig": "Old Well", "_actionParent": "@stage/Actions", "_actionConfig": "Old Well" } } },
        { "Reward": { "DynamicQuest": { "GoalTemplate": "Tool Crate", "_goalSpawnFilterType": ["NPC"] } } },
        { "Reward": { "SearchQuestsInChunks": { "_levelName": "A", "_questParent": "@stage/Line" } } } ],
        "_globalGoal": { "Reward": { "CustomQuestSequence": {} } } } } ], "children": [
        { "name": "Made", "saveKey": "made", "components": [ { "ConditionsGenerator": {} } ] },
        { "name": "Actions", "saveKey": "actions", "components": [ { "ConditionsGenerator": {} }, { "ExpeditionActionsParent": {} } ] },
        { "name": "Line", "active": false, "components": [ { "QuestParent": {} } ], "children": [ { "name": "Misc", "active": false, "components": [ { "ConditionValidator": {} } ] } ] },
        { "name": "3", "components": [ { "QuestGroup": { "_groupId": 3, "_levelName": "A" } } ], "children": [ { "active": false, "components": [ { "ConditionValidator": {} } ] } ] },
        { "name": "1", "components": [ { "QuestGroup": { "_groupId": 1, "_levelName": "A" } } ] },
        { "name": "2", "components": [ { "QuestGroup": { "_groupId": 2, "_levelName": "B" } } ] },
        { "name": "Mine", "components": [ { "ActionsGroup": { "_levelName": "A" } } ] },
        { "name": "Other", "components": [ { "ActionsGroup": { "_levelName": "B" } } ] } ] })");
    ExpeditionGoal& goal = stage.Require<ExpeditionGoal>();

    goal.GenerateGoal(0);
    EXPECT_EQ(newcomer.ReadTask(), taskAtHome);

    goal.GenerateGoal(1);
    game.Run(2.1);
    EXPECT_EQ(stage.RequireChild("Made").Require<QuestParent>().CountQuests(), 2);
    // The steps are completed by hand, since only their number matters here: both must count for
    // the expedition.
    for (const auto& step : ConditionValidator::FindAllBelow(stage.RequireChild("Made"))) step->ValidationComplete();
    EXPECT_EQ(Ranch().QuestsCompleteCount(), 2);
    EXPECT_TRUE(stage.FindChild("Actions/Drink"));

    goal.GenerateGoal(2);
    // The level has no spawn that passes the filter, so this goal ends with a message and brings
    // no quest.
    EXPECT_EQ(game.CountLogged("Подходящий спавн поинт для основной цели не найден."), 1);

    goal.GenerateGoal(3);
    game.Run(0.3);
    EXPECT_EQ(stage.RequireChild("Line/1").GetSiblingIndex() + 1, stage.RequireChild("Line/3").GetSiblingIndex());
    EXPECT_EQ(stage.RequireChild("Line").Require<QuestParent>().CountQuests(), 1);
    // What bears the level name "B" is not taken along: group 2 stays where it was, and its
    // actions are switched off, while those of "A" move under Actions.
    EXPECT_TRUE(stage.FindChild("2") && stage.FindChild("Actions/Mine") && !stage.RequireChild("Other").IsActive());
    Scenes::RequireObject("Levels").SetActive(false); // it has a goal of its own
    UIManager::GetModule<UIExpeditionPopup>()->InstantLeave();
    EXPECT_EQ(Ranch().Level(), 0) << "this layout is done only when its goal is reached";
}

TEST_F(ExpeditionLevels, ATemplateCanBeALevelAndAnObjectCanBelongToOnePlace)
{
    Visit("Loneranch", "0");
    ExpeditionSceneService::TemplateLocation location;
    // Filled by the reader as content would be, since no level is opened here that has such a
    // location. Init then puts the copy under the scene service.
    ContentReader().ReadMembers(TypeInfo::Of(typeid(location)), &location,
                                Json::Parse(R"({ "LocationTemplate": "Barn" })"));
    location.Init(0);
    EXPECT_TRUE(Level().Owner().FindChild("Barn(Clone)"));
    EXPECT_THROW(location.Disable(), std::logic_error);

    const auto hiddenIn = [&](const std::string& place) -> SceneObject& {
        return game.Add(
            R"({ "components": [ { "SetEnableObjectInSelectExpedition": { "_typeEnable": "Disable", "_expeditionData": ")" +
            place + R"( Expedition" } } ] })");
    };
    // He is in Loneranch, so of the two only the object that names this place is hidden.
    const SceneObject &here = hiddenIn("Loneranch"), &elsewhere = hiddenIn("Harrowton");
    game.Run(0.1);
    EXPECT_TRUE(!here.IsActive() && elsewhere.IsActive());

    // members follows the last member of the JSON object directly, so unless it is empty it must
    // begin with a comma.
    const auto ofEvent = [&](const std::string& members) -> SceneObject& {
        return game.Add(R"({ "components": [ { "DisableObjectInExpedition": {
            "_expeditionData": "Loneranch Expedition", "_expeditionNames": ["Feast"])" +
                        members + " } } ] }");
    };
    // By default the object is there only during the named event, so it is off now. With
    // _disableOnLevel the rule is turned round: it would go off during the feast and stays on
    // without it.
    const SceneObject &only = ofEvent(""), &never = ofEvent(R"(, "_disableOnLevel": true)");
    game.Run(0.1);
    EXPECT_TRUE(!only.IsActive() && never.IsActive()) << "there is no feast";
}

TEST_F(ExpeditionLevels, ADeveloperJumpsToAnyLevel)
{
    // The options count from 0, numbered levels first and events after them: 2 is "Level 3", which
    // has the slots of level 2, and 3 is "HT7".
    for (const auto& [option, slots] : {std::pair{2, "ABFJ"}, {3, "FGJKN"}}) {
        // The row is made anew for each option, because the jump loads a scene. One object is
        // caption, label and list at once, which "@row" makes possible, and its button calls Go on
        // the slot.
        const SceneObject& row =
            game.Add(R"({ "id": "row", "components": [ { "Text": {} }, { "DropDown": { "_caption": "@row" } },
            { "ExpeditionDebugSlot": { "_expedition": "Harrowton Expedition", "_label": "@row", "_dropdown": "@row" } } ],
            "children": [ { "name": "GO", "components": [ { "Element": {} }, { "Button": { "onClick": [ { "target": "@row:ExpeditionDebugSlot", "call": "Go" } ] } } ] } ] })");
        game.Run(0.1);
        EXPECT_EQ(row.Require<DropDown>().GetOptions(),
                  (std::vector<std::string>{"Level 1", "Level 2", "Level 3", "HT7"}));
        row.Require<DropDown>().SetValue(option);
        row.RequireChild("GO").Require<Button>().onClick();
        Arrive();
        EXPECT_EQ(FilledSlots(), slots);
    }
}
