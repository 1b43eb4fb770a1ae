/*
 * Checks which source the player is shown when he asks for an item, judged by where the camera
 * flies. A scene is put together from JSON fragments through Build, then Show asks
 * Player_FindResources for an item and measures how far the camera moves along x. The distance
 * east stands both in an object's name and in its position, so a result of -12 points at the
 * object built at -12. Later questions in a test depend on what earlier lines felled, filled or
 * switched off, so their order matters.
 */
#include "camera/CameraHandler.hpp"
#include "engine/render/Visual.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "player/Clearing.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "resources/nodes/ExtractableResourceSpawn.hpp"
#include "resources/nodes/ResourceFinder.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "support/Item.hpp"

/// Sends for planks and for a farmer.
class SearchTestHandler final : public Component, public ICustomSMH {
public:
    DESCRIBED(SearchTestHandler);
    int actions = 0;

    bool isEnable() const override { return true; }
    SceneObject& go() const override { return Owner(); }
    const std::vector<CustomSMHService::SMHType>& type() const override { return _types; }
    std::vector<Ref<InventoryElement>> items() const override { return _items; }
    // The camera flies to this object, so an answer from the handler shows up as its own x.
    Ref<SceneObject> focusTarget() const override { return &Owner(); }
    // Counts the answers that the search took from this handler; the last test reads it at its
    // end.
    void OnAction(CustomSMHService::SMHType, InventoryElement*) override { ++actions; }

protected:
    // Joins the list of handlers as soon as the scene wakes it.
    void OnWake() override { AllSmh().push_back(this); }

private:
    // A question for this role finds the handler whatever the item is; a question without a role
    // has to match one of the items below.
    std::vector<CustomSMHService::SMHType> _types{CustomSMHService::SMHType::Farmer};
    std::vector<Ref<InventoryElement>> _items{Item("Plank")};
};
DESCRIBE(SearchTestHandler) {}

class ResourceSearchTest : public Clearing {
protected:
    /// An object so many metres east of him, named "Rock (6)".
    static std::string At(int x, const std::string& members, const std::string& kind = "Thing")
    {
        // The fragment ends in a comma so that several can be strung together. At(6, m, "Rock")
        // gives { "name": "Rock (6)", "position": [6, 0, 0], m },
        return R"({ "name": ")" + kind + " (" + std::to_string(x) + ")\", \"position\": [" + std::to_string(x) +
               ", 0, 0], " + members + " },";
    }
    static std::string Node(int x, const std::string& original)
    {
        return At(x, R"("template": ")" + original + "\"", original);
    }
    static std::string Spawn(int x, const std::string& original)
    {
        // No kind is passed, so Spawn(8, "Rubble") is looked up as "Thing (8)", not by its
        // template.
        return At(x, R"("components": [ { "ExtractableResourceSpawn": { "_loadDistance": 1, "_template": ")" +
                         original + "\" } } ]");
    }
    void Build(const std::string& objects)
    {
        // The empty object takes the place after the last fragment's comma, which would otherwise
        // leave the list invalid.
        Enter(objects + "{}");
        Wait(0.2);
    }

    static bool Ask(const char* item, CustomSMHService::SMHType role = CustomSMHService::SMHType::None)
    {
        return Player().Require<Player_FindResources>().FindAndFocusResource(
            {.resourceType = Item(item), .smhType = role, .useDummyRoomImpact = false});
    }
    /// How many metres east the camera flies; none when nothing is shown.
    std::optional<int> Show(const char* item, CustomSMHService::SMHType role = CustomSMHService::SMHType::None)
    {
        // The start is read before the question, because the flight begins with it. After 1.5
        // seconds the camera is taken to have arrived, and rounding removes the last centimetres.
        // The 3 seconds that follow let the showing end: a question asked too early is refused,
        // which would read here as nothing found.
        const SceneObject& camera = CameraHandler::GetInstance().mainCamera->Owner();
        const float start = camera.GetPosition().x;
        if (!Ask(item, role)) return {};
        Wait(1.5);
        const int way = int(std::lround(camera.GetPosition().x - start));
        Wait(3);
        return way;
    }
    // The flash is a blend value in the material, above 0 while it lasts. The node must exist and
    // have at least one renderer.
    static bool Flashes(const char* node) { return Find(node)->renderers().front()->material.GetFloat("_Lerp") > 0; }
};

