/*
 * Checks searches that pick a component by what else its object carries, first over a whole scene
 * and then over a given list. The two tests differ on inactive objects: one has them left out
 * unless asked for, the other finds a state below an inactive parent.
 */
#include "engine/Engine.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "kernel/services/EventBus.hpp"
#include "spare/kernel/objects/Extensions.hpp"
#include "spare/kernel/search/SearchObjectsUtility.hpp"
#include "spare/kernel/states/MonoState.hpp"
#include <gtest/gtest.h>

TEST(SpareSearch, ComponentsAreFoundByTheirCompany)
{
    Engine engine;
    const auto make = []() -> Body& { return SceneObject::Create("target").AddComponent<Body>(); };
    Body &far = make(), &middle = make();
    make();
    // Only this one of the three bodies has a collider beside it, so the search for both types
    // finds it alone.
    middle.Owner().AddComponent<BoxCollider>();
    EXPECT_EQ((SearchObjectsUtility::SearchScene<Body, BoxCollider>()), std::vector<Body*>{&middle});
    EXPECT_EQ(SearchObjectsUtility::SearchScene<Body>().size(), 3u);
    far.Owner().SetActive(false);
    EXPECT_EQ(SearchObjectsUtility::FindInterfacesOfType<Body>().size(), 2u);
    EXPECT_EQ(SearchObjectsUtility::FindInterfacesOfType<Body>(true).size(), 3u);
}

TEST(SpareSearch, ComponentsAreFilteredByTheirCompany)
{
    Engine engine;
    SceneObject& parent = SceneObject::Create("parent");
    SceneObject& child = SceneObject::Create("child", &parent);
    parent.SetActive(false);
    parent.AddComponent<MonoState>();
    MonoState& state = child.AddComponent<MonoState>();
    const EventBus& bus = child.AddComponent<EventBus>();
    // The empty entry must be passed over.
    const std::vector<Ref<SceneObject>> both{&parent, nullptr, &child};
    EXPECT_EQ((SearchObjectsUtility::GetFilteredComponent<MonoState, EventBus>(both)), std::vector{&state});
    // The only match shares its object with this bus, so excluding the bus leaves nothing.
    EXPECT_TRUE((SearchObjectsUtility::GetFilteredComponent<MonoState, EventBus>(both, {&bus}).empty()));
    // 6 is binary 110, whose highest set bit is the third, counted from one.
    EXPECT_EQ(Extensions::GetIndexFromLayerMask({6}), 3);
}
