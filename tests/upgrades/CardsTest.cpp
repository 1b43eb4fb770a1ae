/*
 * Drives a running game and measures on screen where the cards of offers lie and what covers them.
 * The tests bring the game to a state with steps, goods or a save, place the hero, let game time
 * pass and only then measure, since cards and cameras need time to settle. AreaOf turns elements
 * into rectangles of one common unit, and FindCovers holds a card against the obstacles in play
 * and names those that overlap it. The later tests compare slots, texts, level numbers and the
 * moments at which a card may open.
 */
#include "engine/canvas/Group.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Screen.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "ui/widgets/CardObstacle.hpp"
#include "upgrades/Builder.hpp"
#include "upgrades/RaiseLevel.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"
#include "upgrades/slots/UP_ResourcesPanel.hpp"
#include "world/World.hpp"
#include <set>

/// The cards of what is built and bought.
class Cards : public Builder {
protected:
    /// In units from the lower left corner of the screen.
    static Rect AreaOf(const Element& element)
    {
        // The shorter side of the screen measures Canvas::shortSide units whatever its pixels: at
        // 1024 by 768 the factor is Canvas::shortSide / 768, and at 720 by 1560 it is
        // Canvas::shortSide / 720. Both corners are scaled alike, so areas of different canvases
        // can be compared.
        const float unitsPerPixel = Canvas::shortSide / std::min(Screen::Size().x, Screen::Size().y);
        const Rect rect = element.GetRect();
        const Vector2 min = element.ToScreen(rect.position) * unitsPerPixel;
        return {min, element.ToScreen(rect.Max()) * unitsPerPixel - min};
    }
    /// What lies over the open card.
    static std::string FindCovers()
    {
        // The Buy button serves as the way in: from it the search climbs to its canvas and takes
        // the Offer below that, so a card without a Buy button on show has to be handed to the
        // other overload.
        return FindCovers(
            ShownButton("Buy").Owner().RequireInParent<Canvas>().Owner().RequireChild("Offer").Require<Element>());
    }
    static std::string FindCovers(const Element& board)
    {
        // The result lists the names of the obstacles, each followed by a space, so that a failed
        // test tells what is in the way. An empty string means that the card is clear.
        const Rect card = AreaOf(board);
        std::string covers;
        for (const Ref<CardObstacle>& obstacle : AllLive<CardObstacle>()) {
            const auto* const group = obstacle->GetComponent<Group>();
            const std::optional<Rect> area = obstacle->GetArea();
            // An obstacle without an area takes up no room, and one whose group has faded to
            // exactly 0 counts as gone. One that is still fading, or that has no group at all,
            // counts as a cover.
            if (area && area->Overlaps(card) && !(group && group->GetAlpha() == 0))
                covers += obstacle->Owner().name + " ";
        }
        return covers;
    }
};

TEST_F(Cards, StandClearOfTheTaskAndItsGoodsAndTallOnesTakeTheirPlace)
{
    game.PassSteps("Greenhouse");
    game.Restart(); // builds what it needs first
    game.Run(8);
    for (const char* item : {"Seeds", "Cap"}) Give(item, 50);
    game.Run(4); // a price leaves him time to look at what he has just got
    const SceneObject& greenhouse = Place("Greenhouse");
    const Vector3 panel = PanelOf(greenhouse).Owner().GetPosition();
    auto& buttons = PanelOf(greenhouse).Owner().RequireChild("Board/Face/Offer/Sale/Buttons").Require<Element>();
    const auto& goods = Scenes::RequireObject("Quest Panel").RequireChild("Requirements/Items").Require<Group>();
    bool haveGivenWay = false;
    // The buttons are stretched to make a low card and a tall one, and both are tried on a wide, a
    // squarer and an upright screen. The hero stands in three places for each pair, which makes 18
    // checks.
    for (const float height : {66.f, 198.f})
        for (const Vector2 screen : {Vector2{1280, 720}, {1024, 768}, {720, 1560}}) {
            buttons.SetSize({0, height});
            Screen::Set(screen);
            for (const float north : {-0.5f, 0.f, 0.5f}) {
                PlayerRoot::Find()->SetPosition(panel + Vector3::forward * north);
                game.Run(2);
                ASSERT_TRUE(Shown<Button>("Buy")) << screen.x << " " << height << " " << north;
                EXPECT_EQ(FindCovers(), "") << screen.x << " " << height << " " << north;
                // Gathered over all the rounds, because it is enough that the goods fade for one
                // of them. The line below forbids it for the low card: at a height of 66 their
                // alpha must stay 1, at 198 it may drop.
                haveGivenWay |= goods.GetAlpha() == 0;
                EXPECT_TRUE(height > 100 || goods.GetAlpha() == 1) << screen.x << " " << north;
                if (north != 0) continue;
                // The hint moves the camera and with it the card on the screen, so the covers are
                // looked for once more while it runs. One stand for each screen and height is
                // enough for that.
                CameraStaticService::ShowTutorCamera(panel);
                game.Run(1.5);
                EXPECT_EQ(FindCovers(), "") << screen.x << " " << height << " during a hint";
                game.Run(2);
            }
        }
    EXPECT_TRUE(haveGivenWay);
    // Nine units off, the goods must be fully back, or a list that fades once and stays away would
    // pass.
    PlayerRoot::Find()->SetPosition(panel + Vector3::forward * 9);
    game.Run(2);
    EXPECT_EQ(goods.GetAlpha(), 1);
}

