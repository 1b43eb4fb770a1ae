/*
 * Checks how rows, columns and grids place and size their children. Layouts are set up from JSON
 * records and do their work either in the next frame or at once through Layout::ArrangeNow, so
 * each test runs one of these before it compares. Results are mostly read as strings of places
 * measured from the upper left corner, with inactive children listed too.
 */
#include "engine/canvas/Text.hpp"
#include "engine/canvas/layout/GridLayout.hpp"
#include "engine/canvas/layout/LinearLayout.hpp"
#include "engine/data/Record.hpp"
#include "support/CanvasTest.hpp"

class LayoutTest : public CanvasTest {
public:
    Element& list = Make<Element>(root, {}, {300, 200}, "list");

    template <class T> T& AddLayout(Element& element, const std::string& record)
    {
        T& layout = element.Owner().AddComponent<T>();
        ReadRecord(layout, record);
        // Puts the arranging off to the next frame, so children may be added or changed until
        // then.
        layout.ArrangeSoon();
        return layout;
    }
    void AddChildren(Element& parent, int count)
    {
        // All start at (5, 5), overlapping, so a child that was not arranged is easy to tell from
        // one that was. The names run on from "a".
        for (int i = 0; i < count; ++i) Make(parent, {5, 5}, {40, 30 + 10.f * i}, std::string(1, char('a' + i)));
    }
    /// Left, upper edge and size of each child, from the upper left corner.
    static std::string Places(const Element& parent)
    {
        std::string text;
        for (const auto& object : parent.Owner().GetChildren()) {
            const Element& child = object->Require<Element>();
            const Rect rect = child.GetRectInParent(), around = parent.GetRect();
            // y points up in the canvas, so the distance from the top is the difference of the two
            // upper edges. Values are rounded: 46.67 is written as 47.
            for (float number : {rect.position.x - around.position.x, around.Max().y - rect.Max().y, rect.size.x})
                text += std::to_string(int(std::nearbyint(number))) + ",";
            text += std::to_string(int(std::nearbyint(rect.size.y))) + " ";
        }
        return text;
    }
};

TEST_F(LayoutTest, RowsAndColumns)
{
    struct Case {
        std::string record, horizontal, vertical;
    };
    const Case cases[] = {
        {"{}", "0,0,40,30 40,0,40,40 80,0,40,50 ", "0,0,40,30 0,30,40,40 0,70,40,50 "},
        {R"({"_padding":{"left":10.0,"top":20.0},"_spacing":5.0,"_horizontal":2,"_vertical":1})",
         "170,95,40,30 215,90,40,40 260,85,40,50 ", "260,45,40,30 260,80,40,40 260,125,40,50 "},
        {R"({"_spacing":30.0,"_childWidth":2,"_childHeight":2})", "0,0,80,200 110,0,80,200 220,0,80,200 ",
         "0,0,300,47 0,77,300,47 0,153,300,47 "},
    };
    for (const Case& example : cases) {
        Element &row = Make<Element>(root, {}, {300, 200}), &column = Make<Element>(root, {}, {300, 200});
        AddChildren(row, 3); // 40 wide; 30, 40 and 50 high
        AddChildren(column, 3);
        AddLayout<HorizontalLayout>(row, example.record);
        AddLayout<VerticalLayout>(column, example.record);
        Frames(1);
        EXPECT_EQ(Places(row), example.horizontal) << example.record;
        EXPECT_EQ(Places(column), example.vertical) << example.record;
    }
}

TEST_F(LayoutTest, Grids)
{
    AddChildren(list, 5);
    GridLayout& grid = AddLayout<GridLayout>(
        list, R"({"_cellSize":{"x":80.0,"y":50.0},"_spacing":{"x":10.0,"y":5.0},"_fitsHeight":true})");
    Frames(1);
    // Three cells need 3 * 80 + 2 * 10 = 260 of the 300, a fourth would need 350. The two rows
    // make the height 2 * 50 + 5 = 105.
    EXPECT_EQ(Places(list), "0,0,80,50 90,0,80,50 180,0,80,50 0,55,80,50 90,55,80,50 ");
    EXPECT_EQ(list.GetSize(), Vector2(300, 105));
    grid.SetConstraint(GridLayout::Constraint::Columns, 2);
    Frames(1);
    EXPECT_EQ(Places(list), "0,0,80,50 90,0,80,50 0,55,80,50 90,55,80,50 0,110,80,50 ");
    grid.SetConstraint(GridLayout::Constraint::Rows, 1);
    Frames(1);
    // A single row is one cell high. The width stays 300 although five cells need 440, because
    // just the height is fitted.
    EXPECT_EQ(list.GetSize(), Vector2(300, 50));
}

