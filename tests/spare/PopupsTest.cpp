/*
 * Checks that popups queue up under their parent and that pooled lists are reused without being
 * handed out twice. Show takes a callback that runs when the popup's turn comes, and hiding the
 * current popup lets the next one follow.
 */
#include "spare/ui/popups/ObjectPool.hpp"
#include "spare/ui/popups/UIPopupsParent.hpp"
#include "support/CanvasTest.hpp"
#include "ui/UIElement.hpp"
#include <gtest/gtest.h>

namespace {
class TestPopup final : public UIElement {
public:
    DESCRIBED(TestPopup);
};
DESCRIBE(TestPopup) {}
}

using SparePopups = CanvasTest;

TEST_F(SparePopups, PopupsOfOneParentOpenOneAfterTheOther)
{
    SceneObject& parent =
        Read(root, R"({ "active": false, "components": [ { "Element": {} }, { "UIPopupsParent": {} } ], "children": [
        { "active": false, "components": [ { "Element": {} }, { "Group": {} }, { "TestPopup": {} } ] } ] })");
    parent.SetActive(true);
    auto& popups = parent.Require<UIPopupsParent>();
    int opened = 0, waited = 0;
    for (int i = 0; i < 2; ++i)
        popups.Show<TestPopup>([&](TestPopup& shop) {
            ++opened;
            shop.Show();
        });
    popups.WaitForAllPopupsToClose(popups, [&] { ++waited; });
    Frames(20);
    EXPECT_EQ(opened, 1);
    auto& shop = parent.RequireInChildren<TestPopup>();
    shop.Hide();
    // The queue waits for the fade to end, so the second callback comes only within the next five
    // frames.
    Frames(14);
    EXPECT_EQ(opened, 1) << "it is still fading";
    Frames(5);
    EXPECT_EQ(opened, 2);
    shop.InstantHide();
    popups.ExpectedToOpenPopup(2);
    // The shorter announcement must not shorten the longer one. The wait ends between 98 and 103
    // frames, which fits 2 s at 0.02 s a frame.
    popups.ExpectedToOpenPopup(1);
    Frames(98);
    EXPECT_EQ(waited, 0);
    Frames(5);
    EXPECT_EQ(waited, 1);
}

TEST_F(SparePopups, ListsAreUsedAgain)
{
    std::vector<int>& list = ListPool<int>::Get();
    list.push_back(5);
    std::vector<int>& other = ListPool<int>::Get();
    EXPECT_NE(&other, &list);
    ListPool<int>::Release(list);
    // A second release of the same list must be ignored, or two later callers would share it.
    ListPool<int>::Release(list);
    EXPECT_EQ(&ListPool<int>::Get(), &list);
    EXPECT_TRUE(list.empty());
    EXPECT_NE(&ListPool<int>::Get(), &list) << "it was given back only once";
}