TEST_F(Cards, HoldAPriceOfFourGoodsWithOrWithoutWhatHeHas)
{
    const SceneObject& bench = Open("Pickaxe Bench");
    Give("Wood", 64);
    StandAt(bench);
    // Four goods at 20 each, while he carries 64 wood: one slot is covered by his bag.
    InventoryCollection price;
    for (const char* item : {"Wood", "Stone", "Plank", "Screw"})
        price.Add(&Assets::Require<InventoryElement>(item), 20);
    UP_ResourcesPanel& goods = *PanelOf(bench).RequiredResource();
    goods.UpdateContent(price, Bag());
    game.RunFrame();
    const Rect card = AreaOf(RequireShown<Element>("Sale"));
    // A slot is inside the card when its lower left and upper right corners both are, as both are
    // upright rectangles.
    for (int i = 0; i < goods.SlotsCount(); ++i) {
        const Rect slot = AreaOf(goods.GetSlot(i).Require<Element>());
        EXPECT_TRUE(card.Contains(slot.position) && card.Contains(slot.Max())) << i;
    }
    // The member is set through the reader, as a scene's data would set it, and the content is
    // then updated again with the same price. Now the bare 20 must be readable, while the slot of
    // the wood still counts as done, as 64 covers 20.
    ContentReader().ReadMembers(goods.GetType(), &goods, Json::Parse(R"({ "_showHasItems": false })"));
    goods.UpdateContent(price, Bag());
    EXPECT_TRUE(Reads("20") && goods.GetSlot(0).IsDone()) << "he has the wood";
}

TEST_F(Cards, OfWhatTheShopOffersInTheWorldStandClearOfTheTask)
{
    SkipTo("Wild Vines");
    for (const Vector2 screen : {Vector2{1280, 720}, {1560, 720}, {720, 1560}}) {
        Screen::Set(screen);
        // Each stand comes with the name of the element that is its card, which goes straight to
        // FindCovers. He stands 1.5 units to either side, so the card is seen from both.
        for (const auto& [stand, card] : {std::pair{"Super Pickaxe Stand", "Board"}, {"Builder Crate", "Pack"}})
            for (const float east : {-1.5f, 1.5f}) {
                const SceneObject& offer = Scenes::RequireObject(stand);
                PlayerRoot::Find()->SetPosition(offer.GetPosition() + Vector3::right * east);
                game.Run(2);
                EXPECT_EQ(FindCovers(RequireShown<Element>(card, offer)), "")
                    << stand << " " << screen.x << " " << east;
            }
    }
}

TEST_F(Cards, LieOverTheBarOfALevelUnderWayWhichKeepsClearOfTheTaskAndTheEdgesAndStaysBehind)
{
    SkipTo("Water Works");
    for (const char* item : {"Plank", "Stone"}) Give(item, 50);
    BuyAt(Place("Water Collector Building"));
    PlayerRoot::Find()->SetPosition({-10.5f, 0, 10});
    game.Run(1);
    const auto& bar = RequireShown<Element>("Bar");
    EXPECT_EQ(FindCovers(bar), "");
    StandAt(Place("Water Filter"));
    const std::vector<Element*> shown = ShownElements(); // from back to front
    // The list runs from back to front, so the smaller iterator lies behind. A bar that is not in
    // the list gives the end and fails, too.
    EXPECT_LT(std::ranges::find(shown, &bar), std::ranges::find(shown, &RequireShown<Element>("Sale")));
    Screen::Set({720, 1560});
    game.Run(1);
    EXPECT_FALSE(Shown<Element>("Bar")) << "its place is off the screen";
    PlayerRoot::Find()->SetPosition({-14, 0, 10}); // at its panel
    game.Run(1);
    EXPECT_LT(AreaOf(RequireShown<Element>("Bar")).Max().x, 720);
}

TEST_F(Cards, TakeThePlaceOfWhatHeCarriesWhereTheScreenIsNotWideEnoughForBoth)
{
    SkipTo("Sickbay");
    for (const char* item : {"Wood", "Stone", "Plank", "Screw", "Metal Plate"}) Give(item, 50);
    const auto& goods = Scenes::RequireObject("Resource List").Require<Group>();
    for (const Vector2 screen : {Vector2{1024, 768}, {1280, 720}}) {
        Screen::Set(screen);
        PlayerRoot::Find()->SetPosition({-27, 0, -9});
        game.Run(2);
        EXPECT_EQ(goods.GetAlpha(), 1);
        // From here on the card is open. Before it, the full alpha shows that the goods fade
        // because of the card and not because of the screen.
        PlayerRoot::Find()->SetPosition({-29.4f, 0, -5.3f}); // the card opens at his right where his left has no room
        game.Run(2);
        EXPECT_EQ(FindCovers(), "");
        // The comparison stands for the expected alpha: at 1280 it is true and asks for 1, at 1024
        // it is false and asks for 0. The next line uses it likewise: only on the wider screen
        // does the card end left of the middle.
        EXPECT_EQ(goods.GetAlpha(), screen.x > 1024) << screen.x;
        EXPECT_EQ(AreaOf(RequireShown<Element>("Offer")).Max().x < screen.x / 2, screen.x > 1024) << screen.x;
    }
}

