#include "engine/Engine.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Mask.hpp"
#include "engine/platform/Screen.hpp"
#include <gtest/gtest.h>

struct ElementTest : testing::Test {
    Engine engine;
    Element& root = MakeCanvas("Canvas");

    static Element& MakeCanvas(const std::string& name)
    {
        SceneObject& object = SceneObject::Create(name);
        Element& element = object.AddComponent<Element>();
        object.AddComponent<Canvas>();
        return element;
    }
    template <class T = Image> T& Make(Element& parent, Vector2 position, Vector2 size)
    {
        T& element = SceneObject::Create("Element", &parent.Owner()).AddComponent<T>();
        element.SetAnchoredPosition(position);
        element.SetSize(size);
        return element;
    }
    static std::vector<Element*> At(Vector2 pixel) { return Canvas::ElementsAt(pixel); }
};

TEST_F(ElementTest, TheShorterSideOfTheScreenIs720Units)
{
    EXPECT_EQ(root.GetSize(), Vector2(1280, 720));
    Element& corner = Make(root, {-22, -22}, {56, 56});
    corner.SetAnchors({1, 1}, {1, 1});
    corner.SetPivot({1, 1});
    EXPECT_EQ(corner.ToScreen({0, 0}), Vector2(1258, 698));
    Screen::Set({1080, 2340});
    EXPECT_EQ(root.GetSize(), Vector2(720, 1560));
    EXPECT_EQ(corner.ToScreen({0, 0}), Vector2(1047, 2307));
    EXPECT_EQ(corner.FromScreen({1047 - 84, 2307 - 84}), Vector2(-56, -56));
}

TEST_F(ElementTest, StretchedElementsFollowTheirParent)
{
    Element& panel = Make(root, {100, 0}, {400, 300});
    Element& inner = Make(panel, {0, 0}, {});
    inner.SetAnchors({0, 0}, {1, 1});
    inner.SetSize({360, 260});
    Element& low = Make(inner, {0, 20}, {-60, 10});
    low.SetAnchors({0, 0}, {1, 0});
    EXPECT_EQ(low.GetSize(), Vector2(300, 10));
    panel.SetSize({600, 200});
    EXPECT_EQ(inner.GetSize(), Vector2(560, 160));
    EXPECT_EQ(low.GetSize(), Vector2(500, 10));
    EXPECT_EQ(low.GetAnchoredPosition(), Vector2(0, 20));
    EXPECT_EQ(low.Owner().GetLocalPosition(), Vector3(0, -60, 0));
}
