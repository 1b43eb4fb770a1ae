/*
 * Works the controls of a canvas as a player would, with touches, the wheel and keys, and checks
 * their values, events and visible texts. In ControlTest the callbacks write into one string,
 * which Said returns and empties, so each check sees only what was reported since the last one.
 * ScrollTest adds a scroll view with ten buttons as its rows. Time passes in the frames that a
 * test runs, which is why some run a few between taps that are to count separately.
 */
#include "engine/canvas/Group.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/controls/DropDown.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "engine/canvas/controls/TextField.hpp"
#include "engine/canvas/controls/Toggle.hpp"
#include "engine/time/Time.hpp"
#include "support/CanvasTest.hpp"
#include "support/Shown.hpp"

class ControlTest : public CanvasTest {
public:
    std::string said;

    Button& MakeButton(Element& parent, Vector2 position, const std::string& name, Vector2 size = {200, 100})
    {
        Button& button = Make(parent, position, size, name).Owner().AddComponent<Button>();
        // The name is copied into the callback, because the caller's string may be a temporary
        // that is gone by the time of the click.
        button.onClick.Add(&button, [this, name] { said += name + " "; });
        return button;
    }
    std::string Said() { return std::exchange(said, {}); }
};

TEST_F(ControlTest, AButtonIsClickedWhenTheFingerComesAndGoesOnIt)
{
    Button& craft = MakeButton(root, {}, "craft");
    Make<Text>(craft.GetElement(), {}, {100, 30}).SetText("Craft");
    // The finger meets the label, and the click has to reach the button that the label lies on.
    Tap("Craft");
    EXPECT_EQ(Said(), "craft ");
    // From the middle of a button 200 wide, 60 units still end on it, while the 300 further down
    // end beyond its edge at 100.
    Drag(craft, {60, 0}); // nothing else wants the movement
    EXPECT_EQ(Said(), "craft ");
    Drag(craft, {300, 0});
    EXPECT_EQ(Said(), "");

    craft.SetInteractive(false);
    Tap(craft);
    EXPECT_EQ(Said(), "");
    // Click called from code works even when the button is not interactive or its object is
    // switched off; only the finger is refused.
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
    // A group that is not interactive stops the clicks, yet its elements are still found under the
    // finger.
    EXPECT_FALSE(Canvas::ElementsAt(PixelOf(craft)).empty());
    group.SetInteractive(true);
    // The button is destroyed from within its own onClick. The callback added first has already
    // written "craft ", and nothing may touch the button afterwards.
    craft.onClick.Add(&craft, [&] { craft.Owner().DestroyNow(); });
    Tap(craft);
    EXPECT_EQ(Said(), "craft ");
    EXPECT_EQ(Shown<Button>("craft"), nullptr);
}

TEST_F(ControlTest, AFingerThatRestsPressesWhatItWasPutOnWhereverThatHasGone)
{
    Button& buy = MakeButton(root, {}, "buy");
    Element& window = Make(root, {}, {2000, 2000}, "window");
    window.Owner().SetActive(false);
    // Presses the button, moves it away after one frame and lets go near the old place. The pixel
    // is taken before the move; afterwards the button covers 200 to 400 and no longer lies under
    // the finger.
    const auto pressAsItLeaves = [&](Vector2 way, bool opensWindow = false) {
        buy.GetElement().SetAnchoredPosition({});
        const Vector2 pixel = PixelOf(buy);
        engine.Shared<Input>().Press(0, pixel);
        Frames(1);
        buy.GetElement().SetAnchoredPosition({300, 0});
        window.Owner().SetActive(opensWindow);
        engine.Shared<Input>().Release(0, pixel + way);
        // Leaves time between this release and the press of the next call.
        Frames(20);
        return Said();
    };
    // Three pixels still count as resting; forty are a movement, and the press is lost.
    EXPECT_EQ(pressAsItLeaves({3, 0}), "buy ");
    EXPECT_EQ(pressAsItLeaves({40, 0}), "");
    EXPECT_EQ(pressAsItLeaves({}, true), "") << "it lies behind the window";
    window.Owner().SetActive(false);
    // The card covers the place where the button has gone but not the finger, so the press counts.
    // The window above covered both.
    Make(root, {300, 0}, {200, 100}, "card");
    EXPECT_EQ(pressAsItLeaves({}), "buy ");
}

