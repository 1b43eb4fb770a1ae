/*
 * Checks upgrade prices and then, inside a running game, the upgrade window, the timers, a culling
 * list, the tutor hands and the skin preview. Make copies a template, and Put moves a scene
 * object, under the object of the UIManager, so that the widgets belong to the game's interface.
 * The tests then let game time pass and read the result from the texts on screen, from child
 * objects found by path, or from the components. After a Restart the widgets are made again, which
 * is how the tests see what was stored.
 */
#include "engine/canvas/Image.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Layers.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Record.hpp"
#include "engine/data/Templates.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/time/Time.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "spare/config/Upgrade.hpp"
#include "spare/ui/counters/UICounterManager.hpp"
#include "spare/ui/previews/OutlinePreview.hpp"
#include "spare/ui/previews/PreviewsHandler.hpp"
#include "spare/ui/tutors/ClickHandTutor.hpp"
#include "spare/ui/tutors/FingerPathTutor.hpp"
#include "spare/ui/tutors/FocusFadeTutor.hpp"
#include "spare/ui/tutors/InfinityTutor.hpp"
#include "spare/ui/tutors/SwipeTutor.hpp"
#include "spare/ui/tutors/TextTutor.hpp"
#include "spare/ui/upgrades/UIUpgradeSlot.hpp"
#include "spare/ui/upgrades/UIUpgrades.hpp"
#include "support/Game.hpp"
#include "ui/UIManager.hpp"
#include <gtest/gtest.h>

namespace {

/// The widgets that no window uses yet, put over the valley's interface.
struct SpareWidgetsTest : testing::Test {
    Game game;

