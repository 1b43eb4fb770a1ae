/*
 * Tests the trading post, where a seller fills piles and serves customers for coins, and the
 * trader, whose offers are paid, waited for and collected in a window; a small test of the update
 * sequence comes first. The tests of the post start from a stall that SetUp has built, lay goods
 * in and wait for sales: a batch of n takes n from each of wood, stone and corn and adds 3n coins.
 * Both fixtures also fail a test in which the game has counted a problem.
 */
#include "config/localization/LocalizationConfig.hpp"
#include "crafting/Crafter.hpp"
#include "crafting/stations/CraftStationBehaviour.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/render/Camera.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "support/TestBalance.hpp"
#include "trade/post/Buyer.hpp"
#include "trade/post/Seller.hpp"
#include "trade/post/ShopBase.hpp"
#include "trade/sequencer/AiSequence.hpp"
#include "trade/trader/TraderSlot.hpp"
#include "upgrades/conditions/IUP_Condition.hpp"
#include "upgrades/recipes/RecipeTable.hpp"
#include "villagers/village/VillageManager.hpp"
#include <set>

TEST(AiSequence, RunsOneNodeInEachUpdateAndGoesOnWhereItWasDisabled)
{
    Engine engine;
    AiData data;
    // Asked for without a name, the float stored as "speed" answers, while an int that nobody has
    // set reads 0.
    data.GetVar<float>("speed").value = 2;
    EXPECT_EQ(data.GetVar<float>().value, 2);
    EXPECT_EQ(data.GetVar<int>().value, 0);
    EXPECT_THROW(data.Get<Buyer>(), std::out_of_range);

    std::string done;
    const auto sequence = MakeOwned<AiSequence>();
    for (const char name : {'a', 'b', 'c'}) sequence->Add(MakeOwned<Trade::Callback>([&done, name] { done += name; }));
    AiController controller(data);
    controller.SetRootNode(sequence);
    // One update, one letter: Disable after each does not send the sequence back to 'a', and the
    // fourth update finds nothing left to run.
    for (const char* expected : {"a", "ab", "abc", "abc"}) {
        controller.Update(0.1f);
        controller.Disable();
        EXPECT_EQ(done, expected);
    }
    EXPECT_EQ(sequence->currentNodeName(), "null");
}

// ---- The trading post

class TradingPost : TestBalance, public Crafter {
protected:
    static SceneObject& Part(const std::string& name) { return Place("Trading Post/" + name); }
    static ShopBase& Stall() { return Place("Trading Post").Require<ShopBase>(); }
    static ResourcesCargo& Pile(const std::string& item) { return Part("Post " + item).Require<ResourcesCargo>(); }
    // Wood, stone, corn, coins: the expected vectors in the tests below follow this order.
    static std::vector<int> Piles()
    {
        return {Pile("Wood").FillSlots(), Pile("Stone").FillSlots(), Pile("Corn").FillSlots(),
                Pile("Caps").FillSlots()};
    }
    static SceneObject& StreetNodes() { return Scenes::RequireObject("Nodes").RequireChild("Street Nodes"); }
    static int CountCustomers() { return int(Part("Customers").GetChildren().size()); }

    void SetUp() override
    {
        game.Run(3);
        SkipTo("Flamethrower");
        game.Restart(); // away with the offers that skipping has called up
        game.Run(3);
        StreetNodes().SetActive(true);
        EXPECT_FALSE(Part("Post Wood").IsActive()) << "there is no stall yet";
        // The site takes its price from the player who stands on it, so he is given the price
        // first and then put there.
        GivePriceOf(Part("Trading Post Site"));
        PlayerRoot::Find()->SetPosition(Part("Trading Post Site").GetPosition());
        ASSERT_TRUE(game.RunUntil([] { return Stall().IsOpened(); }));
        PlayerRoot::Find()->SetPosition({20, 0, 28});
        ASSERT_TRUE(game.RunUntil([] { return Pile("Wood").IsInit(); }));
        // Emptied so that the wood and stone counted in a test are those that Stock has laid in or
        // the seller has fetched.
        for (const char* item : {"Wood", "Stone"}) Pile(item).RemoveAllResources();
    }
    void TearDown() override { EXPECT_EQ(game.CountProblems(), 0); }

