/*
 * Checks on a test canvas how windows show, hide, close and unload, how the UIManager finds them
 * and how the popup queue keeps its list. MakeWindow builds a window from a record and hands it to
 * the loader; the tests then step by frames to stop inside an animation. `closed` counts the
 * closings that the windows of a test report, so a hide that is called back must leave it
 * unchanged.
 */
#include "engine/canvas/Group.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include "support/CanvasTest.hpp"
#include "ui/UIElementLoader.hpp"
#include "ui/UIManager.hpp"

namespace {
// A second window class, so that a search by class has something other than a plain UIElement to
// find; MakeWindow creates it by its name in the record.
class TestTraderWindow final : public UIElement {
public:
    DESCRIBED(TestTraderWindow);
};
DESCRIBE(TestTraderWindow) {}
}

class UIElementTest : public CanvasTest {
public:
    UIManager& manager = root.Owner().AddComponent<UIManager>();
    UIElementLoader& loader = Make<Element>(root, {}, {}, "Loader").Owner().AddComponent<UIElementLoader>();
    int closed = 0;

    UIElementTest() { DiNodeExternal::Add(loader); }

    /// With a panel and a backdrop, known to the manager.
    UIElement& MakeWindow(const std::string& settings = "{}", const std::string& type = "UIElement")
    {
        // `settings` must be a whole JSON object, as it becomes the value of the component. It can
        // point into the window through "@window", the id given here.
        SceneObject& object = Read(
            root, R"({ "id": "window", "name": "Window", "components": [ { "Element": {} }, { "Group": {} }, { ")" +
                      type + R"(": )" + settings + R"( } ], "children": [
            { "name": "Backdrop", "components": [ { "Element": {} }, { "Group": {} } ] }, { "name": "Panel", "components": [ { "Element": {} } ] } ] })");
        auto& window = object.Require<UIElement>();
        window.onScreenClose.Add(&window, [this] { ++closed; });
        loader.Add(window);
        return window;
    }
    static float Alpha(const UIElement& window) { return window.Require<Group>().GetAlpha(); }
    static SceneObject& Part(const UIElement& window, const char* name) { return window.Owner().RequireChild(name); }
};

TEST_F(UIElementTest, AWindowComesAndGoesWhileTheGameIsPaused)
{
    // With the scale at 0 game time stands still, so the fades must not depend on it.
    Time::SetScale(0);
    UIElement& window = MakeWindow(R"({ "_fadeBlackout": true, "_blackout": "@window/Backdrop:Group" })");
    const Ref backdrop = &Part(window, "Backdrop");
    backdrop->SetParent(&root.Owner()); // it may lie behind other windows, too
    window.Show();
    EXPECT_EQ(Alpha(window), 0);
    Frames(16);
    EXPECT_EQ(Alpha(window), 1);

    window.Hide();
    Frames(5);
    EXPECT_FALSE(window.IsShowed());
    window.Show();
    Frames(16);
    EXPECT_EQ(Alpha(window), 1);
    EXPECT_EQ(closed, 0) << "it was called back in time";
    EXPECT_EQ(backdrop->Require<Group>().GetAlpha(), 1);

    const Ref<UIElement> held = &window;
    window.HideAndUnload();
    // The second call must not lead to a second report of the closing.
    window.HideAndUnload();
    Frames(14);
    EXPECT_EQ(closed, 0);
    Frames(3);
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(held);
    // The backdrop was moved out of the window, so it outlives the window and has to be switched
    // off separately.
    EXPECT_FALSE(backdrop->IsActive());
    EXPECT_EQ(UIManager::GetModule<UIElement>(), nullptr);
}

