#include "engine/canvas/Group.hpp"
#include "engine/canvas/Mask.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/controls/DropDown.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "engine/canvas/controls/TextField.hpp"
#include "engine/canvas/controls/Toggle.hpp"
#include "engine/canvas/layout/LinearLayout.hpp"
#include "support/CanvasTest.hpp"
#include "support/Shown.hpp"

class ControlTest : public CanvasTest {
public:
    std::string said;

    Button& MakeButton(Element& parent, Vector2 position, const std::string& name, Vector2 size = {200, 100})
    {
        Button& button = Make(parent, position, size, name).Owner().AddComponent<Button>();
        button.onClick.Add(&button, [this, name] { said += name + " "; });
        return button;
    }
    std::string Said() { return std::exchange(said, {}); }
};

TEST_F(ControlTest, AButtonIsClickedWhenTheFingerComesAndGoesOnIt)
{
    Button& craft = MakeButton(root, {}, "craft");
    Make<Text>(craft.GetElement(), {}, {100, 30}).SetText("Craft");
    Tap(*Shown<Button>("Craft"));
    EXPECT_EQ(Said(), "craft ");
    Drag(craft, {60, 0}); // nothing else wants the movement
    EXPECT_EQ(Said(), "craft ");
    Drag(craft, {300, 0});
    EXPECT_EQ(Said(), "");

    craft.SetInteractive(false);
    Tap(craft);
    EXPECT_EQ(Said(), "");
    craft.Click();
    craft.Owner().SetActive(false);
    craft.Click();
    EXPECT_EQ(Said(), "craft craft ");
    craft.SetInteractive(true);
    craft.Owner().SetActive(true);

    Group& group = root.Owner().AddComponent<Group>();
    group.SetInteractive(false);
    Tap(craft);
    EXPECT_EQ(Said(), "");
    EXPECT_FALSE(Canvas::ElementsAt(PixelOf(craft)).empty());
    group.SetInteractive(true);
    craft.onClick.Add(&craft, [&] { craft.Owner().DestroyNow(); });
    Tap(craft);
    EXPECT_EQ(Said(), "craft ");
    EXPECT_EQ(Shown<Button>("craft"), nullptr);
}

TEST_F(ControlTest, SmallButtonsAreMetBesideThem)
{
    Element& panel = Make(root, {}, {600, 300});
    MakeButton(panel, {0, 0}, "left", {40, 40});
    MakeButton(panel, {60, 0}, "right", {40, 40});
    const auto tap = [&](Vector2 offset) {
        Input& input = engine.Shared<Input>();
        input.Press(0, Vector2{640, 360} + offset);
        input.Release(0, Vector2{640, 360} + offset);
        Frames(2);
        return Said();
    };
    EXPECT_EQ(tap({-40, 40}), "left ");
    EXPECT_EQ(tap({-50, 0}), "");
    EXPECT_EQ(tap({26, 0}), "left "); // the nearer one
    EXPECT_EQ(tap({34, 0}), "right ");
    EXPECT_EQ(tap({15, 0}), "left "); // on it, though the other one reaches here
    Make(root, {}, {600, 300}, "window");
    EXPECT_EQ(tap({-40, 40}), "");
}

TEST_F(ControlTest, AtMostOneToggleOfAGroupIsOn)
{
    ToggleGroup& group = root.Owner().AddComponent<ToggleGroup>();
    std::vector<Toggle*> tabs;
    for (int i = 0; i < 3; ++i) {
        tabs.push_back(&Make(root, {300.f * float(i - 1), 0}, {100, 100}).Owner().AddComponent<Toggle>());
        tabs[i]->SetGroup(&group);
        tabs[i]->onValueChanged.Add(tabs[i],
                                    [this, i](bool isOn) { said += std::to_string(i) + (isOn ? "+ " : "- "); });
    }
    tabs[1]->SetOn(true);
    EXPECT_EQ(Said(), "1+ ");
    Tap(*tabs[2]);
    EXPECT_EQ(Said(), "1- 2+ ");
    Tap(*tabs[2]);
    EXPECT_EQ(Said(), "");
    tabs[0]->SetGroup(nullptr);
    Tap(*tabs[0]);
    Tap(*tabs[0]);
    EXPECT_EQ(Said(), "0+ 0- ");
    EXPECT_TRUE(tabs[2]->IsOn());
}

TEST_F(ControlTest, ASliderFollowsTheFinger)
{
    Slider& slider = Make(root, {}, {400, 100}).Owner().AddComponent<Slider>();
    slider.SetRange(0, 10);
    slider.onValueChanged.Add(&slider, [this](float value) { said += std::to_string(int(value)) + " "; });
    Tap(slider);
    EXPECT_EQ(Said(), "5 ");
    Drag(slider, {500, 0});
    EXPECT_EQ(slider.GetValue(), 10);
    said.clear();
    slider.ShowValue(2);
    EXPECT_EQ(Said(), "");
    EXPECT_EQ(slider.GetValue(), 2);
}
