/*
 * Hangs a part with health and a weapon slot on the player and follows it through damage, healing,
 * invulnerability, death and a change of weapon. The part acts on its parent: the tag and the
 * animation of death are looked for on the player.
 */
#include "engine/animation/Animator.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "spare/BareFloor.hpp"
#include "spare/player/battle/HealthComponent.hpp"
#include "spare/player/battle/WeaponSlot.hpp"
#include "spare/player/battle/WeaponUseBehaviour.hpp"
#include <gtest/gtest.h>

using Battle = BareFloor;

TEST_F(Battle, HealthIsLostHealedAndEndsAndAWeaponHearsOfItsSlot)
{
    SceneObject& part = game.Add(R"({ "active": false, "components": [ { "WeaponSlot": {} },
        { "HealthComponent": { "_health": { "_current": 2, "_max": 10 }, "_deathAnimKey": "Sit" } } ] })");
    // The part is attached while inactive, so its components wake up with the player already above
    // them.
    part.SetParent(&player);
    part.SetActive(true);
    auto& body = part.Require<HealthComponent>();
    int zeros = 0;
    body.health().onZeroHealth.Add(&body, [&] { ++zeros; });
    // Take returns what was really lost: 3 from 2 gives 2, then 5 from 0 gives 0. The zero event
    // still fires both times.
    EXPECT_EQ(body.health().Take(3), 2);
    EXPECT_EQ(body.health().Take(5), 0);
    EXPECT_EQ(zeros, 2);
    // A quarter of 10 is 2.5, and the health reads 2, so the fraction is dropped.
    body.HealPercent(0.25f);
    EXPECT_EQ(body.health().current(), 2);
    body.SetInvulnerable(0.5f);
    body.Die();
    EXPECT_TRUE(body.IsInvulnerable());
    // The half second runs out while the part is inactive, and the protection must not survive
    // that.
    part.SetActive(false);
    game.Run(0.6);
    part.SetActive(true);
    EXPECT_FALSE(body.IsInvulnerable());
    // Neither a shorter time before nor one after may cut the lasting protection short.
    for (const float time : {0.5f, HealthComponent::forGood, 0.5f}) body.SetInvulnerable(time);
    game.Run(0.6);
    EXPECT_TRUE(body.IsInvulnerable());
    EXPECT_TRUE(player.Require<GameplayAttributes>().HasTag(GameplayTag::Died));
    EXPECT_EQ(player.Require<Animator>().GetCurrentState().name, "Sit");

    struct Club final : WeaponUseBehaviour {
        int blows = 0;
        void OnWeaponActivate(WeaponSlot& slot) override { slot.settings.canUseForAttack = true; }
        void OnAnimAttack(WeaponSlot&) override { ++blows; }
    } club;
    auto& slot = part.Require<WeaponSlot>();
    // Ending on null shows that an empty slot ignores the attack and loses the setting the club
    // made. It also leaves the slot without a pointer to the local club.
    for (Club* weapon : {&club, static_cast<Club*>(nullptr)}) {
        slot.SetWeapon(weapon);
        slot.OnAnimAttack();
        EXPECT_EQ(slot.HasAttackTool(), weapon != nullptr);
    }
    EXPECT_EQ(club.blows, 1);
}