TEST_F(ControlTest, SmallButtonsAreMetBesideThem)
{
    Element& panel = Make(root, {}, {600, 300});
    // The left button covers -20 to 20 and the right one 40 to 80, which leaves a gap of 20 units
    // between them.
    MakeButton(panel, {0, 0}, "left", {40, 40});
    MakeButton(panel, {60, 0}, "right", {40, 40});
    const auto tap = [&](Vector2 offset) {
        TapAt(Vector2{640, 360} + offset);
        return Said();
    };
    // Twenty units outside in both directions still reach the button; the thirty of the next tap
    // don't.
    EXPECT_EQ(tap({-40, 40}), "left ");
    EXPECT_EQ(tap({-50, 0}), "");
    // At 26 the left button is 6 units away and the right one 14; at 34 it is the other way round.
    EXPECT_EQ(tap({26, 0}), "left "); // the nearer one
    EXPECT_EQ(tap({34, 0}), "right ");
    EXPECT_EQ(tap({15, 0}), "left "); // on it, though the other one reaches here
    // The reach beside a button doesn't go through something that lies above it.
    Make(root, {}, {600, 300}, "window");
    EXPECT_EQ(tap({-40, 40}), "");
}

TEST_F(ControlTest, ASecondTapDoesNotPressWhatTheFirstHasPutUnderTheFinger)
{
    Button& craft = MakeButton(root, {}, "craft");
    Element& window = Make(root, {}, {800, 300});
    // Lies exactly over craft when the window is open, so a second tap at the same place would
    // meet it.
    Button& buy = MakeButton(window, {}, "buy");
    Button& more = MakeButton(window, {300, 0}, "more");
    Text& count = Make<Text>(more.GetElement(), {}, {100, 30});
    more.onClick.Add(&more, [&] { count.SetText(count.GetText() + "+"); });
    window.Owner().SetActive(false);
    craft.onClick.Add(&window, [&] { window.Owner().SetActive(true); });
    buy.onClick.Add(&window, [&] { window.Owner().SetActive(false); });
    Time::SetScale(0); // also while the game is paused
    // Taps in turn at two points a little apart, as a real finger would, with 10 frames between
    // them. The last tap falls on {640, 360}, and the frames after it let the next series count as
    // a new one.
    const auto tap = [&](int times) {
        while (times--) {
            TapAt(times % 2 == 0 ? Vector2{640, 360} : Vector2{660, 370});
            Frames(10);
        }
        Frames(5);
        return Said();
    };
    // However many quick taps there are, a series gives a single press: the first series opens the
    // window and the next one closes it.
    for (const int times : {2, 3, 10})
        for (const char* button : {"craft ", "buy "}) EXPECT_EQ(tap(times), button) << times;

    TapAt({640, 360});
    // A single frame of a whole second. It must not count as a pause, or the next tap would press
    // buy; the one "craft " comes from the tap before this frame.
    engine.RunFrame(1);
    EXPECT_EQ(tap(1), "craft ") << "the window took so long that he has tapped again";
    EXPECT_EQ(tap(1), "buy ");

    Tap(craft);
    Tap(more); // at another place he may be as quick as he likes
    EXPECT_EQ(Said(), "craft more ");
    // A button that stays under the finger takes every quick tap: one above and nine here make ten
    // signs.
    for (int i = 0; i < 9; ++i) Tap(more);
    EXPECT_EQ(count.GetText().size(), 10u);
}

TEST_F(ControlTest, ASecondTapDoesNotSwitchBack)
{
    Toggle& music = Make(root, {0, 40}, {100, 70}).Owner().AddComponent<Toggle>();
    Toggle& sound = Make(root, {0, -40}, {100, 70}).Owner().AddComponent<Toggle>();
    for (const bool isOn : {true, false}) {
        // Four is an even number, so if every tap counted the toggle would end up where it began.
        Tap(music, 4);
        EXPECT_EQ(music.IsOn(), isOn);
        Tap(sound);
        EXPECT_EQ(sound.IsOn(), isOn) << "the one beside it answers at once";
        // After this pause the next round's taps are no longer taken for a repetition.
        Frames(15);
    }
}

