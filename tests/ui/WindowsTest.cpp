/*
 * Plays the real game through its windows and checks what a touch meets, how often the opening and
 * closing sounds begin, and whether a window can be left again. FindFaults turns the state of the
 * canvas into a text that is empty when nothing is wrong, so a failed comparison prints the
 * buttons concerned. Visit walks along a path of buttons, asks FindFaults after each tap, and ends
 * with CloseAll, which also waits until no sound is muffled any more. The steps of a test build on
 * one another: a window left over from one path would be the one on top in the next.
 */
#include "backend/offers/UIOffer.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Mask.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Screen.hpp"
#include "hud/coming_soon/ComingSoonWindow.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include "quests/tutorials/NewFeatureWindow.hpp"
#include "resources/nodes/ResourceFinder.hpp"
#include "shop/Customer.hpp"
#include "support/Muffled.hpp"
#include "support/PressKey.hpp"
#include "ui/UIElementLoader.hpp"

/// Opens windows as a player does, and asks what a finger meets there.
class Windows : public Customer {
protected:
    /// The window to which an element belongs. None for the world, the HUD, and the rest of the interface.
    static const SceneObject* WindowOf(const Element* element)
    {
        // The loop does not stop at the first Backdrop: a match further up overwrites the one
        // below. A null element skips the loop and gives null.
        const SceneObject* window = nullptr; // the outermost: an offer may be a page of a list
        for (const SceneObject* object = element ? &element->Owner() : nullptr; object; object = object->GetParent())
            if (object->FindChild("Backdrop")) window = object;
        return window;
    }
    // Asks at the middle of the screen what a touch would meet. It is null when that is the world
    // or the HUD, so a window has to cover the middle to be noticed here.
    static const SceneObject* WindowOnTop() { return WindowOf(TouchRouter::FindTarget(Screen::Size() / 2)); }

    static bool GetsItsTouch(const Button& button)
    {
        // A finger may meet a picture or a label inside the button, so descent is compared and not
        // identity. Meeting nothing at all counts as not getting the touch.
        const Element* const met = TouchRouter::FindTarget(PixelOf(button));
        return met && met->Owner().IsChildOf(button.Owner());
    }
    static bool IsScrolledAway(const Button& button)
    {
        // The button's pixel is brought into the mask's own coordinates and compared with its
        // rect. A button without a mask above it cannot be scrolled away.
        const auto* const mask = button.Owner().GetComponentInParent<Mask>();
        return mask && !mask->GetElement().Contains(*mask->GetElement().FromScreen(PixelOf(button)));
    }
    /// Of the panel on which it lies.
    static bool IsInTheCorner(const Button& close)
    {
        constexpr float near = 40; // units
        // Turns canvas units into pixels by the shorter side. That side is 720 both for 1280x720
        // and for 720x1280, so the tolerance is the same number of pixels either way up.
        const float pixelsPerUnit = std::min(Screen::Size().x, Screen::Size().y) / Canvas::shortSide;
        // The first picture under the cross that is not part of the cross itself is taken for the
        // panel, and decides alone: the loop returns there. A cross with no picture under it is
        // not in a corner.
        for (const Element* element : Canvas::ElementsAt(PixelOf(close)))
            if (dynamic_cast<const Image*>(element) && !element->Owner().IsChildOf(close.Owner()))
                return Distance(PixelOf(close), element->ToScreen(element->GetRect().Max())) < near * pixelsPerUnit;
        return false;
    }

    static std::string FindFaults()
    {
        std::string faults;
        const SceneObject* const onTop = WindowOnTop();
        // A window that leaves the popup queue free could have an offer open on top of it. An
        // offer itself is exempt.
        if (onTop && !onTop->GetComponent<UIOffer>() && PopupQueueElement::IsScreenFree()) // which gives way by itself
            faults += "Offers open over " + onTop->name + ". ";
        for (const Element* element : Canvas::GetVisibleElements()) {
            const auto* const button = element->GetComponent<Button>();
            // What is scrolled out of its list cannot be touched, and that is no fault.
            if (!button || IsScrolledAway(*button)) continue;
            const std::string& name = element->Owner().name;
            // With no window open both sides are null, so the buttons of the HUD count as being on
            // top and have to get their touch as well.
            const bool isOnTop = WindowOf(element) == onTop, getsItsTouch = GetsItsTouch(*button);
            if (isOnTop && !getsItsTouch) faults += name + " is covered. ";
            // A cross under another window passes as long as it is covered. One that does get its
            // touch must belong to the window on top and lie in its corner.
            if (name == "Close" && getsItsTouch && !(isOnTop && IsInTheCorner(*button)))
                faults += "A × is not in the corner of the window on top. ";
        }
        return faults;
    }

