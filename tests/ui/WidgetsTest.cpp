/*
 * Checks small widgets on a test canvas: swiped pages, a bar that hides itself, a button that
 * calls for attention, resource tiles and an icon slot. The tests read a record with the widget
 * and the parts it refers to by id, call the widget and let frames pass until its animation should
 * be under way or over. Several checks interrupt one state with another, since what the first
 * leaves behind could spoil the second.
 */
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/time/Time.hpp"
#include "support/CanvasTest.hpp"
#include "support/Shown.hpp"
#include "ui/widgets/ButtonAccessController.hpp"
#include "ui/widgets/IconSlotWindow.hpp"
#include "ui/widgets/PerfectButtonAnimation.hpp"
#include "ui/widgets/ProgressBarObserver.hpp"
#include "ui/widgets/UIResourceSlots.hpp"
#include "ui/widgets/UIScrollSwipe.hpp"

using WidgetsTest = CanvasTest;

class PagesTest : public WidgetsTest {
public:
    /// `members`: of the `UIScrollSwipe`.
    SceneObject& MakeView(const std::string& members = "")
    {
        // The content is 900 wide in a view of 300, room for three pages. `members` follows the
        // last member of the component, so it must be empty or begin with a comma. Without bounds
        // the content may rest wherever a page asks for. The order of the children matters, as a
        // test picks the left arrow by index.
        return Read(root, R"({ "id": "view", "components": [
        { "Image": { "_size": [300, 200] } }, { "ScrollView": { "_content": "@pages", "_isHorizontal": true, "_isVertical": false, "_hasBounds": false } },
        { "UIScrollSwipe": { "pagesRect": "@pages", "scroll": "@view:ScrollView", "toogleParent": "@marks:ToggleGroup", "toogleTemplate": "@mark",
            "leftArrow": "@left:Group", "rightArrow": "@right:Group")" +
                              members + R"( } } ], "children": [
        { "id": "pages", "components": [ { "Element": { "_size": [900, 200] } } ] },
        { "id": "left", "components": [ { "Element": {} }, { "Group": {} } ] }, { "id": "right", "components": [ { "Element": {} }, { "Group": {} } ] },
        { "id": "marks", "components": [ { "Element": {} }, { "ToggleGroup": {} } ] },
        { "id": "mark", "active": false, "components": [ { "Element": {} }, { "Toggle": {} } ] } ] })");
    }
};

TEST_F(PagesTest, AuthoredPagesOpenAtTheFirstWhereverItLies)
{
    // The first page lies at 450 and not at 0, so opening must move the content there, and
    // NextPage by 300 to the second.
    const SceneObject& object = MakeView(R"(, "pages": [ { "pagePosition": 450 }, { "pagePosition": 150 } ])");
    const auto place = [&] {
        Frames(30);
        return object.Require<ScrollView>().GetContent()->GetAnchoredPosition().x;
    };
    EXPECT_EQ(place(), 450);
    object.Require<UIScrollSwipe>().NextPage();
    EXPECT_EQ(place(), 150);
}