    // Adds to what lies there and does not replace it, which the sums of later rounds in a test
    // rely on.
    static void Stock(int wood, int stone, int corn)
    {
        for (const auto& [item, count] : {std::pair{"Wood", wood}, {"Stone", stone}, {"Corn", corn}})
            for (int i = 0; i < count; ++i) Pile(item).AddResource(*Item(item));
    }
    /// Until its coins are paid.
    bool AwaitSale()
    {
        bool isFinished = false;
        // Hears just the sales that finish after this call. The callback holds a reference to a
        // local variable, so it has to be removed before the return, also when the 90 seconds run
        // out.
        const Subscription waiting = Stall().onTradeIsFinished.Add(&Stall(), [&] { isFinished = true; });
        game.RunUntil([&] { return isFinished; }, 90);
        Stall().onTradeIsFinished.Remove(waiting);
        return isFinished;
    }
};

TEST_F(TradingPost, TheSellerFetchesWhatIsMissingAndOnlyThenServesTheCustomer)
{
    // Without wood no batch can be sold, so the seller has to go and fetch some first.
    Stock(0, 10, 10);
    const ExtractableResource& tree = StreetNodes().GetChildren()[4]->Require<ExtractableResource>();
    // A precondition: this tree must be near the seller, or the check of its health below would
    // look at the wrong one.
    ASSERT_LT(Distance(tree.Owner().GetPosition(), Part("Seller").GetPosition()), 7);

    ASSERT_TRUE(game.RunUntil([] { return Pile("Wood").FillSlots() == 4; }, 40));
    EXPECT_LT(tree.CurrentHealth(), tree.TotalHealth());
    for (const PickUpResource* pickup : Scenes::FindComponents<PickUpResource>())
        EXPECT_FALSE(pickup->HasTag(PickUpResource::Tag::IsDrop));
    EXPECT_GT(CountCustomers(), 0);
    EXPECT_FALSE(Stall().IsSelling());

    ASSERT_TRUE(game.RunUntil([] { return Stall().IsSelling(); }, 15));
    EXPECT_LT(Distance(Part("Seller").GetPosition(), Part("Sell Point").GetPosition()), 0.3f);
    // Turns null when the customer is destroyed, which the last line waits for.
    const Ref<SceneObject> customer = Part("Customers").GetChildren().front().get();
    EXPECT_LT(Distance(customer->GetPosition(), Part("Line/1").GetPosition()), 0.5f) << "at the counter";
    // Read while he stands at the counter and compared after the sale, when the number sold is
    // known.
    const std::vector<std::string> bubble = ShownTexts(*customer);
    // Switched off and on in the middle of the sale, which must still come to its end.
    for (const bool isOn : {false, true}) Place("Trading Post").SetActive(isOn); // as a step may do for a film
    ASSERT_TRUE(AwaitSale());
    // The size of the batch is not fixed here, so it is worked out from the stone: if 8 are left,
    // 2 were sold, corn must be 8 as well, and the coins 6.
    const int sold = 10 - Pile("Stone").FillSlots();
    EXPECT_EQ(bubble, std::vector{std::to_string(3 * sold)}) << "what he pays";
    EXPECT_GT(sold, 0);
    EXPECT_EQ(Pile("Corn").FillSlots(), 10 - sold);
    EXPECT_EQ(Pile("Caps").FillSlots(), 3 * sold);
    EXPECT_TRUE(game.RunUntil([&] { return !customer; }, 15));
}