    /// A list may be longer than its window.
    void ScrollTo(const std::string& button)
    {
        constexpr int mostPages = 5;
        const auto* const list = Shown<ScrollView>("List");
        // Five drags of a fifth of the screen make one screen height at most. Without a list, or
        // with the button already in sight, nothing is dragged; a button that stays hidden is left
        // for Press to deal with.
        for (int page = 0; list && !Shown<Button>(button) && page < mostPages; ++page) {
            Drag(*list, {0, Screen::Size().y / 5});
            game.Run(0.5);
        }
    }
    /// Taps one button after the other, looks at what opens, and closes all of it.
    void Visit(const std::vector<std::string>& buttons)
    {
        std::string way;
        for (const std::string& button : buttons) {
            // Grows with the taps, such as " > Menu > Open Settings", so that a failure names the
            // path up to the window at fault.
            way += " > " + button;
            ScrollTo(button);
            Press(button);
            game.Run(0.5);
            EXPECT_EQ(FindFaults(), "") << way << " on " << Screen::Size().x;
        }
        CloseAll();
    }
    void CloseAll()
    {
        constexpr int mostWindows = 5;
        for (int count = 0; WindowOnTop(); ++count) {
            // There is no break in the loop below, so the last visible cross in the canvas's order
            // is the one that is tapped.
            const Button* foremost = nullptr;
            for (const Element* element : Canvas::GetVisibleElements())
                if (element->Owner().name == "Close") foremost = element->GetComponent<Button>();
            // Five taps are allowed: if a window is still there when count is 5, this fails
            // instead of looping for ever. The assertion leaves CloseAll but not the test that
            // called it.
            ASSERT_TRUE(foremost && count < mostWindows) << WindowOnTop()->name << " does not close";
            Tap(*foremost);
            game.Run(1);
        }
        // Sounds may take a moment to come back after the last window has gone, so they get up to
        // three seconds.
        EXPECT_TRUE(game.RunUntil([] { return FindMuffled().empty(); }, 3)) << FindMuffled();
    }

    /// Counts how often he hears this sound. Equal ones that begin together are one.
    void Count(std::string_view clip, int& times)
    {
        constexpr double never = 1000;
        // The handler keeps a reference to times and a view of the clip's name, so both must
        // outlive the frames that are still to run.
        game.engine->onFrameEnd.Add(game.engine.get(), [clip, &times, last = never]() mutable {
            double latest = never; // seconds since it has begun
            for (const AudioSource* source : Scenes::FindComponents<AudioSource>())
                if (source->IsPlaying() && source->clip && source->clip->name == clip)
                    latest = std::min(latest, source->GetTime());
            // A beginning shows as a drop in the shortest playing time. With 1000, 0.05, 0.1, 1000
            // only the second value is below the one before it, which counts one. A second copy
            // that starts while the first is at 0.4 drops the value again and counts another.
            times += latest < std::exchange(last, latest);
        });
    }
};