TEST_F(PagesTest, AFlickTurnsThePageAndASlowDragGoesToTheNearestOne)
{
    SceneObject& object = MakeView();
    auto& pages = object.Require<UIScrollSwipe>();
    const auto add = [&](int count) {
        // Page i lies at -300 * i, which getPage turns back: -600 / -300 is page 2.
        for (int i = 0; i < count; ++i) pages.AddPage(-300.0f * float(i));
    };
    const auto getPage = [&] {
        Frames(30);
        return std::lround(object.Require<ScrollView>().GetContent()->GetAnchoredPosition().x / -300);
    };
    // Moves by `way` in even steps over `frames`, so the same way is a flick with few frames and a
    // slow drag with many. One more frame passes between the last move and the release.
    const auto drag = [&](float way, int frames) {
        Input& input = engine.Shared<Input>();
        input.Press(0, {640, 360});
        for (int i = 1; i <= frames; ++i) {
            Frames(1);
            input.Move(0, {640 + way * float(i) / float(frames), 360});
        }
        Frames(1);
        input.Release(0, {640 + way, 360});
    };
    add(3);
    Frames(5);
    // 60 of 300 is less than half a page, so it is the speed that turns it.
    drag(-60, 3);
    EXPECT_EQ(getPage(), 1) << "a flick";
    // At a slow pace 100 of 300 falls back to page 1, while the 200 below go on to page 2, the
    // nearer one.
    drag(-100, 40);
    EXPECT_EQ(getPage(), 1) << "a slow drag";
    drag(-200, 40);
    EXPECT_EQ(getPage(), 2);
    pages.NextPage();
    EXPECT_EQ(getPage(), 2);

    pages.ClearPages();
    add(2);
    // The content was last at page 2, which no longer exists; the flick has to end on a page that
    // does.
    drag(-60, 3);
    EXPECT_EQ(getPage(), 1) << "the last one that is left";
    pages.PreviousPage();
    EXPECT_EQ(getPage(), 0);

    int openDrags = 0;
    // Up at the start of a drag and down at its end: 0 afterwards means that the two came in
    // pairs, even for a drag that cuts into a slide.
    pages.OnStartDragEvent.Add(&pages, [&] { ++openDrags; });
    pages.OnEndDragEvent.Add(&pages, [&] { --openDrags; });
    const Group& left = object.GetChildren()[1]->Require<Group>();
    pages.NextPage();
    drag(-60, 3); // during the slide
    EXPECT_EQ(getPage(), 1);
    EXPECT_EQ(openDrags, 0);
    EXPECT_EQ(left.GetAlpha(), 1);
    // Switching the view off and on must bring back the first page, where nothing lies to the left
    // and the left arrow is invisible.
    object.SetActive(false);
    object.SetActive(true);
    EXPECT_EQ(getPage(), 0);
    EXPECT_EQ(left.GetAlpha(), 0);
}

TEST_F(WidgetsTest, BarsHideWhenThereIsNothingToTell)
{
    const auto make = [&](const std::string& hideType) -> ProgressBarObserver& {
        SceneObject& object = Read(
            root,
            R"({ "id": "bar", "components": [ { "Element": {} }, { "ProgressBarObserver": { "_hideType": ")" +
                hideType +
                R"(", "_text": "{0:F0}%", "_parent": "@body:Group", "_valueText": "@text", "_fillSlider": "@body:Slider" } } ],
            "children": [ { "id": "body", "name": "Body", "components": [ { "Element": {} }, { "Group": {} }, { "Slider": {} } ],
                "children": [ { "id": "text", "name": "Text", "components": [ { "Text": {} } ] } ] } ] })");
        return object.Require<ProgressBarObserver>();
    };
    const auto isShown = [&](ProgressBarObserver& bar, float value) {
        bar.SetValue(value);
        Frames(10);
        return bar.Owner().RequireChild("Body").IsActive();
    };
    struct Case {
        const char* hideType;
        bool atZero, atHalf, atOne;
    };
    // ShowIfChanged begins hidden because a first value of 0 is no change; it then shows for 0.5
    // and for 1.
    for (const Case& one :
         {Case{"None", true, true, true}, Case{"HideIfZero", false, true, true}, Case{"HideIfOne", true, true, false},
          Case{"HideIfZeroOrOne", false, true, false}, Case{"ShowIfChanged", false, true, true}}) {
        ProgressBarObserver& bar = make(one.hideType);
        EXPECT_EQ(isShown(bar, 0), one.atZero) << one.hideType;
        EXPECT_EQ(isShown(bar, 0.5f), one.atHalf) << one.hideType;
        EXPECT_EQ(isShown(bar, 1), one.atOne) << one.hideType;
    }
    ProgressBarObserver& bar = make("ShowIfChanged");
    bar.SetValue(0.256f);
    EXPECT_EQ(bar.Owner().RequireChild("Body/Text").Require<Text>().GetText(), "26%");
    Frames(95);
    // This change must start the wait afresh: the body is still there 190 frames after the first
    // change, 95 after this one.
    bar.SetValue(0.2f);
    Frames(95);
    EXPECT_TRUE(bar.Owner().RequireChild("Body").IsActive());
    bar.Owner().SetActive(false); // as the place may where it stands
    Frames(5);
    bar.Owner().SetActive(true);
    Frames(15);
    EXPECT_FALSE(bar.Owner().RequireChild("Body").IsActive());
    bar.SetActive(true);
    Frames(3);
    bar.SetActive(false);
    Frames(3);
    // The last call wins: the fade begun 3 frames before must not switch the body off later.
    bar.SetActive(true);
    Frames(20);
    EXPECT_TRUE(bar.Owner().RequireChild("Body").IsActive()) << "shown again while it faded";
}

