/*
 * Checks that pickers which share targets spread over different ones, nearest first, while a
 * picker that doesn't share ignores what the others hold. A fixture sets up bodies at known
 * distances, and the pickers search them anew from the host.
 */
#include "engine/physics/Body.hpp"
#include "kernel/search/SearchAndSelectTarget.hpp"
#include "spare/kernel/search/SearchFunctions.hpp"
#include <gtest/gtest.h>

namespace {

struct SearchTest : testing::Test {
    Engine engine;
    SceneObject& host = SceneObject::Create("host");
    // The bodies are made in the order 9, 1, 4, so a search that returned them unsorted would
    // fail.
    Body &far = Make(9), &near = Make(1), &middle = Make(4);

    static Body& Make(float distance)
    {
        SceneObject& object = SceneObject::Create("target");
        object.SetPosition({0, 0, distance});
        return object.AddComponent<Body>();
    }
    SearchAndSelectTarget<Body> MakePicker(bool isShared)
    {
        return SearchAndSelectTarget<Body>([this] { return SearchFunctions::SearchAllClosestObjects<Body>(host); },
                                           isShared);
    }
};

TEST_F(SearchTest, ThoseWhoShareTargetsTakeDifferentOnes)
{
    auto first = MakePicker(true), second = MakePicker(true), third = MakePicker(true), loner = MakePicker(false);
    for (ISelectTargetGo* picker : std::initializer_list<ISelectTargetGo*>{&first, &second, &loner}) picker->Select();
    EXPECT_EQ(first.TargetResource, &near);
    EXPECT_EQ(second.TargetGO(), &middle.Owner());
    EXPECT_EQ(loner.GetTarget<Body>(), &near);
    // A picker gives up its own target before it chooses, otherwise it would move on to a farther
    // one.
    first.Select();
    EXPECT_EQ(first.TargetResource, &near) << "its own is free again";

    // Near and middle are held by the first two pickers and far is now inactive, so nothing is
    // left for the third.
    far.Owner().SetActive(false);
    EXPECT_FALSE(third.HasAvailableTarget());
    third.Select();
    EXPECT_EQ(third.TargetGO(), nullptr);
    near.Owner().DestroyNow();
    EXPECT_EQ(first.TargetGO(), nullptr);
}

}