TEST_F(TradingPost, ABatchIsCutToTheSmallestPileAndToWhatCanBePaidAndAFullCashPileKeepsThreeCustomersWaiting)
{
    Stock(4, 7, 2);
    Stall().SetInputCount(5);
    ASSERT_TRUE(AwaitSale());
    // Five are wanted, but there are just 2 ears of corn: 4 - 2 wood, 7 - 2 stone, 2 - 2 corn, and
    // 2 * 3 coins.
    EXPECT_EQ(Piles(), (std::vector{2, 5, 0, 6}));

    game.Run(10);
    EXPECT_TRUE(Stall().IsOpenForSale()) << "no planks lie about, so he stays";
    Stock(10, 10, 10);
    // The 6 coins from before and these 49 make 55.
    Pile("Caps").AddResources(nullptr, 49); // room for 5, of which one piece costs 3
    ASSERT_TRUE(AwaitSale());
    game.Run(120);
    // The piles held 12, 15 and 10 after stocking; one piece is sold for 3 coins, which makes 58.
    // The room left for 2 coins is less than a piece costs, so in two minutes nothing more is sold
    // and the line grows to three.
    EXPECT_EQ(Piles(), (std::vector{11, 14, 9, 58}));
    EXPECT_EQ(CountCustomers(), 3);

    Stall().SetInputCapacity(20);
    Stall().SetOutputCapacity(80);
    EXPECT_EQ(Piles(), (std::vector{11, 14, 9, 58})) << "what lies there stays";
    Pile("Caps").RemoveAllResources();
    Stall().SetInputCount(1);
    Stall().SetInputRange(1);
    // Three pieces at 3 coins each, sold one after another to those who were kept waiting.
    EXPECT_TRUE(game.RunUntil([] { return Pile("Caps").FillSlots() == 9; }, 16)) << "nobody is in another's way";

    // A batch of nothing must still finish as a sale, or the customer would block the counter for
    // those behind him.
    Stall().SetInputCount(0);
    Stall().SetInputRange(0);
    ASSERT_TRUE(AwaitSale() && game.RunUntil([] { return Stall().IsSelling(); }, 30));
    for (const bool isOn : {false, true}) Place("Trading Post").SetActive(isOn);
    EXPECT_TRUE(AwaitSale()) << "who buys nothing goes, too";

    // Children of an object that is switched off are off as well, so the customers are taken out
    // from under the stall first.
    Part("Customers").SetParent(nullptr); // where they go on while the stall is off
    Place("Trading Post").SetActive(false);
    ASSERT_TRUE(game.RunUntil([] { return Stall().IsSelling(); }, 30));
    Place("Trading Post").SetActive(true);
    EXPECT_TRUE(AwaitSale()) << "who has come meanwhile is served";
}

TEST_F(TradingPost, TheSellerPicksUpCornAndBringsAPartLoadToAPileThatWasFilledMeanwhile)
{
    Stock(10, 10, 0);
    std::vector<Ref<SceneObject>> ears;
    for (const float x : {30, 26, 23, 14}) {
        ears.push_back(
            &game.Add(R"({ "template": "Pickup", "set": { "PickUpResource": { "_resourceType": "Corn" } } })"));
        ears.back()->SetPosition({x, 0, 29});
    }
    // SetUp has left him at x = 20, among the ears that lie between 14 and 30; from here he does
    // not take them himself.
    PlayerRoot::Find()->SetPosition({0, 0, 24});
    const auto isTaken = [&](int ear) { return !ears[ear] || !ears[ear]->IsActive(); };
    ASSERT_TRUE(game.RunUntil([&] { return isTaken(0); }, 20));
    game.Run(0.3);
    // The second ear vanishes when the seller has just taken the first, so he has to turn to the
    // third.
    ears[1]->SetActive(false);
    ASSERT_TRUE(game.RunUntil([&] { return isTaken(2); }, 20));
    Stock(0, 0, 5);
    // The 5 laid in meanwhile and the 2 that he carries, the first and the third ear. The fourth
    // stays where it lies.
    EXPECT_TRUE(game.RunUntil([] { return Pile("Corn").FillSlots() == 7; }, 20));
    EXPECT_FALSE(isTaken(3));
    EXPECT_TRUE(AwaitSale());
}

TEST_F(TradingPost, TheSellerLeavesTheCornOfAStockpileToThePlayer)
{
    auto& harvest = game.Add(R"({ "template": "Stockpile", "position": [30, 0, 29],
            "set": { "ResourcesCargo": { "_cargoResourceType": "Corn", "_config": "Post Goods", "_save": false } } })")
                        .Require<ResourcesCargo>();
    ASSERT_TRUE(game.RunUntil([&] { return harvest.IsInit(); }));
    harvest.AddResources(nullptr, 6);
    // The post has no corn, so the seller has every reason to fetch some; the 6 in the stockpile
    // must stay, and with them the sale must wait.
    Stock(10, 10, 0);
    game.Run(15);
    EXPECT_EQ(harvest.FillSlots(), 6);
    EXPECT_TRUE(Stall().IsOpenForSale());
}

TEST_F(TradingPost, CoinsThatASaleStillOwesAreNotLostWhenTheGameIsClosed)
{
    Stock(5, 5, 6);
    Stall().SetInputCount(5);
    const int before = Carried("Cap");
    // A batch of 5 costs 15 coins. The game is closed when 4 of them lie on the pile, and after
    // the restart the other 11 are found with the player.
    ASSERT_TRUE(game.RunUntil([] { return Pile("Caps").FillSlots() == 4; }, 30));
    game.Restart();
    game.Run(3);
    EXPECT_EQ(Pile("Caps").FillSlots(), 4);
    EXPECT_EQ(Carried("Cap"), before + 11);
}