TEST_F(ResourceSearchTest, ShowsTheNearestSourceThatHeCanBreak)
{
    // The trigger of the zone is 3 metres wide around -12, so it covers x from -13.5 to -10.5 and
    // with it Rubble (-12). FindSource passes that node over and answers 20, while Show still
    // flies to -12.
    Build(Node(6, "Rock") + Node(-12, "Rubble") + Node(20, "Rubble") +
          At(-12, R"("components": [ { "ZoneGameplay": {} } ],
              "children": [ { "components": [ { "BoxCollider": { "_isTrigger": true, "_size": [3, 0.1, 3] } } ] } ])"));
    const auto& search = Player().Require<Player_FindResources>();
    EXPECT_EQ(search.FindSource(Item("Stone")), &Find("Rubble (20)")->Owner()) << "the nearer one is behind a gate";
    EXPECT_EQ(Show("Stone"), -12) << "the rock is too hard";
    Find("Rubble (-12)")->ExtractFully();
    EXPECT_EQ(Show("Stone"), 20);
    Find("Rubble (20)")->Owner().SetActive(false);
    EXPECT_EQ(Show("Stone"), 6) << "better a hard one than none";
    EXPECT_EQ(search.FindSource(Item("Stone")), &Find("Rock (6)")->Owner());
    // The rubble has to be back before the better pickaxe is tried. Otherwise 6 would win again
    // for want of anything else, and the tool would prove nothing.
    Find("Rubble (20)")->Owner().SetActive(true);
    Bag().GetSlot<EquipmentItemSlot>("Pickaxe")->UpTierLevel();
    EXPECT_EQ(Show("Stone"), 6);
    EXPECT_EQ(Show("Wood"), std::nullopt);
}

TEST_F(ResourceSearchTest, WhatIsNearOnFootComesBeforeWhatStandsBehindAWall)
{
    // The wall is 40 metres long and stands between him and Tree (6), the nearest in a straight
    // line. Tree (-20) is open to him as well, so -14 shows that distance still decides among
    // those he can walk to.
    Build(At(3, R"("components": [ { "BoxCollider": { "_size": [1, 4, 40] } } ])", "Wall") + Node(6, "Tree") +
          Node(-14, "Tree") + Node(-20, "Tree") +
          R"({ "components": [ { "NavigationSurface": { "_floors": ["Ground"] } } ] },)");
    EXPECT_EQ(Player().Require<Player_FindResources>().FindSource(Item("Wood")), &Find("Tree (-14)")->Owner());
    EXPECT_EQ(Show("Wood"), -14);
    Scenes::RequireObject("Wall (3)").SetActive(false);
    // Gives the walkable ground time to take in that the wall is gone.
    Wait(0.3);
    EXPECT_EQ(Show("Wood"), 6);
}

TEST_F(ResourceSearchTest, ASpawnWinsOnlyWhenItIsNearer)
{
    // Wood lies at equal distances, 10 metres each way, and the node wins the tie. For stone the
    // spawn is one metre nearer, 8 against 9, and that is enough.
    Build(Spawn(-10, "Tree") + Node(10, "Tree") + Spawn(8, "Rubble") + Node(-9, "Rubble"));
    EXPECT_EQ(Show("Wood"), 10);
    EXPECT_EQ(Show("Stone"), 8);
    Scenes::RequireObject("Thing (8)").Require<ExtractableResourceSpawn>().ExtractResourceFully();
    Wait(0.2);
    EXPECT_EQ(Show("Stone"), -9) << "what is felled is no source";
}

TEST_F(ResourceSearchTest, AllNodesOfTheItemFlashAndASecondQuestionHasToWait)
{
    // The far tree is built first, so the expected order, 10 before 30, comes from sorting by
    // distance and not from the scene.
    Build(Node(30, "Tree") + Node(10, "Tree") + Node(-8, "Rubble"));
    EXPECT_EQ(Player().Require<Player_FindResources>().GetNeededResources(Item("Wood")),
              (std::vector{Find("Tree (10)"), Find("Tree (30)")}));
    EXPECT_TRUE(Ask("Wood"));
    Wait(0.3);
    EXPECT_TRUE(Flashes("Tree (10)") && Flashes("Tree (30)"));
    // Only 0.3 seconds have passed and the first showing still runs. The refused question must
    // have no effect either, so the rubble stays dark.
    EXPECT_FALSE(Ask("Stone"));
    Wait(0.1);
    EXPECT_FALSE(Flashes("Rubble (-8)"));
}

TEST_F(ResourceSearchTest, ChestsAreFoundByTheirMarkersAsLongAsTheyAreShut)
{
    // This chest asks for level 3 and its marker calls it a breakable object instead of a chest.
    // It is the nearer of the two, so the plain one at 10 can come first only because of these
    // settings.
    const std::string hardChest = R"("template": "Wood Chest", "set": { "ExtractableResource": { "_reqLvl": 3 },
        "ResourceFinder": { "_isChest": false, "_isBreakableObject": true, "mineResources": ["Plank"] } })";
    Build(At(6, hardChest, "Wood Chest") + Node(10, "Wood Chest") + Node(30, "Tree"));
    int focused = 0;
    Find<ResourceFinder>("Wood Chest (10)")->onFocusEvent.Add(engine.get(), [&] { ++focused; });
    EXPECT_EQ(Show("Wood"), 30) << "any node comes before a marker";
    EXPECT_EQ(Show("Plank"), 10);
    // The question for wood flew to the tree and did not touch this event; the one for planks
    // raised it once.
    EXPECT_EQ(focused, 1);
    Find("Wood Chest (10)")->ExtractFully();
    EXPECT_EQ(Show("Plank"), 6) << "at the second try, whatever his tool";
    Find("Wood Chest (6)")->ExtractFully();
    EXPECT_EQ(Show("Plank"), std::nullopt);
    // Ends the felled state, which shuts the chest again and makes its marker count once more.
    Find("Wood Chest (6)")->CompleteFelledState();
    EXPECT_EQ(Show("Plank"), 6);
}