TEST_F(Windows, GiveEachButtonItsTouchAndHaveTheirCrossInTheCorner)
{
    for (const Vector2 screen : {Vector2{1280, 720}, {720, 1280}}) {
        // Both screens start from the same save, because the paths below empty and fill the bag
        // and end on a trip.
        game.Start(Files::Read("tests/migrations/every-step-0.2/End.json"));
        Screen::Set(screen);
        ASSERT_TRUE(game.RunUntil([] { return Shown<Button>("Buy Offer"); }));
        game.Run(1);
        EXPECT_EQ(FindFaults(), "") << "the offer after a start on " << screen.x;
        CloseAll();
        for (const char* window : {"Vip Popup", "Craft Pack Popup", "Rate Us"}) { // which nobody asks for
            UIManager::GetModule<UIElement>(window)->Show();
            game.Run(1);
            EXPECT_EQ(FindFaults(), "") << window << " on " << screen.x;
            CloseAll();
        }
        EXPECT_EQ(FindFaults(), "") << "no window on " << screen.x;

        Visit({"Menu", "Open Settings"});
        Visit({"Menu", "Open Mail", "Mailbox Row(Clone)"});
        Visit({"More Coins"});
        Visit({"Gift"});
        Visit({"Crafting", "Laboratory", "Craft", "SKIP"});
        // Places whose board has a CRAFT button are visited by putting the player there; the pause
        // gives the board time to notice him.
        for (const auto* place : Scenes::FindComponents<ResourceFinder>()) {
            if (!place->Owner().FindChild("Board/CRAFT")) continue;
            PlayerRoot::Find()->SetPosition(place->Owner().GetPosition());
            game.Run(1.5);
            Visit({"CRAFT"});
        }

        // The loop walks over a copy of the list, since Remove works on the collection that the
        // slots come from. The paths that follow need an empty bag to meet "Get Missing".
        for (const auto& slot : std::vector(Bag().GetSlots())) Bag().Remove(slot->element, slot->amount);
        UIManager::GetModule<UICraftTable>()->EraseRecipeCraftCount(
            &Assets::Require<UpgradeRecipe>("Wrench Table Recipe"));
        for (const char* place : {"Workshop", "Forge", "Trader"})
            Visit({"Crafting", place, "Get Missing", "More Gems"});
        Builder::StandAt(Place("Pickaxe Bench"));
        Visit({"Get Missing"});
        // The same bench is visited twice, first with nothing and now with plenty, so that its
        // other button, "Buy", is met too.
        for (const char* item : {"Wood", "Plank", "Stone", "Screw", "Metal Plate", "Cap"}) Give(item, 200);
        game.Run(1);
        Visit({"Buy", "Open Skips"});

        // Visit would try to close what opens here. Nothing has to be closed after the trip, as
        // the next pass starts the game anew.
        Press("Map");
        game.Run(8); // the map shows him around
        Press("EXPLORE");
        EXPECT_EQ(FindFaults(), "") << "a trip on " << screen.x;
    }
}

TEST_F(Windows, AreHeardOnceWhenTheyOpenAndOnceWhenTheyClose)
{
    game.Start(Files::Read("tests/migrations/every-step-0.2/End.json"));
    game.frameLength = 0.05; // each frame looks at all sounds of the valley
    int opened = 0, closed = 0;
    // Both counters are attached before the wait for the offer, whose opening sound belongs to the
    // first sum.
    Count("Popup Open", opened);
    Count("Popup Close", closed);
    // The exchange sets the counters back to zero, so each call judges just the windows opened
    // since the one before.
    const auto closeAndExpect = [&](int windows, const std::string& way) {
        CloseAll();
        EXPECT_EQ(std::exchange(opened, 0), windows) << way;
        EXPECT_EQ(std::exchange(closed, 0), windows) << way;
    };

    ASSERT_TRUE(game.RunUntil([] { return Shown<Button>("Buy Offer"); }));
    {
        const PopupQueueElementTag film("film");
        // While the film is in the queue the offer is hidden, and after it the offer returns. One
        // opening and one closing are expected in all, so stepping aside and coming back must be
        // silent.
        PopupQueueElement::Add(film);
        game.Run(1);
        ASSERT_FALSE(Shown<Button>("Buy Offer"));
        PopupQueueElement::Remove(film);
        game.Run(1);
    }
    closeAndExpect(1, "the offer after a start, which has stepped aside for a film");
    for (const char* window : {"Vip Popup", "Craft Pack Popup", "Rate Us", "Get Resources"}) {
        UIManager::GetModule<UIElement>(window)->Show();
        game.Run(1);
        closeAndExpect(1, window);
    }

    // The number is that of the sounds expected, not of the taps: the last way has four buttons
    // and three openings.
    const std::pair<int, std::vector<const char*>> ways[] = {{2, {"Menu", "Open Settings"}},
                                                             {3, {"Menu", "Open Mail", "Mailbox Row(Clone)"}},
                                                             {1, {"Gift"}},
                                                             {1, {"More Coins"}},
                                                             {3, {"Crafting", "Laboratory", "Craft", "SKIP"}}};
    for (const auto& [windows, buttons] : ways) {
        for (const char* button : buttons) Press(button);
        closeAndExpect(windows, buttons.back());
    }
}