TEST_F(ControlTest, AtMostOneToggleOfAGroupIsOn)
{
    ToggleGroup& group = root.Owner().AddComponent<ToggleGroup>();
    std::vector<Toggle*> tabs;
    for (int i = 0; i < 3; ++i) {
        tabs.push_back(&Make(root, {300.f * float(i - 1), 0}, {100, 100}).Owner().AddComponent<Toggle>());
        tabs[i]->SetGroup(&group);
        // Writes the index with "+" for on and "-" for off, so the order of the events shows as
        // well.
        tabs[i]->onValueChanged.Add(tabs[i],
                                    [this, i](bool isOn) { said += std::to_string(i) + (isOn ? "+ " : "- "); });
    }
    tabs[1]->SetOn(true);
    EXPECT_EQ(Said(), "1+ ");
    Tap(*tabs[2]);
    // The toggle that loses its place reports before the one that takes it.
    EXPECT_EQ(Said(), "1- 2+ ");
    Tap(*tabs[2]);
    EXPECT_EQ(Said(), "");
    // Outside the group it can be switched off again by a tap, and it leaves the choice of the
    // others alone.
    tabs[0]->SetGroup(nullptr);
    Tap(*tabs[0]);
    Frames(15);
    Tap(*tabs[0]);
    EXPECT_EQ(Said(), "0+ 0- ");
    EXPECT_TRUE(tabs[2]->IsOn());

    // Both toggles are authored as on. The group has to settle for one of them, and the test
    // leaves open which.
    const std::string tab =
        R"({ "components": [ { "Element": {} }, { "Toggle": { "_group": "@tabs", "_isOn": true } } ] })";
    const SceneObject& authored = Read(root,
                                       R"({ "id": "tabs", "components": [ { "Element": {} }, { "ToggleGroup": {} } ],
        "children": [)" + tab + "," + tab + "] }");
    const auto isOn = [&](int index) { return authored.GetChildren()[index]->Require<Toggle>().IsOn(); };
    EXPECT_NE(isOn(0), isOn(1));
}

TEST_F(ControlTest, ASliderFollowsTheFinger)
{
    Slider& slider = Make(root, {}, {400, 100}).Owner().AddComponent<Slider>();
    slider.SetRange(0, 10);
    slider.onValueChanged.Add(&slider, [this](float value) { said += std::to_string(int(value)) + " "; });
    Tap(slider);
    // The middle of a range from 0 to 10.
    EXPECT_EQ(Said(), "5 ");
    // The finger goes 500 units from the middle, past the edge at 200, and the value stops at the
    // end of the range.
    Drag(slider, {500, 0});
    EXPECT_EQ(slider.GetValue(), 10);
    // The drag may have reported any number of values on its way, so they are dropped before the
    // next check.
    said.clear();
    // Unlike a drag, ShowValue changes the value without telling the listeners.
    slider.ShowValue(2);
    EXPECT_EQ(Said(), "");
    EXPECT_EQ(slider.GetValue(), 2);
}

/// Ten rows, each 100 units high, in a view 300 high.
class ScrollTest : public ControlTest {
public:
    // The content hangs from the upper edge of the view and grows downwards. Its 1000 units in a
    // view of 300 leave 700 to scroll, the number that the tests reckon with.
    SceneObject& window = Read(root, R"({
        "components": [ { "Image": { "_size": [400, 300] } }, { "Mask": {} },
                        { "ScrollView": { "_content": "@content", "_verticalBar": "@bar" } } ],
        "children": [
            { "id": "content", "name": "content", "components": [ { "Element": {
                "_anchorMin": [0, 1], "_anchorMax": [1, 1], "_pivot": [0.5, 1], "_size": [0, 1000] } } ] },
            { "id": "bar", "name": "bar", "components": [
                { "Image": { "_anchorMin": [1, 0], "_anchorMax": [1, 1], "_pivot": [1, 0.5], "_size": [20, 0] } },
                { "ScrollBar": { "_handle": "@handle" } } ],
              "children": [ { "id": "handle", "name": "handle", "components": [ { "Image": {} } ] } ] } ] })");
    // Taken from window and so declared after it, as members are initialised in the order of their
    // declaration.
    ScrollView& view = window.Require<ScrollView>();
    std::vector<Button*> rows;

    ScrollTest()
    {
        // The positions count from the middle of the content: row 0 is at 450, row 9 at -450.
        for (int i = 0; i < 10; ++i)
            rows.push_back(&MakeButton(*view.GetContent(), {0, 450 - 100.f * float(i)}, std::to_string(i), {300, 90}));
        Frames(1);
    }
};