TEST_F(ResourceSearchTest, AnEmptyPileIsShownOnlyWhenNoOtherHasAnything)
{
    // Both piles start empty, so the nearer one is shown for want of a better. Three pieces in the
    // far one then outweigh the 7 metres between them.
    Build(At(5, R"("template": "Earnings")") + At(12, R"("template": "Earnings")"));
    EXPECT_EQ(Show("Cap"), 5);
    Find<ResourcesCargo>("Thing (12)")->AddResources(nullptr, 3);
    EXPECT_EQ(Show("Cap"), 12);
}

TEST_F(ResourceSearchTest, APileOfPlanksComesBeforeAChestButNotASingleOne)
{
    Build(Node(5, "Wood Chest") + At(8, R"("components": [ { "ResourceFinder": { "mineResources": ["Plank"] } } ])") +
          At(12, R"("template": "Earnings", "set": {
        "ResourcesCargo": { "_cargoResourceType": "Plank" }, "ResourceFinder": { "mineResources": ["Plank"] } })"));
    // The pile at 12 is still empty here and the chest at 5 wins. Once filled, the pile beats both
    // the chest and the single marker at 8.
    EXPECT_EQ(Show("Plank"), 5);
    Find<ResourcesCargo>("Thing (12)")->AddResources(nullptr, 3);
    EXPECT_EQ(Show("Plank"), 12);
}

TEST_F(ResourceSearchTest, WhatIsReadyComesBeforeWhatHeWouldHaveToCraft)
{
    const std::string station = R"("components": [ { "ResourceFinder": {} } ])";
    Build(At(5, station) + At(12, station));
    // With false the item is listed as something he would have to craft. It is found as long as no
    // other station has it ready, then loses to the ready one at 12 although that is farther away.
    Find<ResourceFinder>("Thing (5)")->AddItem(Item("Gas Can"), false);
    EXPECT_EQ(Show("Gas Can"), 5);
    Find<ResourceFinder>("Thing (12)")->AddItem(Item("Gas Can"));
    EXPECT_EQ(Show("Gas Can"), 12);
    Find<ResourceFinder>("Thing (5)")->AddItem(Item("Gas Can"));
    EXPECT_EQ(Show("Gas Can"), 5);
}

TEST_F(ResourceSearchTest, AHandlerAnswersWhereTheWorldHasNothing)
{
    Build(At(3, R"("components": [ { "SMHExpedition": { "_items": ["Plank"] } } ])") + // has no place to show
          At(15, R"("components": [ { "SearchTestHandler": {} } ])") +
          At(-7, R"("components": [ { "ResourceFinder": {} } ])"));
    auto& handler = *Find<SearchTestHandler>("Thing (15)");
    EXPECT_EQ(Show("Plank"), 15);
    EXPECT_EQ(Show("Corn"), std::nullopt);
    EXPECT_EQ(Show("Corn", CustomSMHService::SMHType::Farmer), 15);

    auto& workshop = *Find<ResourceFinder>("Thing (-7)");
    // Added twice but removed once further down: one removal is enough to make the workshop no
    // source for planks.
    workshop.AddItem(Item("Plank"));
    workshop.AddItem(Item("Plank"));
    EXPECT_EQ(Show("Plank"), -7);
    workshop.RemoveItem(Item("Plank"));
    // With the handler switched off too, nothing is left that could answer for planks.
    handler.Owner().SetActive(false);
    EXPECT_EQ(Show("Plank"), std::nullopt);
    // One for the planks and one for the farmer. The answer of the workshop and the questions
    // without a result do not reach the handler.
    EXPECT_EQ(handler.actions, 2);
}