TEST_F(TradingPost, TimeAwaySellsWoodOnceAsFarAsItsCoinsFindRoom)
{
    Stock(20, 5, 0);
    // Each row goes on from the piles that the one before has left. Two coins come for 2 wood
    // after 62 seconds, and one second more adds nothing, so time is not counted twice. Then 2 +
    // 53 coins leave room for 5 of 60: wood falls from 18 to 13. With the coins cleared away, the
    // last 13 are sold.
    const struct {
        double seconds;
        int addedCaps, wood, caps;
    } absences[] = {{15, 0, 20, 0}, {62, 0, 18, 2}, {1, 0, 18, 2}, {3600, 53, 13, 60}, {3600, -60, 0, 13}};
    for (const auto& away : absences) {
        if (away.addedCaps > 0) Pile("Caps").AddResources(nullptr, away.addedCaps);
        // Just the sign counts here: the whole pile is emptied, whatever the number.
        if (away.addedCaps < 0) Pile("Caps").RemoveAllResources();
        ReopenAfter(away.seconds);
        game.Run(2);
        EXPECT_EQ(Piles(), (std::vector{away.wood, 5, 0, away.caps})) << away.seconds;
    }
}

// ---- The trader

class Trader : TestBalance, public Crafter {
protected:
    static CraftStationInstanceData& Station()
    {
        return *CraftStationBehaviour::Find(CraftStationEnumType::TraderShop);
    }
    void OpenWindow()
    {
        CraftStationBehaviour::ShowPopup(Station(), false);
        game.Run(0.5);
    }
    /// Counted from the first after "all".
    void ChooseTab(int number)
    {
        Tap(RequireShown<Element>("Tabs").Owner().GetChildren().at(number)->Require<Button>());
        game.Run(0.5);
    }
    /// The row in which he offers this, by the name that stands in it.
    static SceneObject& RowOf(std::string_view goods)
    {
        const auto* const row = Shown<TraderSlot>(goods);
        // Names the missing goods in the failure, where a null row would say nothing.
        if (!row) throw std::runtime_error("No row offers " + std::string(goods));
        return row->Owner();
    }
    void Buy(std::string_view goods)
    {
        Tap(RowOf(goods).RequireChild("Open/Craft").Require<Button>());
        game.Run(0.5);
    }
    void SetUp() override
    {
        game.Run(3);
        // Whatever else he offers is sold out: it would fill the empty tab, or push these rows out of sight.
        const std::set ownOffers{Recipe("Gas Can Offer"), Recipe("Screw Offer"), Recipe("Wrench Offer")};
        // The limit is set to what has been made already, so nothing is left to buy: after 3 of 5
        // it becomes 3.
        for (const auto& offer : Station().Process().RecipeSlotsData())
            if (!ownOffers.contains(offer->recipe.Get())) offer->maxCountCraft = offer->countCraft;
    }
    void TearDown() override { EXPECT_EQ(game.CountProblems(), 0); }
};

TEST_F(Trader, AnOfferIsPaidAtOnceAndCollectedWhenItsTimeIsOver)
{
    // One coin short of the 20 that the screws cost, so that the first attempt to buy must change
    // nothing.
    Give("Cap", 19);
    SceneObject& shop = Open("Trader Shop");
    PanelOf(shop).DebugBuy();
    game.Run(30);
    PlayerRoot::Find()->SetPosition(shop.GetPosition() + Vector3{0, 0, -3});
    game.Run(3);
    Press("TRADE");
    ChooseTab(2);
    EXPECT_TRUE(Reads("19/20"));
    EXPECT_FALSE(Reads("19/30"));
    Buy("Screw");
    EXPECT_EQ(Carried("Cap"), 19);

    Give("Cap", 1);
    Buy("Screw");
    EXPECT_EQ(Carried("Cap"), 0);
    EXPECT_FALSE(Shown<Button>("Buy"));
    // Right after the payment, so both the coins spent and the offer's running time have to be
    // saved by then.
    game.KillAndRestart();
    OpenWindow();
    // Brackets the offer's time: not ready after these 15 seconds, ready after 5 more. Until
    // "Take" is pressed the screws are not in the inventory.
    game.Run(15);
    EXPECT_FALSE(Shown<Button>("Take"));
    game.Run(5);
    EXPECT_EQ(Carried("Screw"), 0);
    Press("Take");
    EXPECT_EQ(Carried("Screw"), 10);
    EXPECT_TRUE(Reads("0/20"));
}