TEST_F(LayoutTest, FollowsWhatItsChildrenDo)
{
    AddChildren(list, 3);
    AddLayout<HorizontalLayout>(list, "{}");
    Frames(1);
    // Looks the child up by its current index at each call, so after a reorder or removal the same
    // number can mean another child.
    const auto child = [&](int index) -> SceneObject& { return *list.Owner().GetChildren()[index]; };
    child(0).SetActive(false);
    Frames(1);
    // The inactive child keeps its last place and takes no room, so the next one moves to 0.
    EXPECT_EQ(Places(list), "0,0,40,30 0,0,40,40 40,0,40,50 ");
    child(2).SetSiblingIndex(1);
    child(0).SetActive(true);
    child(0).Require<Element>().SetSize({60, 30});
    Frames(1);
    EXPECT_EQ(Places(list), "0,0,60,30 60,0,40,50 100,0,40,40 ");
    child(1).Require<Element>().SetInLayout(false);
    child(0).DestroyNow();
    Frames(1);
    // The child taken out of the layout stays at 60 where the last pass left it, while the
    // remaining one closes up to 0.
    EXPECT_EQ(Places(list), "60,0,40,50 0,0,40,40 ");
    child(1).SetParent(&root.Owner());
    Make(list, {}, {10, 10});
    Frames(1);
    EXPECT_EQ(Places(list), "60,0,40,50 0,0,10,10 ");
}

TEST_F(LayoutTest, ALongerTextPushesAllAroundIt)
{
    // A child height of 1 takes what the content asks for, while a width of 2 stretches the child.
    // Sizes therefore pass upwards: text to row, row to list.
    AddLayout<VerticalLayout>(list, R"({"_childWidth":2,"_childHeight":1,"_fitsHeight":true})");
    Element &row = Make<Element>(list, {}, {}, "row"), &below = Make(list, {}, {10, 10}, "below");
    AddLayout<HorizontalLayout>(row, R"({"_childWidth":1,"_childHeight":1,"_padding":{"top":10.0,"bottom":10.0}})");
    Text& text = Make<Text>(row, {}, {}, "text");
    text.SetText("Дошка");
    Frames(1);
    const float line = text.GetSize().y, width = text.GetSize().x;
    EXPECT_GT(line, 20);
    EXPECT_NEAR(row.GetSize().y, line + 20, 0.01f);
    // The line, 20 of padding in the row and 10 for the element below it.
    EXPECT_NEAR(list.GetSize().y, line + 30, 0.01f);

    text.SetText("Дошка\nДошка Дошка");
    // One call on the outer list must also bring the inner row and its text up to date, without a
    // frame in between.
    Layout::ArrangeNow(list);
    // The second line holds the word twice plus a space, so it is more than twice as wide.
    EXPECT_GT(text.GetSize().x, 2 * width);
    EXPECT_NEAR(text.GetSize().y, 2 * line, line / 4);
    EXPECT_NEAR(below.GetRectInParent().Max().y, list.GetRect().Max().y - text.GetSize().y - 20, 0.01f);
}

TEST_F(LayoutTest, CanBeArrangedAtOnceWhileItIsHidden)
{
    root.Owner().SetActive(false);
    AddChildren(list, 2);
    AddLayout<HorizontalLayout>(list, "{}");
    // A frame passes over a hidden layout, so the children are still unarranged until the direct
    // call.
    Frames(1);
    EXPECT_NE(Places(list), "0,0,40,30 40,0,40,40 ");
    Layout::ArrangeNow(list);
    EXPECT_EQ(Places(list), "0,0,40,30 40,0,40,40 ");
}