TEST_F(WidgetsTest, AButtonCallsForAttentionUntilItIsStopped)
{
    SceneObject& object =
        Read(root, R"({ "id": "button", "components": [ { "Image": { "_size": [200, 80] } }, { "Button": {} },
        { "PerfectButtonAnimation": { "startDelay": 0.5, "playOnAwake": false, "flare": "@flare", "button": "@button" } },
        { "ButtonAccessController": { "button": "@button", "buttonAnimation": "@button:PerfectButtonAnimation" } } ],
        "children": [ { "id": "flare", "name": "Flare", "components": [ { "Image": { "_anchoredPosition": [-50, 3] } } ] } ] })");
    auto& call = object.Require<PerfectButtonAnimation>();
    const auto flare = [&] { return object.RequireChild("Flare").Require<Element>().GetAnchoredPosition(); };
    call.PlayAnimation();
    Frames(10);
    // Falls within the start delay. The pending start must be cancelled too, or the flare would
    // move in the 30 frames that follow.
    call.StopAnimation();
    Frames(30);
    EXPECT_EQ(flare(), (Vector2{-50, 3})) << "stopped before it began";

    object.SetActive(false);
    // Called while the object is off, so the request must be kept until it is switched on.
    call.PlayAnimation();
    object.SetActive(true); // its window opens
    Frames(26);
    Time::SetScale(0);
    Frames(10);
    EXPECT_GT(flare().x, 0);
    Frames(10);
    EXPECT_NE(object.GetLocalScale(), Vector3::one);
    auto& access = object.Require<ButtonAccessController>();
    // Disabling the button must put the flare and the scale back at once, as no frame runs before
    // the checks. Enabling it below starts the animation again.
    access.SetButtonState(false);
    EXPECT_EQ(flare(), (Vector2{-50, 3}));
    EXPECT_EQ(object.GetLocalScale(), Vector3::one);
    EXPECT_FALSE(object.Require<Button>().IsInteractive());
    access.SetButtonState(true);
    EXPECT_TRUE(call.IsPlaying());
}

TEST_F(WidgetsTest, AButtonThatNeedsTheInternetComesBackAsItWasAskedFor)
{
    SceneObject& object = Read(root, R"({ "id": "button", "components": [ { "Image": {} }, { "Button": {} },
        { "ButtonAccessController": { "button": "@button", "disableIfNoInternet": true } } ] })");
    auto& access = object.Require<ButtonAccessController>();
    // The machine may be with or without a connection, so the expectation asks the widget for
    // that. In either case a button that was asked to be disabled must stay so after it is
    // switched off and on.
    for (const bool isAskedFor : {false, true, false}) {
        access.SetButtonState(isAskedFor);
        object.SetActive(false);
        object.SetActive(true);
        EXPECT_EQ(object.Require<Button>().IsInteractive(), isAskedFor && access.HasIntenetConnection());
    }
}