TEST_F(Cards, KeepBesideTheMissingGoodThatTheCameraShows)
{
    game.Start(Files::Read("tests/migrations/every-step-0.2/Laboratory.json"));
    StandAt(Open("ATV Garage"));
    // Without a single plate the price has a missing good, and a tap on its slot sends the camera
    // there.
    Bag().RemoveAllByName("Metal Plate");
    game.Run(1);
    Tap("Price Slot(Clone)");
    game.Run(1.5);
    ASSERT_TRUE(CameraStaticService::IsRunning());
    EXPECT_TRUE(Shown<Button>("Get Missing")) << "the good lies near enough";
    // This point is the middle of a screen of 1280 by 720, where the good would be hidden by a
    // card.
    EXPECT_FALSE(AreaOf(RequireShown<Element>("Offer")).Contains({640, 360}));
}

TEST_F(Cards, PointToAPlaceForWhatHeLacksOnlyWhereThereIsOne)
{
    RaiseLevel(game, PanelOf(Open("Greenhouse"))); // is needed first
    const SceneObject& bed = Open("Tomato Bed");
    // Gathers the names of the goods whose slots show the Missing mark, looking at active slots
    // only. The set sorts them and drops doubles, so the order of the slots does not matter. He
    // walks off at the end, so that the next call opens the card afresh.
    const auto findPointed = [&] {
        StandAt(bed);
        std::set<std::string> items;
        const SceneObject& panel = PanelOf(bed).Owner();
        for (const auto* slot : panel.GetComponentsInChildren<UP_ResourceSlot>(SceneObject::Search::ActiveOnly))
            if (Shown<Element>("Missing", slot->Owner()))
                items.insert(dynamic_cast<InventoryElement&>(*slot->LinkObject()).name);
        PlayerRoot::Find()->SetPosition({0, 0, -10});
        game.Run(1);
        return items;
    };
    EXPECT_EQ(findPointed(), std::set<std::string>{"Stone"});
    // Nothing but this object changes between the two calls, so the seeds that join the stone are
    // due to it.
    Scenes::RequireObject("Road Out", Scenes::Search::All).SetActive(true);
    EXPECT_EQ(findPointed(), (std::set<std::string>{"Seeds", "Stone"})) << "other places have seeds";
}

TEST_F(Cards, CallALevelByTheNumberByWhichLocksElsewhereAskForIt)
{
    game.Run(0.3); // until all are bound
    for (const Ref<UpgradePanel>& panel : World::GetActualWorld()->All<UpgradePanel>()) {
        panel->Owner().SetActive(true); // only then does it count what was there before its first level
        if (!panel->Settings().showLevelText) continue;
        // The number on the label must be the stored level plus the panel's own offset. Panels
        // that show no level text are left out above.
        EXPECT_EQ(panel->CurrentLevelInfo()->level, panel->CurrentLevel() + panel->LevelInfoAdd())
            << panel->DebugName();
    }
}

TEST_F(Cards, OfTheNextLevelDoNotFlashUpWhenALevelIsDone)
{
    for (const char* item : {"Plank", "Stone"}) Give(item, 50);
    const SceneObject& bench = Open("Pickaxe Bench");
    BuyAt(bench);
    // The ten frames below must begin right at the end of the level, since a flash may last for a
    // single frame.
    ASSERT_TRUE(game.RunUntil([&] { return !PanelOf(bench).IsProcessUpdate(); }));
    for (int frames = 0; frames < 10; ++frames) {
        const auto* const offer = Shown<Element>("Offer");
        // An offer may exist already as long as it has no width.
        ASSERT_TRUE(!offer || AreaOf(*offer).size.x == 0) << frames;
        game.RunFrame();
    }
}

TEST_F(Cards, StayClosedWhenALevelIsDoneAfterHeHasWalkedOff)
{
    for (const char* item : {"Plank", "Stone", "Screw"}) Give(item, 50);
    const SceneObject& bench = Open("Pickaxe Bench");
    BuyAt(bench);
    game.Run(1);
    PlayerRoot::Find()->SetPosition(PlayerRoot::Find()->GetPosition() + Vector3{0, 0, -7});
    // Looks after every frame, as a card that opens briefly would slip through a check at the end.
    for (int frames = 0; frames < 2000; ++frames) {
        game.RunFrame();
        ASSERT_FALSE(Shown<Button>("Buy")) << frames;
    }
    // Proves that the level did end within these frames. Otherwise the card would have stayed
    // closed for the wrong reason.
    EXPECT_FALSE(PanelOf(bench).IsProcessUpdate());
}
