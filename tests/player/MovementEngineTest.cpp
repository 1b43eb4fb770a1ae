/*
 * Drives the movement engine through a small walker, without the game, to check how modificators
 * are looked up and when the body turns.
 */
#include "player/movement/MovementEngine.hpp"
#include "player/Walker.hpp"
#include <gtest/gtest.h>

TEST(MovementEngine, ModificatorsAreFoundByTheirExactClass)
{
    struct Brake : MovementModificator {
        void PreVelocityUpdate(Vector3& velocity) override { velocity *= 0.5f; }
    };
    // Adds nothing of its own, so a lookup that accepted derived classes would return it for
    // Brake.
    struct HandBrake : Brake {};
    Walker walker;
    walker.mover.AddModificator<HandBrake>();
    EXPECT_FALSE(walker.mover.GetModificator<Brake>());
    const Brake& brake = walker.mover.AddModificator<Brake>();
    EXPECT_EQ(walker.mover.GetModificator<Brake>(), &brake);
    walker.mover.RemoveModificator<Brake>();
    // The second removal finds no Brake and must spare the HandBrake. That one still halves the
    // speed to 2.5, and both together would give 1.25.
    walker.mover.RemoveModificator<Brake>();
    walker.mover.SetInput(Vector3::right);
    walker.Run(1);
    EXPECT_EQ(walker.mover.GetVelocity().x, 2.5f);
}

TEST(MovementEngine, ItFacesItsWayOrItsTargetUnlessItIsHeld)
{
    Walker walker;
    MovementEngine& mover = walker.mover;
    mover.SetInput({0.005f, 0, 0});
    walker.Run(5);
    EXPECT_GT(walker.object.GetPosition().x, 0);
    EXPECT_EQ(walker.Heading(), 0) << "too slight to turn it";
    mover.SetInput(Vector3::right);
    walker.Run(5);
    EXPECT_NEAR(walker.Heading(), 36, 0.1f);

    mover.Stop();
    mover.lookAtTarget = &SceneObject::Create("Target");
    mover.lookAtTarget->SetPosition({-10, 4, 0});
    walker.Run(10);
    EXPECT_NEAR(walker.Heading(), 18, 0.1f);
    // Lock and disable are tried one after the other, each with something to turn to, and the
    // heading has to stay at 18.
    mover.LockRotation = true;
    walker.Run(10);
    mover.LockRotation = false;
    mover.disable = true;
    mover.SetInput(Vector3::right);
    walker.Run(10);
    EXPECT_NEAR(walker.Heading(), 18, 0.1f);
    EXPECT_EQ(mover.GetRigidbodySpeed(), 0);
}
