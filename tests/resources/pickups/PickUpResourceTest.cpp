/*
 * Follows one pickup of two wood through its motions: the jump to the ground, the flight to a
 * collector, the hop of refusal and the return to the pool. The fixture opens a scene with a
 * basket and a ground box and gives the pickup a default-made flight, and each test then steps the
 * game clock and looks at position, scale and collectability. The waits within a test add up, so
 * changing one shifts every later check.
 */
#include "engine/physics/Collider.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/OutlineEffect.hpp"
#include "resources/Quarry.hpp"
#include "support/Item.hpp"

class PickUp : public Quarry {
protected:
    PickUp()
    {
        // The ground box is 1 high and centred at y -1.5, so its top lies at -1, the height at
        // which the landing is checked.
        Open(R"({ "name": "Basket", "position": [5, 0, 0], "components": [ { "TestBasket": {} } ] },
                { "layer": "Ground", "position": [0, -1.5, 0], "components": [ { "BoxCollider": { "_size": [9, 1, 9] } } ] })");
        basket = Find<TestBasket>("Basket");
        wood = MakeWood();
        wood->SetPickUpAnimation({}); // that of the game's pickups is shorter
    }
    static PickUpResource* MakeWood() { return &Item("Wood")->CreatePickUpObject(2)->Require<PickUpResource>(); }
    bool IsCollectable() const { return wood->Require<Collider>().IsLive(); }
    void Claim() { wood->TweenTo(*basket, basket->Owner()); }

    Ref<TestBasket> basket;
    Ref<PickUpResource> wood;
};

TEST_F(PickUp, LandsOnTheGroundAndRestsBeforeItCanBeCollected)
{
    wood->JumpTweenToGround({2, 0, 1}, {});
    // At 0.58 s the pickup has landed but is still locked, and 0.06 s later it can be collected.
    Wait(0.58);
    EXPECT_LT(Distance(wood->Owner().GetPosition(), {2, -1, 1}), 0.01f);
    EXPECT_FALSE(IsCollectable());
    Wait(0.06);
    EXPECT_TRUE(IsCollectable());
}

TEST_F(PickUp, FollowsItsCollectorDeliversOnceAndComesFromThePoolLikeNew)
{
    int countWhenTaken = 0;
    wood->onTake.Add(basket.Get(), [&] { countWhenTaken = basket->count; });
    wood->Tags.push_back(PickUpResource::Tag::IsDrop);
    Claim();
    Wait(0.2);
    // The basket moves in mid-flight, so a flight to a position fixed at the start would miss it.
    basket->Owner().SetPosition({0, 0, 7});
    Wait(0.24);
    EXPECT_EQ(basket->count, 0);
    EXPECT_FALSE(IsCollectable());
    EXPECT_LT(Distance(wood->Owner().GetPosition(), {0, 0.5f, 7}), 0.1f);
    Wait(1);
    EXPECT_EQ(basket->count, 2);
    // The listener read 2, so the basket is credited before onTake is raised.
    EXPECT_EQ(countWhenTaken, 2);
    EXPECT_TRUE(PickUps().empty());

    // The pool must hand out the same object, or the checks below would say nothing about what is
    // reset.
    ASSERT_EQ(wood, MakeWood());
    const SceneObject& view = wood->Owner().RequireChild("View");
    const Quaternion before = view.GetLocalRotation();
    Wait(0.5);
    EXPECT_GT(Angle(view.GetLocalRotation(), before), 30);
    EXPECT_EQ(wood->Owner().GetLocalScale(), Vector3::one);
    EXPECT_TRUE(wood->Tags.empty());
    EXPECT_TRUE(IsCollectable());

    const int had = basket->count;
    Claim();
    // 0.3 s is enough here, while the first flight had not delivered after 0.44 s.
    Wait(0.3);
    EXPECT_GT(basket->count, had) << "the longer flight was lent for once";
}

TEST_F(PickUp, LiesDownAgainWhenItsCollectorEndsOnTheWay)
{
    Claim();
    Wait(0.3);
    basket->Owner().DestroyNow();
    Wait(0.3);
    EXPECT_TRUE(IsCollectable());
    EXPECT_EQ(wood->Owner().GetPosition(), Vector3::zero);
    EXPECT_EQ(wood->Owner().GetLocalScale(), Vector3::one);
}

TEST_F(PickUp, SwitchedOffOnTheWayItDeliversNothingAndCanBeCollectedLater)
{
    Claim();
    Wait(0.3);
    wood->Owner().SetActive(false);
    Wait(1);
    EXPECT_EQ(basket->count, 0);
    wood->Owner().SetActive(true);
    EXPECT_TRUE(IsCollectable());
    EXPECT_EQ(wood->Owner().GetPosition(), Vector3::zero);
    EXPECT_EQ(wood->Owner().GetLocalScale(), Vector3::one);
}

TEST_F(PickUp, RefusesWithOneHopAndARedOutline)
{
    const Color& outline = wood->Require<OutlineEffect>().color;
    const Color own = outline;
    wood->IgnorePickUpAnimation_Play();
    Wait(0.24);
    EXPECT_NEAR(wood->Owner().GetPosition().y, 1, 0.05f);
    EXPECT_LT(outline.g, own.g * 0.6f);
    // Called again at 0.24 s, while the first hop still runs. All is back at rest at 0.54 s, so
    // the second call neither stacks nor prolongs the hop.
    wood->IgnorePickUpAnimation_Play();
    Wait(0.3);
    EXPECT_EQ(wood->Owner().GetPosition(), Vector3::zero);
    EXPECT_EQ(outline, own);
}

TEST_F(PickUp, ShowsOnlyTheModelOfItsLatestItem)
{
    for (const char* item : {"Stone", "Plank"}) wood->SetResourceType(Item(item), true);
    // The search takes in inactive children too, so a former model that was merely hidden would be
    // counted.
    const auto models = wood->Owner().GetComponentsInChildren<ModelRenderer>(SceneObject::Search::All);
    ASSERT_EQ(models.size(), 1u);
    EXPECT_EQ(models[0]->Owner().name, "Plank View(Clone)");
}

TEST_F(PickUp, OneThatStaysInTheSceneHidesAndCanBeShownAgain)
{
    Open(R"({ "name": "Basket", "components": [ { "TestBasket": {} } ] },
            { "template": "Wood Pickup", "position": [3, 0, 0], "set": { "PickUpResource": { "_disableOnPickup": true } } })");
    basket = Find<TestBasket>("Basket");
    wood = Find<PickUpResource>("Wood Pickup");
    Claim();
    Wait(0.5);
    EXPECT_FALSE(wood->Owner().IsActive());
    wood->ShowWithScaleOut();
    Wait(0.3);
    EXPECT_FALSE(IsCollectable());
    Wait(0.1);
    EXPECT_TRUE(IsCollectable());
    EXPECT_EQ(wood->Owner().GetPosition(), (Vector3{3, 0, 0}));
}
