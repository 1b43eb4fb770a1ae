/*
 * Runs popups through their controller: a call picks a free popup or makes one, a chain of setters
 * fills it, and it fades when its time is over. The tests cover the reuse of finished and running
 * popups, their place in the world or on screen, lock messages, and gains that add up. Because
 * popups are shared, several checks ask that nothing of an earlier use remains.
 */
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/data/Assets.hpp"
#include "support/Game.hpp"
#include "ui/UIManager.hpp"
#include "ui/popups/LockMessage.hpp"
#include "ui/popups/PopupsController.hpp"
#include <gtest/gtest.h>

static PopupsController& Popups() { return *UIManager::GetModule<PopupsController>(); }
static float AlphaOf(const Component& popup) { return popup.Require<Group>().GetAlpha(); }

TEST(Popups, FadeAfterTheirTimeAndAreUsedAgain)
{
    Game game;
    TextPopup* const popup = Popups().RunPopup<TextPopup>(2, {1, 1}).SetText("Storage is full", 26).Get();
    // With 2 s to live it is still full at 1.98 s, fading at 2.38 s and gone at 2.58 s.
    game.Run(1.98);
    EXPECT_EQ(AlphaOf(*popup), 1);
    EXPECT_NE(Shown<Element>("Storage is full"), nullptr);
    game.Run(0.4);
    EXPECT_LT(AlphaOf(*popup), 1);
    EXPECT_TRUE(Popups().isPopupRunning<TextPopup>());
    game.Run(0.2);
    EXPECT_FALSE(Popups().isPopupRunning<TextPopup>());
    EXPECT_FALSE(popup->Owner().IsActive());

    // The finished popup is taken again. The next call finds it busy and gets another.
    EXPECT_EQ(Popups().RunPopup<TextPopup>(2, {1, 1}).Get(), popup);
    EXPECT_NE(Popups().RunPopup<TextPopup>(2, {1, 1}).Get(), popup);
    game.Run(1);
    const std::vector<Ref<TextPopup>> known{popup};
    int closed = 0;
    popup->onClose.Add(popup, [&](Popup*) { ++closed; });
    const auto isKnown = [](const TextPopup&) { return true; };
    // Unlike a plain run, this may take a popup that is still running. One second of its two had
    // passed, so without a fresh start it would be fading 1.9 s later.
    EXPECT_EQ(Popups().RunWithReuse<TextPopup>(2, {1, 1}, known, isKnown).Get(), popup);
    game.Run(1.9);
    EXPECT_EQ(AlphaOf(*popup), 1) << "its time began anew";
    Popups().CloseAllPopups<TextPopup>();
    game.Run(1);
    // Starting it anew did not count as closing.
    EXPECT_EQ(closed, 1);

    // An unknown name gives an empty result, on which the setters can still be chained.
    EXPECT_FALSE(
        Popups().RunPopup<TextPopup>("Nobody", 2, {1, 1}).SetText("?", 20).SetAnimation(PopupAnimation::Up, 5));
    EXPECT_EQ(game.CountLogged("no avaialable popup of this type"), 1);
}

TEST(Popups, StandInTheWorldOrOnTheScreenAsTheyAreTold)
{
    Game game;
    const Vector3 place{1, 2, -34};
    TextIconPopup* const popup = Popups()
                                     .RunPopup<TextIconPopup>("Require Level Popup 2", 1, {0.01f, 0.01f})
                                     .SetPositionData(PopupSpace::WorldSpace, place)
                                     .SetAnimation(PopupAnimation::Up, 1)
                                     .Get();
    EXPECT_FALSE(popup->Require<Element>().GetCanvas()->IsOnScreen());
    EXPECT_EQ(popup->Owner().GetPosition(), place);
    EXPECT_FLOAT_EQ(popup->Owner().GetLocalScale().x, 0.01f);
    // The inner parentheses keep the macro from splitting its arguments at the comma in the
    // braces.
    EXPECT_EQ(popup->Require<Element>().GetSize(), (Vector2{430, 96}));
    game.Run(2);
    EXPECT_FALSE(popup->Owner().IsActive());

    Popups()
        .RunPopup<TextIconPopup>("Require Level Popup 2", 1, {1, 1})
        .SetPositionData(PopupSpace::CanvasSpace, {50, 70, 0});
    // The same popup again, now moved from the world to the screen.
    EXPECT_TRUE(popup->Owner().IsActive());
    EXPECT_TRUE(popup->Require<Element>().GetCanvas()->IsOnScreen());
    EXPECT_EQ(popup->Require<Element>().GetAnchoredPosition(), (Vector2{50, 70}));
}

TEST(Popups, ALockMessageShowsItsOwnIconOrALockAndKnowsWhenItIsGone)
{
    Game game;
    LockMessage vines, gate;
    const auto shownIcon = [] { return RequireShown<Image>("Icon").GetSprite()->name; };
    const auto height = [] { return RequireShown<Element>("Require Level Popup 2(Clone)").GetSize().y; };
    EXPECT_TRUE(vines.Show({"lvl 2", "FLAMETHROWER", &Assets::Require<Sprite>("Wood")}, {0, 2, -30}, 1));
    game.Run(0.5);
    EXPECT_TRUE(vines.IsShown() && !gate.IsShown());
    EXPECT_EQ(shownIcon(), "Wood");
    const float heightOfTwoLines = height();
    game.Run(1);
    EXPECT_FALSE(vines.IsShown());

    // With no icon given the lock appears, and with no second line the popup is lower and the old
    // line is gone.
    gate.Show({"Closed"}, {0, 2, -30}, 1);
    game.Run(0.5);
    // A message must not take the popup for its own once another message is using it.
    EXPECT_TRUE(gate.IsShown() && !vines.IsShown()) << "also when it is the same popup";
    EXPECT_EQ(shownIcon(), "Lock");
    EXPECT_FALSE(Shown<Text>("FLAMETHROWER"));
    EXPECT_LT(height(), heightOfTwoLines);
}

TEST(Popups, GainsOfOneItemAddUpWhileTheyFollowEachOther)
{
    Game game;
    Sprite* const wood = &Assets::Require<Sprite>("Wood");
    Sprite* const stone = &Assets::Require<Sprite>("Stone");
    // The sprite is both the picture and the key under which the amounts are added up.
    const auto gain = [&](float amount, Sprite* icon) {
        return Popups()
            .RunPopup<CountIconPopup>(0.75f, {1, 1})
            .SetSprite(icon)
            .SetCountValue(amount, 1, icon)
            ->GetText()
            ->GetText();
    };
    EXPECT_EQ(gain(1, wood), "+1");
    // Less than the 0.75 s a popup lives, so the second piece of wood joins the first: 1 and 1
    // make 2.
    game.Run(0.5);
    EXPECT_EQ(gain(1, wood), "+2");
    EXPECT_EQ(gain(2.5f, stone), "+2.5");
    EXPECT_EQ(CountIconPopup::GetIndexOfCountData(stone), 1);
    // Wood has place 0 and stone 1, so an item not yet counted gets 2.
    EXPECT_EQ(CountIconPopup::GetIndexOfCountData(&Assets::Require<Sprite>("Plank")), 2);
    // Long enough for all sums to be forgotten, so wood starts again at 1.
    game.Run(3);
    EXPECT_EQ(gain(1, wood), "+1");
    EXPECT_EQ(CountIconPopup::GetIndexOfCountData(stone), 1) << "the next free place";
}