TEST_F(UIElementTest, EachWayOfShowingFindsWhatTheOneBeforeHasLeft)
{
    UIElement& window =
        MakeWindow(R"({ "_showAnimation": "Fade", "_hideAnimation": "FadeAndScale", "panelScale": "@window/Panel",
        "_fadeBlackout": true, "_blackout": "@window/Backdrop:Group" })");
    int ends = 0;
    window.onScreenEndShow.Add(&window, [&] { ++ends; });
    window.Show();
    Frames(5);
    window.Hide();
    window.Hide();
    // Two ends are expected by now, though the showing had run for just 5 frames when Hide was
    // called.
    EXPECT_EQ(ends, 2);
    Frames(16);
    EXPECT_EQ(Part(window, "Panel").GetLocalScale(), Vector3{});
    EXPECT_FALSE(Part(window, "Backdrop").IsActive());

    // The way out shrank the panel to zero and the way in merely fades, so Show must restore the
    // scale itself.
    window.Show();
    Frames(16);
    EXPECT_EQ(Part(window, "Panel").GetLocalScale(), Vector3::one);
    EXPECT_EQ(Part(window, "Backdrop").Require<Group>().GetAlpha(), 1);
    window.Hide();
    Frames(5);
    window.Show();
    Frames(30);
    EXPECT_EQ(Part(window, "Panel").GetLocalScale(), Vector3::one) << "the way out does not go on";
    EXPECT_TRUE(Part(window, "Backdrop").IsActive());

    window.InstantHide();
    // These are the first full hide and this one; the hide that Show called back does not count.
    EXPECT_EQ(closed, 2);
    EXPECT_FALSE(Part(window, "Backdrop").IsActive());
    window.onScreenClose.Add(&window, [&] { window.Show(); });
    window.Show();
    window.InstantHide();
    EXPECT_TRUE(window.IsShowed()) << "shown again while it closed";
}

TEST_F(UIElementTest, ModulesAreFoundByClassAndNameInTheOrderOfTheHierarchy)
{
    UIElement& first = MakeWindow();
    UIElement& shop = MakeWindow("{}", "TestTraderWindow");
    shop.Owner().name = "Trader";
    EXPECT_EQ(UIManager::GetModule<UIElement>(), &first);
    EXPECT_EQ(UIManager::GetModule<TestTraderWindow>().Get(), &shop);
    EXPECT_EQ(UIManager::GetModule<UIElement>("Trader"), &shop);
    EXPECT_EQ(UIManager::GetModule<TestTraderWindow>("trader"), nullptr);
    EXPECT_EQ(manager.GetModulesDirect<UIElement>(), (std::vector{&first, &shop}));

    Element& other = MakeCanvas("Other");
    const Ref<Element> held = &other;
    other.Owner().AddComponent<UIManager>();
    EXPECT_FALSE(held) << "a scene has one manager";
    EXPECT_EQ(UIManager::GetInstance(), &manager);

    // The handler runs when the frame after Unload is drawn: the window has to be gone before
    // that, not after.
    engine.onDraw.Add(&manager, [closed = Ref(&shop)] { EXPECT_FALSE(closed) << "it is in this frame's picture"; });
    loader.Unload<TestTraderWindow>("", false);
    Frames(1);
    EXPECT_EQ(UIManager::GetModule<TestTraderWindow>(), nullptr);
    EXPECT_EQ(loader.FindInstanced<UIElement>(), &first);
}

TEST_F(UIElementTest, WhatHoldsTheScreenBusyLeavesTheListWithItsOwner)
{
    int changes = 0;
    PopupQueueElement::OnChangeElementsCount.Add(&manager, [&] { ++changes; });
    SceneObject& cutscene = SceneObject::Create("Cutscene");
    const PopupQueueElementTag first("camera", &cutscene), second("camera");
    PopupQueueElement::Add(first);
    PopupQueueElement::Add(second);
    // Adding the same tag again leaves the list at two but is still reported, hence three changes.
    PopupQueueElement::Add(second);
    EXPECT_EQ(PopupQueueElement::Elements().size(), 2u);
    EXPECT_EQ(changes, 3);

    SceneObject& window = SceneObject::Create("Offer");
    window.AddComponent<PopupQueueElement>();
    EXPECT_EQ(PopupQueueElement::Elements().back()->tag, "Offergo enabled");
    window.SetActive(false);
    cutscene.DestroyNow();
    EXPECT_EQ(PopupQueueElement::Elements().size(), 1u);
    PopupQueueElement::Remove(second);
    EXPECT_TRUE(PopupQueueElement::Elements().empty());
    // Four steps have followed since the count was 3: adding the component, switching it off,
    // destroying the cutscene and removing `second`. Just one of them was reported.
    EXPECT_EQ(changes, 4);
}
