/*
 * Opens windows that have a close button and looks for pictures drawn over it, on two wide screens
 * and a tall one. Windows come from three sources: the manager's modules, the loader, and the
 * expedition popup, which is tried last on the map scene. One shared check resizes the screen,
 * searches for covers and hides the window again.
 */
#include "engine/canvas/Image.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/platform/Screen.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/ExpeditionLevels.hpp"
#include "support/Game.hpp"
#include "ui/UIElementLoader.hpp"
#include "ui/UIManager.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include "ui/screens/UILayer.hpp"
#include <gtest/gtest.h>

namespace {

// Both corners are converted and subtracted, so that the size is in screen units too and not in
// those of the element.
Rect OnScreen(const Element& element)
{
    const Rect rect = element.GetRect();
    const Vector2 corner = element.ToScreen(rect.position);
    return {corner, element.ToScreen(rect.Max()) - corner};
}

/// The names of the pictures that lie over a part of it.
std::string FindCovers(const Button& button)
{
    std::string covers;
    bool isAbove = false;
    for (const Element* element : Canvas::GetVisibleElements()) {
        const SceneObject& object = element->Owner();
        const auto* const image = dynamic_cast<const Image*>(element);
        // The list is taken to run from back to front: what comes before the button lies under it.
        // Its own children are left out below, since they are part of its look.
        if (&object == &button.Owner())
            isAbove = true;
        else if (isAbove && image && image->GetColor().a > 0 && !object.IsChildOf(button.Owner()) &&
                 OnScreen(*image).Overlaps(OnScreen(button.GetElement())))
            covers += object.name + " ";
    }
    return covers;
}

bool HasCloseButton(const UIElement& window)
{
    const auto buttons = window.Owner().GetComponentsInChildren<Button>(SceneObject::Search::All);
    return std::ranges::any_of(buttons, [](const Button* button) { return button->Owner().name == "Close"; });
}

}

TEST(CloseButton, NothingLiesOverItInAnyWindowOnAnyScreen)
{
    Game game;
    game.Run(1);
    for (const MoneyType money : {MoneyType::SoftCurrency, MoneyType::HardCurrency})
        User::GetData().AddMoneys(100, money, false, 0.0f);
    int free = 0;
    const auto expectFree = [&](UIElement& window) {
        for (const Vector2 screen : {Vector2{1280, 720}, {1024, 768}, {720, 1560}}) {
            Screen::Set(screen);
            game.Run(1);
            const Button* const close = Shown<Button>("Close");
            // A window that shows no such button passes here, which is why the buttons found are
            // counted as well.
            EXPECT_EQ(close ? FindCovers(*close) : "", "") << window.Owner().name << " on " << screen.x;
            free += close != nullptr;
        }
        window.Hide();
        game.Run(1);
    };
    // The expedition popup needs arguments to open, so it has its turn at the end.
    for (UIElement* window : UIManager::GetInstance()->GetModulesDirect<UIElement>())
        if (HasCloseButton(*window) && !dynamic_cast<UIExpeditionPopup*>(window) && !dynamic_cast<UILayer*>(window)) {
            window->Show();
            expectFree(*window);
        }
    auto& loader = *DiNodeExternal::Get<UIElementLoader>();
    for (const char* name : {"Menu Window", "Settings", "Mailbox", "Letter"}) { // made only when they are asked for
        UIElement* const window = loader.Load<UIElement>(name);
        ASSERT_TRUE(window) << name;
        expectFree(*window);
        // The check has already hidden it.
        loader.Unload(*window, /*hide*/ false);
    }
    DiNodeExternal::Get<AsyncLoadScene>()->LoadScene(AsyncLoadScene::MapScene);
    ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == AsyncLoadScene::MapScene; }));
    game.Run(1);
    ExpeditionTo("Harrowton").EnableEvent("HT7"); // which also has a goal
    auto& trip = *UIManager::GetModule<UIExpeditionPopup>();
    trip.Show("", UIExpeditionPopup::TypeScreen::Enter, ExpeditionTo("Harrowton"));
    expectFree(trip);
    // A window adds at most three, one for each screen, so this takes at least eleven windows.
    EXPECT_GT(free, 30);
}