TEST_F(ScrollTest, TheFingerThrowsTheContentAndPressesNothingMeanwhile)
{
    // The vertical position is 1 at the beginning of the content and 0 at its end.
    EXPECT_EQ(view.GetVerticalPosition(), 1);
    Tap(*rows[1]);
    EXPECT_EQ(Said(), "1 ");
    Drag(*rows[2], {0, 200});
    EXPECT_EQ(Said(), "");
    // 200 of the 700 units are gone, which leaves about 0.71. Row 4 began 400 units down and now
    // lies 200 to 300 below the upper edge, just in view.
    EXPECT_NEAR(view.GetVerticalPosition(), 1 - 200 / 700.f, 0.01f);
    EXPECT_EQ(Shown<Button>("0"), nullptr); // scrolled away
    EXPECT_NE(Shown<Button>("4"), nullptr);

    Input& input = engine.Shared<Input>();
    input.Press(0, PixelOf(*rows[4]));
    input.Move(0, PixelOf(*rows[4]) + Vector2{0, 60});
    Frames(2);
    // The row has moved since the press, so its place is asked for again.
    input.Release(0, PixelOf(*rows[4]) + Vector2{0, 10});
    Frames(3);
    const float thrown = view.GetVerticalPosition();
    Frames(3);
    EXPECT_LT(view.GetVerticalPosition(), thrown);
    // Without this the content would glide on from the throw and leave the position set in the
    // next line.
    view.SetVelocity({});
    view.SetVerticalPosition(0.5f);
    Frames(30);
    EXPECT_FLOAT_EQ(view.GetVerticalPosition(), 0.5f);
}

TEST_F(ScrollTest, AFingerThatHasRestedThrowsNothingAtAnyFrameRate)
{
    Input& input = engine.Shared<Input>();
    for (const int rate : {20, 30, 60}) {
        // Turns seconds into whole frames: 0.15 seconds are 3 frames at 20 a second and 9 at 60.
        const auto run = [&](double seconds) {
            for (int i = int(std::lround(seconds * rate)); i > 0; --i) engine.RunFrame(1.0 / rate);
        };
        const auto throwAfter = [&](double restSeconds) {
            view.SetVerticalPosition(1);
            Vector2 finger = PixelOf(*rows[2]);
            input.Press(0, finger);
            // Moves for 0.2 seconds at 600 units a second whatever the rate: 4 steps of 30 at 20
            // frames a second, 12 steps of 10 at 60, both 120 units.
            for (int i = 0; i < rate / 5; ++i) {
                run(1.0 / rate);
                input.Move(0, finger += {0, 600.f / float(rate)});
            }
            // With no rest not a single frame runs here, so the release falls into the same frame
            // as the last movement.
            run(restSeconds);
            input.Release(0, finger);
            // Measured from the release on, so that the 120 units of the drag itself don't count
            // as thrown.
            const float released = view.GetContent()->GetAnchoredPosition().y;
            run(3);
            return view.GetContent()->GetAnchoredPosition().y - released;
        };
        EXPECT_NEAR(throwAfter(0), 300, 40) << rate << " frames a second";
        EXPECT_LT(throwAfter(0.15), 12) << rate << " frames a second";
    }
}

TEST_F(ScrollTest, TheContentDoesNotLeapInAPictureThatTakesLong)
{
    const auto glide = [&](double picture) {
        view.SetVerticalPosition(1);
        view.SetVelocity({0, 400});
        engine.RunFrame(picture);
        return view.GetVerticalPosition();
    };
    EXPECT_LT(glide(0.1), 1);
    // At 400 units a second a full second could carry the content more than half of its way; a
    // long frame moves it no further than one of 0.1 seconds.
    EXPECT_FLOAT_EQ(glide(1), glide(0.1));
}

