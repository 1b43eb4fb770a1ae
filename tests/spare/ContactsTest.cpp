/*
 * Drops bodies through triggers and onto a floor, and points overlap and cast queries at a cluster
 * of spheres, to see what the handlers report. Results arrive through events, which the tests
 * gather in a string or in counters, and for the box also in a buffer that is read directly. The
 * bare floor keeps other things of the valley out of the results.
 */
#include "kernel/contacts/OnTriggerHandler.hpp"
#include "spare/BareFloor.hpp"
#include "spare/kernel/contacts/OnCollisionHandler.hpp"
#include "spare/kernel/contacts/OnOverlapBoxHandler.hpp"
#include "spare/kernel/contacts/OnOverlapSphereHandler.hpp"
#include "spare/kernel/contacts/OnSphereCastHandler.hpp"
#include "spare/player/character/Player_Compass.hpp"
#include <gtest/gtest.h>

using Contacts = BareFloor;

TEST_F(Contacts, HandlersTellOfTheTriggersAndCollisionsThatPassTheirFilter)
{
    auto& hoop = Add<OnTriggerHandler>(R"({ "position": [100, 2, 0], "components": [
        { "BoxCollider": { "_isTrigger": true, "_size": [9, 0.5, 9] } },
        { "OnTriggerHandler": { "filterType": "layer", "layers": ["Item"], "onTriggerEnter": [ { "target": "@compass:Player_Compass", "call": "SetTarget" } ] } } ],
      "children": [ { "id": "compass", "components": [ { "Player_Compass": { "_lineRenderer": "@line" } } ] }, { "id": "line", "components": [ { "Line": {} } ] } ] })");
    std::string heard;
    hoop.onTriggerEnter.Add(&hoop, [&](Collider* other) { heard += "in:" + other->Owner().name + " "; });
    hoop.onTriggerExit.Add(&hoop, [&](Collider*) { heard += "out "; });
    // This ball also falls through the hoop, which reaches from 95.5 to 104.5, but lacks the layer
    // "Item", so nothing may be heard of it.
    game.Add(R"({ "position": [103, 4, 0], "components": [ { "Body": {} }, { "SphereCollider": {} } ] })");
    auto& crate =
        Add<OnCollisionHandler>(R"({ "name": "crate", "layer": "Item", "position": [100, 4, 0], "components": [
        { "Body": {} }, { "BoxCollider": {} }, { "OnCollisionHandler": { "filterType": "tag", "tagName": "Floor" } } ] })");
    int stays = 0;
    // The normal tells which side was hit: pointing up means the crate came down on the floor.
    crate.onCollisionEnter.Add(&hoop, [&](const Collision& hit) { heard += hit.normal.y > 0.9f ? "landed " : "? "; });
    crate.onCollisionStay.Add(&hoop, [&](const Collision&) { ++stays; });
    crate.onCollisionExit.Add(&hoop, [&](const Collision&) { heard += "left "; });
    game.Run(2);
    // The floor vanishes rather than the crate moving off, and the end of the contact must still
    // be reported.
    floor.DestroyNow();
    game.Run(0.1);
    EXPECT_EQ(heard, "in:crate out landed left ");
    EXPECT_GT(stays, 40);
    // The event hands over a collider while SetTarget wants the object, so the call from the scene
    // has to convert it.
    EXPECT_EQ(hoop.Owner().RequireInChildren<Player_Compass>().target(), &crate.Owner())
        << "a scene gets the thing itself";
}

TEST_F(Contacts, QueriesTellWhatTheyFindAtTheirIntervalAndNothingOfEarlierOnes)
{
    std::vector<SceneObject*> things;
    while (things.size() < 12)
        things.push_back(
            &game.Add(R"({ "layer": "Item", "position": [100, 2, 0], "components": [ { "SphereCollider": {} } ] })"));
    SceneObject& eye = game.Add(R"({ "position": [100, 2, -3], "components": [
        { "OnOverlapBoxHandler": { "boundsSize": [1, 1, 1], "boundsOffset": [0, 0, 3], "layers": ["Item"], "useNonAlloc": true, "maxCapacity": 5 } },
        { "OnOverlapSphereHandler": { "radius": 4, "layers": ["Item"], "returnNull": true } },
        { "OnSphereCastHandler": { "radius": 0.2, "distance": 5, "direction": [0, 0, 2], "layers": ["Item"], "sphereCastRefreshRate": 0.5 } } ] })");
    std::size_t inSphere = 0;
    int casts = 0;
    eye.Require<OnOverlapSphereHandler>().onOverlapSphere.Add(&eye, [&](auto found) { inSphere = found.size(); });
    // The spheres' centres are 3 ahead, so a hit on their surface has to be nearer than that.
    eye.Require<OnSphereCastHandler>().onSphereCast.Add(&eye, [&](auto hits) { casts += hits[0].distance < 3; });
    const auto& box = eye.Require<OnOverlapBoxHandler>();
    const auto inBox = [&] {
        // The buffer keeps its full length of 5, so places without a collider must be left out of
        // the count.
        return std::ranges::count_if(box.OverlappedColliders(), [](auto& one) { return bool(one); });
    };
    game.Run(2);
    const void* const buffer = box.OverlappedColliders().data();
    EXPECT_EQ(inSphere, 12u);
    // One cast per half second makes four in two seconds.
    EXPECT_EQ(casts, 4);
    EXPECT_EQ(inBox(), 5);

    // Three spheres stay active. The same buffer must be used again, with the two places left over
    // from the earlier find emptied.
    for (std::size_t i = 3; i < things.size(); ++i) things[i]->SetActive(false);
    game.Run(0.1);
    EXPECT_EQ(box.OverlappedColliders().size(), 5u);
    EXPECT_EQ(box.OverlappedColliders().data(), buffer);
    EXPECT_EQ(inBox(), 3);
    for (SceneObject* thing : things) thing->SetActive(false);
    game.Run(0.1);
    // The sphere query has returnNull set and so reports an empty find. The box query does not, so
    // its last three remain in the buffer even though they are inactive.
    EXPECT_EQ(inSphere, 0u);
    EXPECT_EQ(inBox(), 3) << "nothing is told, so it keeps the last";
}