TEST_F(Windows, LetHimOutButNotInAgainWhenHeDrumsOnEscape)
{
    game.Start(Files::Read("tests/migrations/every-step-0.2/End.json"));
    ASSERT_TRUE(game.RunUntil([] { return Shown<Button>("Buy Offer"); }));
    int opened = 0;
    // Counts the changes from no window to a window. It begins with true because the offer is
    // already open at this point and must not count as newly opened.
    game.engine->onFrameEnd.Add(game.engine.get(), [&, wasOpen = true]() mutable {
        opened += !wasOpen && WindowOnTop();
        wasOpen = WindowOnTop();
    });
    const auto drum = [&](double pause) {
        constexpr int presses = 12;
        for (int press = 0; press < presses; ++press) {
            PressKey(Key::Escape);
            game.Run(pause);
        }
        game.Run(1);
        EXPECT_EQ(WindowOnTop(), nullptr) << pause;
    };

    // The offer is still open, so the first press closes it and the other eleven must not bring up
    // the menu.
    drum(0.17);
    EXPECT_EQ(opened, 0);
    // With nothing open the first press brings the menu and a later one closes it; after that the
    // menu must stay away. Twelve presses last from 0.72 s at the shortest pause to 5.4 s at the
    // longest.
    for (const double pause : {0.06, 0.17, 0.3, 0.45}) {
        opened = 0;
        drum(pause);
        EXPECT_EQ(opened, 1) << "the menu, at the first press, with " << pause;
        for (const char* button : {"Crafting", "Laboratory", "Craft", "SKIP"}) Press(button);
        opened = 0;
        drum(pause);
        EXPECT_EQ(opened, 0) << pause;
    }
}

TEST_F(Windows, WithNewsCloseByEscapeOrATapBesideThemButNotUnread)
{
    const auto open = [](bool isFeature) {
        if (!isFeature) return ComingSoonWindow::LoadAndShow(Assets::Require<ComingSoonConfig>("Next Valley").Data());
        auto* const window = DiNodeExternal::Get<UIElementLoader>()->Load<NewFeatureWindow>();
        window->ShowWindow(Assets::Require<NewFeatureModelConfig>("Second Chapter").Model());
    };
    const auto leave = [this](bool byKey) {
        // The pixel {1, 1} lies in a corner of the screen, beside the window.
        byKey ? PressKey(Key::Escape) : TapAt({1, 1});
        game.Run(2.5);
    };
    for (const bool isFeature : {false, true})
        for (const bool byKey : {false, true}) {
            open(isFeature);
            game.Run(0.3);
            // This first attempt comes after 0.3 s, too early to be obeyed. The 2.5 s that leave
            // then waits bring the button, so the same gesture works the second time.
            leave(byKey);
            EXPECT_TRUE(WindowOnTop()) << "its button has not come yet";
            leave(byKey);
            EXPECT_FALSE(WindowOnTop());
        }
}

TEST_F(Windows, MuffleNothingOnceTheirSceneHasEnded)
{
    game.Start(Files::Read("tests/migrations/every-step-0.2/End.json"));
    // Leaves the scene at the moment the window opens, and again when it has been open for a
    // second. Either way the window goes with its scene without having been closed by the player.
    for (const double open : {0.0, 1.0}) {
        Press("Crafting");
        game.Run(open);
        EXPECT_NE(FindMuffled(), "");
        Scenes::Load("World_2"); // as when he goes on with the copy of his account
        game.Run(4);
        EXPECT_EQ(FindMuffled(), "") << "open for " << open;
    }
}