    // Keeps the local pose, so position and scale from the record count relative to the new
    // parent.
    static SceneObject& Put(SceneObject& object)
    {
        object.SetParent(&UIManager::GetInstance()->Owner(), SceneObject::Keep::LocalPose);
        return object;
    }
    template <class T> static T& Make(std::string_view name)
    {
        return *Templates::Find(name)->Copy(&UIManager::GetInstance()->Owner()).GetComponent<T>();
    }
    template <class T> static T& Part(const Component& whole, std::string_view path)
    {
        return *whole.Owner().FindChild(path)->GetComponent<T>();
    }
    static bool Reads(const std::string& text) { return std::ranges::count(ShownTexts(), text) > 0; }
};

TEST(Upgrade, PricesAreComputedOrListedAndHalvesGoToTheEvenNumber)
{
    const Engine engine;
    const std::string linear = R"({"autoPrice":true,"basePrice":100,"increaseValue":0.5,"maxLevel":9})";
    const std::string listed = R"({"grades":[{"price":10},{"price":20},{"price_secondary":5}]})";
    // Linear prices are basePrice + level * increaseValue: 101.5 at level 3 gives 102 and 100.5 at
    // level 1 gives 100, both the even neighbour. Mode 1 multiplies instead: 100 * 1.5 * 1.5 =
    // 225. A list is read one grade ahead, so level 0 costs 20 and level 1 costs 5 in hard
    // currency. At level 2 no grade is left: the price is 0, while the currency stays that of the
    // last grade.
    const struct {
        std::string record;
        int level, price;
        bool isHard, isMax;
    } cases[] = {
        {linear, 3, 102, false, false},
        {linear, 1, 100, false, false},
        {R"({"autoPrice":true,"basePrice":100,"priceIncreaseMode":1,"increasePrice":1.5})", 2, 225, false, true},
        {listed, 0, 20, false, false},
        {listed, 1, 5, true, false},
        {listed, 2, 0, true, true}};
    for (const auto& [record, level, price, isHard, isMax] : cases) {
        Upgrade upgrade;
        ReadRecord(upgrade, record);
        upgrade.SetLevel(level);
        EXPECT_EQ(upgrade.GetCurrentUpgradePrice(), price) << record;
        EXPECT_EQ(upgrade.GetCurrentGradeCurrency() == MoneyType::HardCurrency, isHard) << record;
        EXPECT_EQ(upgrade.IsMaxLevelReached(), isMax) << record;
    }
}

TEST_F(SpareWidgetsTest, LevelsAreBoughtForCapsAVideoAndRubiesAndOutlastARestart)
{
    auto& window = Make<UIUpgrades>("Upgrades Window");
    UserData& wallet = User::GetData();
    window.InitializeUpgrades(wallet);
    wallet.AddMoneys(130);
    window.Show();
    game.Run(0.1);
    window.Hide();
    game.Run(0.2);
    window.Show();
    game.Run(1);
    EXPECT_TRUE(Reads("Increase to +25.0%"));
    EXPECT_EQ(window.GetAvailableUpgradesCount(), 2);

    const UIUpgradeSlot &speed = *window.GetUpgradeSlot("Speed"), &capacity = *window.GetUpgradeSlot("Capacity");
    Tap(*speed.normalButton);
    // The first level of Speed costs 20. The next one reads 12.0K, far above the 110 left, so the
    // button for money goes dead and the video is the way on.
    EXPECT_EQ(wallet.GetMoneys(), 110);
    EXPECT_TRUE(Reads("Increase from +25.0% to +50.0%") && Reads("12.0K") && Reads("1/3"));
    EXPECT_FALSE(speed.normalButton->IsInteractive());
    // Index 1 is Capacity. Its button is blocked while the video is pending, and `false` from
    // OnRvWatched has to release it again.
    window.PurchaseUpgradeRv(1);
    EXPECT_FALSE(capacity.normalButton->IsInteractive());
    window.OnRvWatched(false);
    EXPECT_TRUE(capacity.normalButton->IsInteractive());

    Tap(*speed.adButton);
    ASSERT_TRUE(game.RunUntil([&] { return Reads("2/3"); }, 40));
    EXPECT_EQ(Part<Image>(speed, "Open/Buy/Money").GetSprite()->name, "Ruby");
    wallet.AddMoneys(5, MoneyType::HardCurrency);
    game.Run(1);
    Tap(*speed.normalButton);
    EXPECT_TRUE(Reads("MAX") && Reads("3/3"));
    EXPECT_EQ(wallet.GetMoneys(false, MoneyType::HardCurrency), 0);
    window.GetUpgradeSlot("Capacity")->SetLocked(true, "Later");
    EXPECT_EQ(window.GetAvailableUpgradesCount(), 0);

    game.Restart();
    Make<UIUpgrades>("Upgrades Window").Show();
    EXPECT_EQ(Assets::Find<Upgrade>("Speed")->GetLevel(), 3);
}

TEST_F(SpareWidgetsTest, TheBadgeShowsWhileHeCanAffordALevelAndTheWindowIsClosed)
{
    const SceneObject& both = Put(game.Add(R"({ "components": [ { "Element": {} } ], "children": [
        { "id": "badge", "name": "Badge", "active": false, "components": [ { "Image": { "_sprite": "Badge" } } ] },
        { "name": "Window", "template": "Upgrades Window", "set": { "UIUpgrades": { "upgradeNotification": "@badge" } } } ] })"));
    auto& window = *both.FindChild("Window")->GetComponent<UIUpgrades>();
    window.InitializeUpgrades(User::GetData());
    // The cheapest level costs 20, so the sum runs 19, 20, 19, 20 and the badge must follow it
    // both ways.
    for (const auto& [change, isShown] : {std::pair{19, false}, {1, true}, {-1, false}, {1, true}}) {
        if (change > 0) User::GetData().AddMoneys(change);
        if (change < 0) User::GetData().RemoveMoneys(-change);
        game.Run(0.4);
        EXPECT_EQ(both.FindChild("Badge")->IsActive(), isShown);
    }
    // No frame runs before the check: opening the window has to hide the badge at once.
    window.Show();
    EXPECT_FALSE(both.FindChild("Badge")->IsActive());
}

TEST_F(SpareWidgetsTest, TimersRunDownAndOnlyThoseWithATimestampGoOnWhileTheGameIsClosed)
{
    const auto start = [&]() -> UICounterManager& {
        auto& made = *Put(game.Add(R"({ "template": "Timer Counters", "set": { "UICounterManager": { "timersData": [
            { "timerName": "Boost", "timerIcon": "Pickaxe", "timeTotal": 3726 },
            { "timerName": "Chest", "timerIcon": "Wood Chest", "timerCountType": "timestamp", "timeTotal": 600 },
            { "timerName": "Trees", "timerIcon": "Tree", "timerCountType": "manual", "timeTotal": 3 } ] } } })"))
                          .GetComponent<UICounterManager>();
        made.InitializeTimer();
        return made;
    };
    UICounterManager& first = start();
    // The second Boost and the unknown name must add no counter, hence the three children below.
    for (const char* name : {"Boost", "Boost", "Chest", "Unknown"}) first.RunTimer(name);
    first.RunTimer("Trees", 0);
    // Index 2 is Trees. The steps of -2 and -1 use up its total of 3: the text reads "LVL 2/3"
    // after the first, and the counter is gone after the second.
    first.ManualCountTimer(-2, 2);
    game.Run(0.5);
    // 3726 seconds are 1:02:06; half a second later the text reads "02:05", so the hour is left
    // out.
    EXPECT_TRUE(Reads("02:05") && Reads("09:59") && Reads("LVL 2/3"));
    EXPECT_EQ(first.Owner().GetChildren().size(), 3u);
    first.ManualCountTimer(-1, 2);
    EXPECT_FALSE(Reads("Trees"));

    game.Restart();
    // The 700 seconds exceed the 600 of Chest, which goes by the clock, while Boost keeps the 3725
    // it had at closing.
    game.engine->clock.utc += 700;
    // Puts malformed entries before the stored ones; the timers behind them must still be
    // restored.
    Preferences::SetText("UICounters", "+/Trees+x+1/Trees+1/" + Preferences::GetText("UICounters"));
    UICounterManager& second = start();
    int ends = 0;
    // The handler is added after InitializeTimer, so a timer that ran out during the absence must
    // report its end in the next frame and not while it is being set up.
    second.timersData[1].onTimerComplete.Add(&second, [&] { ++ends; });
    EXPECT_EQ(second.timersData[0].timeEstimated, 3725);
    game.RunFrame();
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(second.Owner().GetChildren().size(), 1u);
}