TEST_F(WidgetsTest, TilesShowHowMuchThereIsAndIsNeeded)
{
    Read(
        root,
        R"({ "id": "slots", "components": [ { "Element": {} }, { "GridLayout": {} }, { "UIResourceSlots": { "_slotTemplate": "@slot", "_gridLayout": "@slots" } } ] ,
        "children": [ { "id": "slot", "components": [ { "Element": {} }, { "UIResourceSlot": { "_updateColor": true, "_icon": "@icon", "_countText": "@count", "_countLabel": "@count" } } ],
            "children": [ { "id": "icon", "components": [ { "Image": {} } ] }, { "id": "count", "name": "Count", "components": [ { "Text": {} } ] } ] } ] })");
    auto& slots = root.Owner().RequireInChildren<UIResourceSlots>();
    using Info = UIResourceSlot::UIResourceSlotInfo;
    Info wood, stone;
    wood.key = "wood";
    wood.count = 1000;
    stone.key = "stone";
    stone.count = 999;
    slots.UpdateSlots({wood, stone});
    UIResourceSlot *first = nullptr, *second = nullptr, *again = nullptr;
    ASSERT_TRUE(slots.IsHasSlotFromKey("wood", first));
    ASSERT_TRUE(slots.IsHasSlotFromKey("stone", second));
    const auto text = [](UIResourceSlot& slot) -> Text& { return slot.Owner().RequireChild("Count").Require<Text>(); };
    EXPECT_EQ(text(*first).GetText(), "1.0K");
    EXPECT_EQ(text(*second).GetText(), "999");
    // `true` comes with 1500 of 2000 and gives red text; 5 of 5 with `false` brings the dark
    // colour back.
    first->SetCountText(1500, 2000, true);
    EXPECT_EQ(text(*first).GetText(), "1.5K/2.0K");
    EXPECT_EQ(text(*first).GetColor(), (Color{1, 0.25f, 0.15f, 1}));
    first->SetCountText(5, 5, false);
    EXPECT_EQ(text(*first).GetText(), "5/5");
    EXPECT_EQ(text(*first).GetColor(), (Color{0.22f, 0.1f, 0.1f, 1}));

    slots.UpdateSlots({wood});
    EXPECT_TRUE(slots.IsHasSlotFromKey("wood", again));
    // The tile for wood is kept across the update rather than replaced, so a pointer to it still
    // holds.
    EXPECT_EQ(again, first);
    second->Owner().SetActive(false);
    EXPECT_EQ(slots.SlotsCount(), 1);
}

TEST_F(WidgetsTest, AnIconSlotThatIsShownChangesOnlyWhatItIsGiven)
{
    SceneObject& object =
        Read(root, R"({ "id": "slot", "active": false, "components": [ { "Image": {} }, { "Group": {} },
        { "IconSlotWindow": { "_view": { "_background": "@slot", "_icon": "@icon", "_text": "@text" } } } ], "children": [
        { "id": "icon", "components": [ { "Image": {} } ] }, { "id": "text", "components": [ { "Text": {} } ] } ] })");
    auto& slot = object.Require<IconSlotWindow>();
    const SceneObject &icon = *object.GetChildren()[0], &text = *object.GetChildren()[1];
    const auto frame = MakeOwned<Sprite>(), patient = MakeOwned<Sprite>();
    int showings = 0;
    slot.onScreenStartShow.Add(&slot, [&] { ++showings; });

    // The slot starts inactive and is given plain pointers, so both sprites have to live as long
    // as it shows them.
    slot.ShowWindow({.background = frame.get(), .icon = patient.get(), .text = "3"});
    Frames(20);
    // Just the text is given, so both sprites must stay. As the slot is already open, no second
    // start of showing is reported.
    slot.ShowWindow({.text = "2", .useBounce = true});
    EXPECT_EQ(text.Require<Text>().GetText(), "2");
    EXPECT_EQ(icon.Require<Image>().GetSprite(), patient.get());
    EXPECT_EQ(object.Require<Image>().GetSprite(), frame.get());
    EXPECT_EQ(showings, 1);
    Frames(6);
    EXPECT_GT(text.GetLocalScale().x, 1.1f);
    Frames(8);
    EXPECT_EQ(text.GetLocalScale(), Vector3::one);

    slot.HideWindow();
    EXPECT_FALSE(slot.IsShowed());
}
