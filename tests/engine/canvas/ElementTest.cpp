/*
 * Checks where canvas elements stand and which of them a touch meets. The placement tests change
 * anchors, parents or the screen size and compare local, anchored and screen positions. The touch
 * tests build small trees of named elements and read the hits as one string, topmost first, while
 * masks, groups, scale and canvas order change step by step. Those steps build on each other, so a
 * changed line can alter the results expected further down.
 */
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Mask.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/Camera.hpp"
#include "support/CanvasTest.hpp"

class ElementTest : public CanvasTest {
public:
    /// The names of the elements that a touch at this pixel meets.
    static std::string At(Vector2 pixel)
    {
        // A space follows each name, so expected strings end in one, and a touch that meets
        // nothing gives an empty string.
        std::string names;
        for (const Element* element : Canvas::ElementsAt(pixel)) names += element->Owner().name + " ";
        return names;
    }
};

TEST_F(ElementTest, TheShorterSideOfTheScreenIs720Units)
{
    EXPECT_EQ(root.GetSize(), Vector2(1280, 720));
    Element& corner = Make(root, {-22, -22}, {56, 56});
    // Changing anchors and pivot keeps the stored offset of -22, which now counts from the upper
    // right corner: 1280 - 22 = 1258 and 720 - 22 = 698.
    corner.SetAnchors({1, 1}, {1, 1});
    corner.SetPivot({1, 1});
    EXPECT_EQ(corner.ToScreen({0, 0}), Vector2(1258, 698));
    // The scale becomes 1080 / 720 = 1.5, so the height is 2340 / 1.5 = 1560 units and the offset
    // of 22 units is 33 pixels.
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
    // With stretched anchors the size is kept as a difference from the parent, here -40 each way,
    // so a panel of 600 by 200 later gives 560 by 160.
    inner.SetSize({360, 260});
    // The negative width has a meaning once the anchors are stretched below: 360 - 60 = 300. The
    // height is not stretched and stays 10.
    Element& low = Make(inner, {0, 20}, {-60, 10});
    low.SetAnchors({0, 0}, {1, 0});
    EXPECT_EQ(low.GetSize(), Vector2(300, 10));
    panel.SetSize({600, 200});
    EXPECT_EQ(inner.GetSize(), Vector2(560, 160));
    EXPECT_EQ(low.GetSize(), Vector2(500, 10));
    EXPECT_EQ(low.GetAnchoredPosition(), Vector2(0, 20));
    // The anchor is the lower edge of inner, 80 below its middle, and 20 above that is -60.
    EXPECT_EQ(low.Owner().GetLocalPosition(), Vector3(0, -60, 0));
}

TEST_F(ElementTest, MovingTheObjectMovesItsAnchoredPosition)
{
    Element& panel = Make(root, {0, 0}, {400, 300});
    Element& icon = Make(panel, {-20, -30}, {40, 40});
    icon.SetAnchors({1, 1}, {1, 1});
    EXPECT_EQ(icon.Owner().GetLocalPosition(), Vector3(180, 120, 0));
    icon.Owner().SetLocalPosition({170, 120, 0});
    EXPECT_EQ(icon.GetAnchoredPosition(), Vector2(-30, -30));
    panel.SetSize({500, 300}); // the corner has moved, the distance from it stays
    EXPECT_EQ(icon.GetAnchoredPosition(), Vector2(-30, -30));
    EXPECT_EQ(icon.Owner().GetLocalPosition(), Vector3(220, 120, 0));

    Element& other = Make(root, {100, 0}, {200, 200});
    const Vector2 pixel = icon.ToScreen({});
    // By default the object stays where it is in the world. It is at (120, 120) from the middle of
    // other, whose corner is at (100, 100), so the anchored position becomes (20, 20).
    icon.Owner().SetParent(&other.Owner());
    EXPECT_EQ(icon.ToScreen({}), pixel);
    EXPECT_EQ(icon.GetAnchoredPosition(), Vector2(20, 20));
    // Here the anchored position is what stays, so the element moves on the screen. The copy keeps
    // it too and, under other, lands on the earlier pixel.
    icon.Owner().SetParent(&panel.Owner(), SceneObject::Keep::LocalPose);
    EXPECT_EQ(icon.GetAnchoredPosition(), Vector2(20, 20));
    const Element& copy = icon.Owner().Copy(&other.Owner()).Require<Element>();
    EXPECT_EQ(copy.GetAnchoredPosition(), Vector2(20, 20));
    EXPECT_EQ(copy.ToScreen({}), pixel);
}

