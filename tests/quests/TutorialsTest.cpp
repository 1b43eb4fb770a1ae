/*
 * Plays tutorial windows and hints in a whole running game and checks what is on the screen, what
 * takes a touch and what is left afterwards. Each test starts its own Game, lets time pass with
 * Run and then looks, because windows, hand and camera need frames to follow a change. Windows
 * come from LoadWindow and are driven by their models; the drag hint comes from the stick alone.
 */
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "engine/data/Assets.hpp"
#include "engine/platform/Screen.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "quests/tutorials/ImageCircleRaycast.hpp"
#include "quests/tutorials/NewFeatureWindow.hpp"
#include "quests/tutorials/PanelTutorialWindow.hpp"
#include "support/Game.hpp"
#include "support/Shown.hpp"
#include "ui/UIElementLoader.hpp"
#include <gtest/gtest.h>

// Hands out a plain reference, so a test that outlives its window has to keep a Ref instead.
template <class T> static T& LoadWindow() { return *DiNodeExternal::Get<UIElementLoader>()->Load<T>({}, false); }

TEST(Tutorials, OnlyTouchesNearTheHandGetThroughAndAFilmTakesItAway)
{
    Game game;
    game.Run(1);
    const Button& menu = ShownButton("Menu");
    auto& window = LoadWindow<PanelTutorialWindow>();
    window.ShowWindow({.showHandAnimation = true, .showPanel = true, .handTarget = menu.GetComponent<Element>()});
    game.Run(1);

    const auto& circle = window.Owner().RequireInChildren<ImageCircleRaycast>();
    // Upright first, then on its side. One frame after the turn the opening must lie over the
    // button again, or the touch would end at the circle.
    for (const Vector2 screen : {Vector2{720, 1560}, Vector2{1280, 720}}) {
        Screen::Set(screen); // he turns his phone
        game.RunFrame();
        EXPECT_EQ(TouchRouter::FindTarget(PixelOf(menu)), menu.GetComponent<Element>()) << screen.x;
    }
    // Contains is true where the circle stops a touch, so the opening is where it is false. Its
    // radius lies between 59 and 61, measured in the circle's own units and not in screen pixels,
    // hence FromScreen and ToScreen.
    const Vector2 goal = *circle.FromScreen(PixelOf(menu));
    EXPECT_FALSE(circle.Contains(goal - Vector2{59, 0}));
    EXPECT_TRUE(circle.Contains(goal - Vector2{61, 0}));
    EXPECT_EQ(TouchRouter::FindTarget(circle.ToScreen(goal - Vector2{61, 0})), &circle);

    menu.Owner().SetActive(false);
    game.RunFrame();
    EXPECT_FALSE(circle.IsLive()) << "or he could do nothing any more";
    menu.Owner().SetActive(true);

    window.ShowWindow({.showHandAnimation = true, .handTarget = menu.GetComponent<Element>()});
    game.Run(1);
    EXPECT_FALSE(circle.IsLive()) << "a hand alone stops no touch";

    const SceneObject& hand = window.Owner().RequireChild("Main/Hand");
    // The cutaway lasts as long as this handle is held; reset ends it, and the hand returns in the
    // frames after that.
    auto film = CameraCutaway::Take({.hud = true});
    game.Run(1);
    EXPECT_FALSE(hand.IsActiveInHierarchy());
    film.reset();
    game.Run(1);
    EXPECT_TRUE(hand.IsActiveInHierarchy());
}

TEST(Tutorials, ACardThatIsShownTwiceHasItsSlotsAndRunsItsActionOnce)
{
    Game game;
    int runs = 0;
    NewFeatureModel model;
    model.TitleNameString = {"Plank", "item_plank", ""};
    model.DescriptionString = {"", "item_stone", ""};
    model.ButtonText.localizationKey = "item_wood";
    model.okButtonAction = [&] { ++runs; };
    model.includePartsList = {true, true, true, true, false, false}; // but he must be able to close it
    model.iconSlots = {{.icon = &Assets::Require<Sprite>("Plank"), .text = "x4"}};
    // A Ref turns false when its window is destroyed, which is how the test sees below that the
    // tap closed it.
    const Ref window = &LoadWindow<NewFeatureWindow>();
    // The second call must replace the contents of the first: one "x4" slot, one description, one
    // place in the queue and, after the tap, one run of the action.
    window->ShowWindow(model);
    window->ShowWindow(model);
    game.Run(3);
    EXPECT_EQ(std::ranges::count(ShownTexts(), "x4"), 1);
    EXPECT_EQ(std::ranges::count(ShownTexts(), "Stone"), 1);
    EXPECT_EQ(PopupQueueElement::Elements().size(), 1u);

    // The label comes from the key item_wood in the model.
    Tap("Wood");
    game.Run(1);
    EXPECT_EQ(runs, 1);
    EXPECT_FALSE(window);
    EXPECT_TRUE(PopupQueueElement::Elements().empty());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST(Tutorials, FromTheSecondLaunchOnTheFirstDragShowsTheHint)
{
    Game game;
    // Pulls the stick and tells whether the camera hint starts within 0.3 seconds. Between tasks,
    // the current quest is completed first. The stick is released in either case, so the next call
    // is a new drag.
    const auto dragShowsHint = [&](bool isBetweenTasks = false) {
        game.Run(4);
        if (isBetweenTasks) Scenes::Require<ValidatorsSequence>().lastActivatedQuest()->ValidationComplete();
        game.HoldStick({1, 0});
        const bool isShown = game.RunUntil(CameraStaticService::IsRunning, 0.3);
        game.ReleaseStick();
        return isShown;
    };
    EXPECT_FALSE(dragShowsHint());
    game.Restart();
    // The hint comes once in a launch: the first drag after the restart shows it, the second does
    // not.
    EXPECT_TRUE(dragShowsHint());
    EXPECT_FALSE(dragShowsHint());
    game.PassSteps("Feast");
    game.Restart();
    EXPECT_FALSE(dragShowsHint(/*isBetweenTasks*/ true));
}