TEST_F(ScrollTest, ABarThatOnlyShowsIsNoObstacle)
{
    Slider& bar = Make(rows[1]->GetElement(), {}, {200, 40}).Owner().AddComponent<Slider>();
    // A slider that is not interactive lets both taps and drags through to the row and the view
    // beneath.
    bar.SetInteractive(false);
    Tap(bar);
    EXPECT_EQ(Said(), "1 ");
    Drag(bar, {100, 100});
    EXPECT_EQ(Said(), "");
    EXPECT_EQ(bar.GetValue(), 0);
    // 100 of the 700 units bring the position to about 0.86, while the slider keeps its 0.
    EXPECT_LT(view.GetVerticalPosition(), 0.9f);
}

TEST_F(ScrollTest, TheContentComesBackIntoView)
{
    Drag(*rows[1], {0, -100}); // beyond its beginning
    EXPECT_GT(view.GetVerticalPosition(), 1);
    Frames(60);
    EXPECT_FLOAT_EQ(view.GetVerticalPosition(), 1);
    EXPECT_TRUE(Shown<ScrollBar>("bar"));
    // Shorter than the view of 300, so there is nothing left to scroll: the bar hides and the
    // position has to read 1.
    view.GetContent()->SetSize({400, 200}); // all of it fits
    Frames(60);
    EXPECT_FALSE(Shown<ScrollBar>("bar"));
    EXPECT_NEAR(view.GetContent()->GetAnchoredPosition().y, 0, 0.01f);
    EXPECT_EQ(view.GetVerticalPosition(), 1);
}

TEST_F(ScrollTest, WheelAndBarScrollToo)
{
    engine.Shared<Input>().Wheel(PixelOf(*rows[1]), -1);
    Frames(1);
    EXPECT_LT(view.GetVerticalPosition(), 0.95f);
    ScrollBar& bar = window.RequireInChildren<ScrollBar>();
    EXPECT_FLOAT_EQ(bar.GetValue(), view.GetVerticalPosition());
    // The bar follows the view, as checked above, and the view follows the bar.
    bar.SetValue(0);
    EXPECT_EQ(view.GetVerticalPosition(), 0);
    // The handle stands for 300 of the 1000 units and so takes 90 of the bar's 300.
    Drag(bar, {0, 105}); // half of the 210 units that the handle leaves free
    EXPECT_NEAR(view.GetVerticalPosition(), 0.5f, 0.01f);
}

TEST_F(ControlTest, ThePlayerWritesIntoATextField)
{
    TextField& field = Read(root, R"({ "components": [ { "Image": { "_size": [400, 60] } },
            { "TextField": { "_label": "@text", "_hint": "@hint", "_caretImage": "@caret", "_mostCharacters": 5 } } ],
        "children": [ { "id": "text", "components": [ { "Text": { "_size": [380, 40] } } ],
                        "children": [ { "id": "caret", "name": "Caret", "components": [ { "Image": {} } ] } ] },
                      { "id": "hint", "components": [ { "Text": { "_text": "Name" } } ] } ] })")
                           .Require<TextField>();
    field.onEndEdit.Add(&field, [this](const std::string& text) { said += text; });
    Keyboard& keyboard = engine.Shared<Keyboard>();
    const auto press = [&](std::initializer_list<Key> keys) {
        for (Key key : keys) keyboard.Press(key);
    };
    keyboard.Type("x"); // nobody writes yet
    EXPECT_EQ(ShownTexts(), std::vector<std::string>{"Name"});
    Tap(field);
    Frames(1);
    keyboard.Type("Оля");
    // Backspace leaves "Ол", Left puts the caret between the two letters and Delete leaves "О".
    // The key A adds no letter, as text comes only through Type, and "лег" completes "Олег".
    press({Key::Backspace, Key::Left, Key::Delete, Key::A});
    keyboard.Type("лег");
    EXPECT_EQ(ShownTexts(), std::vector<std::string>{"Олег"});
    EXPECT_TRUE(Input::Touches().empty()); // the letter A doesn't walk
    // Four of five characters are used, and the three new ones are refused together rather than
    // cut to the one that fits. The limit counts letters and not bytes, of which "Олег" has eight
    // in UTF-8.
    keyboard.Type("123");
    EXPECT_EQ(field.GetText(), "Олег"); // too long
    press({Key::Enter});
    EXPECT_EQ(Said(), "Олег");
    Tap(field);
    // Takes away the first letter, which leaves "лег" and the caret at the left edge of the label,
    // half of its 380 units from the middle.
    press({Key::Home, Key::Delete});
    const float leftEdge = PixelOf(field).x - 380 / 2.0f;
    EXPECT_NEAR(PixelOf(RequireShown<Element>("Caret")).x, leftEdge, 2);
    // A press beside the field ends the writing just as Enter does.
    engine.Shared<Input>().Press(0, {10, 10});
    Frames(1);
    EXPECT_EQ(Said(), "лег");
}