TEST_F(Trader, AVideoInTheRowOfAnOfferSkipsItsTime)
{
    GivePriceOf(*Recipe("Gas Can Offer"));
    OpenWindow();
    Buy("Gas Can");
    // The offer is running now, and the first button in its row leads to the ways to skip the
    // time.
    Tap(RowOf("Gas Can").RequireInChildren<Button>());
    game.Run(0.5);
    Press("For Video");
    game.Run(1);
    Press("Take");
    EXPECT_EQ(Carried("Gas Can"), 2);
}

TEST_F(Trader, ALockedOfferSaysWhatOpensItAndAnEmptyTabIsHidden)
{
    OpenWindow();
    // Searches active objects alone, so a tab that is hidden because it is empty is not counted.
    const auto tabs =
        RequireShown<Element>("Tabs").Owner().GetComponentsInChildren<Button>(SceneObject::Search::ActiveOnly);
    EXPECT_EQ(tabs.size(), 3u) << "he has no rarities";
    ChooseTab(1);
    for (const char* group : {"Stuff", "Keycard", "Locked Offers"}) EXPECT_FALSE(Shown<Element>(group)) << group;
    ChooseTab(0);
    EXPECT_FALSE(Shown<Element>("Keycard"));
    // The tower has not been opened yet, so the lock names it but offers no way there.
    EXPECT_TRUE(Reads("UPGRADE Radio Tower lvl 1") && !Shown<Button>("Show Me"));
    Press("Close");

    Open("Radio Tower");
    OpenWindow();
    Press("Show Me");
    game.Run(1);
    const Vector3 tower = Place("Radio Tower").GetPosition();
    // Measured on the floor at the tower's own height, since the camera looks down at a slant and
    // its centre shifts with the height.
    EXPECT_LT(Distance(CameraExtensions::GetCameraCenterFloorPoint(*Camera::Main(), tower.y), tower), 6);
    game.Run(3);
    Press("Close");

    PanelOf(Open("Radio Tower")).DebugBuy();
    game.Run(35);
    OpenWindow();
    ChooseTab(2);
    // The price stands where the condition stood, and the group of locked offers is gone with its
    // last row.
    EXPECT_TRUE(Reads("0/200"));
    EXPECT_FALSE(Shown<Element>("Locked Offers"));
}

TEST_F(Trader, ALockWithoutALevelShowsItsPictureAndOneWithoutAPlaceNoWayThere)
{
    UpgradeRecipe& screws = *Recipe("Screw Offer");
    // Locked without any condition, so the row can name neither a building nor a level.
    Station().Process().LockRecipe(&screws);
    OpenWindow();
    EXPECT_TRUE(Reads("FIND BLUEPRINT") && !Shown<Button>("Show Me"));
    Press("Close");

    // Replaces the recipe by one with a single condition, built from JSON, and opens the window
    // anew so that its rows are made from it.
    const auto lockWith = [&](const std::string& kind, const std::string& value) {
        RecipeTable::Table table;
        table.ImportJSON(R"({ "Screw Offer": { "level_1": { "0|Cap": "20", "condition_0|)" + kind + R"(": ")" + value +
                         R"(" } } })");
        screws.Import(table.GetRow("Screw Offer"));
        // The import happens in a running game, so the condition is initialised by hand before the
        // window reads it.
        screws.Slots().front().info.conditions.front()->Init();
        OpenWindow();
    };
    lockWith("CheckVillagersCount", "|4");
    // The row is found by the number of villagers it asks for, which stands in it beside the
    // picture.
    const SceneObject& row = RowOf("4");
    EXPECT_EQ(RequireShown<Image>("Icon", row).GetSprite(), DiNodeExternal::Get<VillageManager>()->Icon());
    Press("Close");

    // Set before the window is opened again, so that its texts are looked up in this language;
    // "Pickaxe|2" then reads as the tool's translated name and level 2.
    LocalizationConfig::SetLanguage(MoravixLanguage::Russian);
    lockWith("CheckPlayerHasEquipment", "Pickaxe|2");
    EXPECT_TRUE(Reads("НУЖНО: Кирка ур. 2"));
}