TEST_F(SpareWidgetsTest, AMaskLeavesOutWhatIsOutsideOnlyWhenItCulls)
{
    std::vector<std::size_t> added;
    Canvas& canvas = *UIManager::GetInstance()->mainCanvas;
    for (const std::string culls : {"true", "false"}) {
        const std::size_t before = canvas.GetDrawList().GetQuads().size();
        SceneObject& list =
            Put(game.Add(R"({ "template": "Culling List", "set": { "View:RectMask2DCulling": { "_useCulling": )" +
                         culls + " } } }"));
        for (int i = 0; i < 10; ++i)
            game.Add(R"({ "components": [ { "Image": { "_color": "#7CC9BC", "_size": [0, 90] } } ] })")
                .SetParent(list.FindChild("View/Rows"), SceneObject::Keep::LocalPose);
        game.engine->onLayout();
        added.push_back(canvas.GetDrawList().GetQuads().size() - before);
        list.DestroyNow();
    }
    // What both lists draw alike cancels out. Culling drops seven of the ten rows, so three are
    // left in the picture.
    EXPECT_EQ(added[1] - added[0], 7u);
}

TEST_F(SpareWidgetsTest, HandsRepeatTheirGesturesUntilTheyAreHidden)
{
    auto& click = Make<ClickHandTutor>("Click Hand Tutor");
    auto& path = Make<FingerPathTutor>("Finger Path Tutor");
    auto& eight = Make<InfinityTutor>("Infinity Tutor");
    auto& swipe = Make<SwipeTutor>("Swipe Tutor");
    auto& text = Make<TextTutor>("Text Tutor");
    auto& focus = Make<FocusFadeTutor>("Focus Fade Tutor");
    const Element &swiping = Part<Element>(swipe, "Swipe/Hand"), &drawing = Part<Element>(eight, "Place/Hand");
    path.ShowFingerPath({});
    EXPECT_FALSE(path.IsShowed());

    int rounds = 0;
    const Vector3 here = Scenes::FindObject("Player")->GetPosition();
    path.ShowFingerPath({here, here + Vector3{2, 0, 2}}, {}, [&] { ++rounds; });
    click.ClickAnimatation({-300, 40});
    eight.InfinityCursor();
    swipe.SwipeOneDirection(false, "Swipe to look");
    swipe.SwipeOneDirection(true, "");
    text.ShowTutorialText("Hold to run");
    // 3 is a delay: the focus is not shown after 1 second, but it is after 3.6.
    focus.Show(3);
    game.Run(1);
    EXPECT_NEAR(swiping.GetAnchoredPosition().x, 150, 1);
    EXPECT_NEAR(Part<Element>(swipe, "Swipe/Trail").GetSize().x, 300, 1);
    EXPECT_TRUE(Reads("Swipe to look") && Reads("Hold to run"));
    EXPECT_GT((drawing.GetAnchoredPosition() - Vector2{52.2f, -56.5f}).Length(), 50);
    EXPECT_FALSE(Shown<FocusFadeTutor>(focus.Owner().name));
    game.Run(2.6);
    EXPECT_NEAR(swiping.GetAnchoredPosition().x, 150, 1);
    EXPECT_GE(rounds, 2);
    EXPECT_TRUE(Shown<FocusFadeTutor>(focus.Owner().name));
    // The hand must now swing both ways: it has to reach -200 and then 200, with up to 2.4 seconds
    // for either.
    swipe.SwipeAnimation(true);
    for (const float end : {-200.0f, 200.0f})
        EXPECT_TRUE(game.RunUntil([&] { return std::abs(swiping.GetAnchoredPosition().x - end) < 1; }, 2.4));

    const std::vector<UIElement*> all{&click, &path, &eight, &swipe, &text, &focus};
    for (UIElement* tutor : all) tutor->Hide();
    game.Run(0.4);
    // Rounds may still end while the tutors go, so the count is taken 0.4 seconds after Hide; from
    // then on it must stand still.
    const int atHiding = rounds;
    game.Run(3);
    for (const UIElement* tutor : all) EXPECT_FALSE(tutor->Owner().IsActive());
    EXPECT_EQ(rounds, atHiding);
    // Hiding also puts the hand back to its resting place, the point it was more than 50 away from
    // while it was drawing.
    EXPECT_EQ(drawing.GetAnchoredPosition(), (Vector2{52.2f, -56.5f}));
}

// A skin made of one scene object, which serves as both preview and template; InstantiatePreview
// gives copies of it. The object is held by reference, so it must outlive the skin. UnlockSkin
// does nothing and the icons are null.
class TestSkin final : public ISkin {
public:
    TestSkin(ISkinType type, const SceneObject& model) : _type(type), _model(model) {}
    ISkinType GetSkinType() const override { return _type; }
    void UnlockSkin(bool) override {}
    std::string GetName() const override { return _model.name; }
    Sprite* GetIcon() const override { return nullptr; }
    Sprite* GetProgressIcon() const override { return nullptr; }
    SceneObject& InstantiatePreview() const override { return _model.Copy(); }
    const SceneObject* GetPreview() const override { return &_model; }
    const SceneObject* GetTemplate() const override { return &_model; }

private:
    ISkinType _type;
    const SceneObject& _model;
};

TEST_F(SpareWidgetsTest, APreviewShowsOneItemOrOneCharacterWithOnePieceOfWearInEachSlot)
{
    const TestSkin item(
        ISkinType::item,
        game.Add(
            R"({ "children": [ { "scale": [0.5, 0.5, 0.5], "components": [ { "ModelRenderer": { "_model": "Pickaxe" } } ] } ] })"));
    const TestSkin character(ISkinType::character, game.Add(R"({ "components": [
        { "ModelRenderer": { "_model": "Player", "_groundShade": "None" } }, { "OutlinePreview": { "_fillColor": "#4E342C", "_outlineColor": "#1F8CF0" } } ] })"));
    const TestSkin wear(ISkinType::wear, game.Add(R"({ "components": [
        { "ModelRenderer": { "_model": "Player" } }, { "Equipmentizer": {} }, { "SkinnedWearPreview": {} } ] })"));
    auto& previews = Make<PreviewsHandler>("Skin Preview");
    // These are references to the live child lists, so they follow what is added and removed
    // below.
    const auto &items = previews.Owner().FindChild("Stage/Models/Item")->GetChildren(),
               &worn = previews.Owner().FindChild("Stage/Models/Wear")->GetChildren();
    // Neither call may show anything: there is no character yet to put the wear on, and a
    // character is not an item.
    previews.SetWearPreview(&wear, 0);
    previews.SetItemPreview(&character);
    EXPECT_EQ(game.CountLogged("Set Preview Wear Target"), 1);
    EXPECT_FALSE(previews.previewShowed);

    previews.SetItemPreview(&item);
    previews.ShowPreviewAnimation(ISkinType::item);
    previews.RunIdlePreviewAnimation(ISkinType::item);
    game.Run(1.2);
    EXPECT_EQ(items.at(0)->GetLocalScale().x, 440);
    EXPECT_EQ(items.at(0)->GetChildren()[0]->layer, Layers::Find("UI"));

    previews.SetCharacterPreview(&character);
    previews.ShowPreviewAnimation(ISkinType::character);
    game.Run(1);
    auto& body = *worn.at(0)->GetComponent<ModelRenderer>();
    for (const bool isOutlined : {true, false}) {
        body.GetComponent<OutlinePreview>()->SetOutline(isOutlined);
        EXPECT_EQ(body.material.GetFloat("_Lerp"), isOutlined);
    }
    // The third call takes the place of the first in slot 0, so the list ends up with the body and
    // two pieces. The item has gone since the character was set.
    for (const int slot : {0, 1, 0}) previews.SetWearPreview(&wear, slot);
    EXPECT_TRUE(items.empty());
    ASSERT_EQ(worn.size(), 3u);
    // The wear moves with the body because it shares the body's joints instead of having its own.
    EXPECT_EQ(worn[2]->GetComponent<ModelRenderer>()->GetJoint("Head"), body.GetJoint("Head"));
    previews.ClearPreview();
    EXPECT_TRUE(worn.empty());
}

}