TEST_F(ControlTest, ANumberFieldTakesOnlyNumbers)
{
    struct Case {
        std::string kind, text;
        bool fits;
    };
    const Case cases[] = {{"Integer", "-12", true}, {"Integer", "1.5", false},  {"Integer", "1-2", false},
                          {"Number", "-1.5", true}, {"Number", "1.2.3", false}, {"Number", "x", false}};
    for (const Case& example : cases) {
        TextField& field = Read(root, R"({ "components": [ { "Image": {} }, { "TextField": { "_kind": ")" +
                                          example.kind + R"(" } } ] })")
                               .Require<TextField>();
        field.SetText(example.text);
        // Every case reads a field of its own, so a refused text leaves it empty. The sign is
        // accepted only in front and the point only once.
        EXPECT_EQ(field.GetText(), example.fits ? example.text : "") << example.kind;
    }
}

TEST_F(ControlTest, ADropDownOffersItsOptions)
{
    DropDown& levels = Read(root, R"({ "components": [ { "Image": { "_size": [300, 60] } },
            { "DropDown": { "_options": ["Level 1", "Level 2", "Level 3"], "_caption": "@caption", "_list": "@list",
                            "_option": "@option" } } ],
        "children": [
            { "id": "caption", "components": [ { "Text": {} } ] },
            { "id": "list", "components": [ { "Image": { "_size": [300, 300], "_anchoredPosition": [0, -200] } },
                                            { "VerticalLayout": {} } ],
              "children": [ { "id": "option", "active": false, "components": [
                                { "Image": { "_size": [300, 90] } }, { "Button": {} } ],
                              "children": [ { "components": [ { "Text": { "_size": [280, 40] } } ] } ] } ] } ] })")
                           .Require<DropDown>();
    levels.onValueChanged.Add(&levels, [this](int value) { said += std::to_string(value); });
    EXPECT_EQ(ShownTexts(), std::vector<std::string>{"Level 1"});
    Tap(levels);
    // The caption and three options; the inactive option they are made after doesn't show.
    EXPECT_EQ(ShownTexts().size(), 4);
    Tap("Level 3");
    EXPECT_EQ(ShownTexts(), std::vector<std::string>{"Level 3"});
    // Values count from zero, so "Level 3" is 2.
    EXPECT_EQ(Said(), "2");

    Tap(levels);
    // A second tap on the control closes the list without choosing, and so does a press elsewhere
    // further down.
    Tap(levels);
    EXPECT_FALSE(levels.IsOpen());
    Tap(levels);
    engine.Shared<Input>().Press(0, {10, 10});
    Frames(1);
    EXPECT_FALSE(levels.IsOpen());
    levels.ShowValue(1);
    EXPECT_EQ(levels.GetCaption(), "Level 2");
    // The value shown was 1, which a list of one option no longer has, so the caption goes to the
    // option that is left.
    levels.SetOptions({"X10"});
    EXPECT_EQ(levels.GetCaption(), "X10");
    // Neither closing the list, ShowValue nor SetOptions has reported a change.
    EXPECT_EQ(Said(), "");
}