TEST_F(ElementTest, TouchesMeetWhatIsShownOnTop)
{
    const Vector2 middle{640, 360};
    Element &low = Make(root, {}, {300, 300}, "low"), &high = Make(root, {}, {100, 100}, "high");
    Element& inner = Make(high, {40, 0}, {100, 20}, "inner");
    EXPECT_EQ(At(middle), "inner high low ");
    // 60 to the right is outside high, which reaches 50, but inside inner, which reaches 90. A
    // child can be touched beyond its parent until a mask cuts it off.
    EXPECT_EQ(At(middle + Vector2{60, 0}), "inner low ");

    high.Owner().AddComponent<Mask>();
    EXPECT_EQ(At(middle + Vector2{60, 0}), "low ");
    // Moving high below low takes inner along, since a child is ordered within its parent.
    high.Owner().SetSiblingIndex(0);
    EXPECT_EQ(At(middle), "low inner high ");
    // The scaled element reaches only 15 units from the middle, so a touch at 20 passes it. With
    // no scale at all it is not met even in its middle.
    low.Owner().SetLocalScale({0.1f, 0.1f, 1});
    EXPECT_EQ(At(middle + Vector2{20, 0}), "inner high ");
    low.Owner().SetLocalScale({});
    EXPECT_EQ(At(middle), "inner high ");

    Group& group = high.Owner().AddComponent<Group>();
    // The setting also covers inner below the group, until inner gets a group of its own that
    // ignores its parents.
    group.SetBlocksTouches(false);
    EXPECT_EQ(At(middle), "");
    inner.Owner().AddComponent<Group>().SetIgnoresParents(true);
    EXPECT_EQ(At(middle), "inner ");
    inner.Owner().SetActive(false);
    group.SetBlocksTouches(true);
    EXPECT_EQ(At(middle), "high ");
    group.SetAlpha(0);
    EXPECT_EQ(At(middle), "");
}

class ShadeWithHole final : public Image {
public:
    DESCRIBED(ShadeWithHole);

protected:
    // The point is in the element's own coordinates, measured here from its middle. The rectangle
    // still limits the touch: at 101 this returns true, yet nothing is met because the shade ends
    // at 100.
    bool IsHit(Vector2 point) const override { return point.Length() > 60; }
};
DESCRIBE(ShadeWithHole) {}

TEST_F(ElementTest, ElementsMayHaveAnotherShape)
{
    Make(root, {}, {20, 20}, "button");
    Make<ShadeWithHole>(root, {}, {200, 200}, "shade");
    EXPECT_EQ(At({640, 360}), "button ");
    EXPECT_EQ(At({640 + 61, 360}), "shade ");
    EXPECT_EQ(At({640 + 101, 360}), "");
}

TEST_F(ElementTest, ACanvasWithItsOwnPlaceInTheOrderCoversOthers)
{
    const Vector2 middle{640, 360};
    Element &money = Make(root, {}, {100, 100}, "money"),
            &window = Make(MakeCanvas("Windows"), {}, {100, 100}, "window");
    EXPECT_EQ(At(middle), "window money ");
    Canvas& canvas = money.Owner().AddComponent<Canvas>();
    EXPECT_EQ(At(middle), "window money ");
    canvas.SetSortingOrder(1000);
    // The order of 1000 has no effect until this is switched on; adding the canvas alone changed
    // nothing either.
    canvas.SetSortsItself(true);
    EXPECT_EQ(At(middle), "money window ");
    // A canvas that sorts itself is still hidden by a group above it.
    root.Owner().AddComponent<Group>().SetAlpha(0);
    EXPECT_EQ(At(middle), "window ");
    root.Require<Group>().SetAlpha(1);
    canvas.DestroyNow();
    EXPECT_EQ(At(middle), "window money ");
    EXPECT_EQ(money.GetCanvas(), root.GetComponent<Canvas>());
    window.Owner().GetParent()->SetActive(false);
    EXPECT_EQ(At(middle), "money ");
}

TEST_F(ElementTest, BoardsInTheWorldAreTouchedThroughTheCamera)
{
    SceneObject& eye = SceneObject::Create("Eye");
    const Camera& camera = eye.AddComponent<Camera>();
    SceneObject& board = SceneObject::Create("Board");
    board.SetPosition({3, 1, 10});
    board.SetLocalScale({0.01f, 0.01f, 0.01f});
    Element& element = board.AddComponent<Image>();
    element.SetSize({200, 100});
    Canvas& canvas = board.AddComponent<Canvas>();
    canvas.SetPlace(Canvas::Place::World);
    board.SetPosition({3, 1, 10}); // it was on the screen for a moment
    board.SetLocalScale({0.01f, 0.01f, 0.01f});
    element.SetSize({200, 100});

    // At a scale of 0.01 the board is 2 by 1 and spans x from 2 to 4, so 3.9 lies on it and 4.1
    // beside it. The first point is (90, 40) in the element's units.
    const Vector3 inside = camera.WorldToScreen({3.9f, 1.4f, 10}), outside = camera.WorldToScreen({4.1f, 1.4f, 10});
    EXPECT_EQ(At({inside.x, inside.y}), "Board ");
    EXPECT_EQ(At({outside.x, outside.y}), "");
    EXPECT_LT(Distance(element.ToScreen({90, 40}), {inside.x, inside.y}), 0.1f);
    board.SetLocalScale({});
    EXPECT_EQ(At({inside.x, inside.y}), "") << "a closed board takes no touches";
    // The scale is restored first, so that the place behind the camera is what keeps the touch
    // away.
    board.SetLocalScale({0.01f, 0.01f, 0.01f});
    board.SetPosition({3, 1, -10});
    EXPECT_EQ(At({inside.x, inside.y}), "");
}
