/*
 * Places small objects with sound components beside the player or far out of view, triggers them
 * and counts which audio sources are playing. Each test has its own Game, and time moves on only
 * when the test runs it, so cooldowns, fades and clip lengths can be hit on either side of their
 * end. Several helpers stop a source first, so that a playing source afterwards can only come from
 * the call under test.
 */
#include "engine/audio/AudioClip.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/render/Camera.hpp"
#include "items/equipment/VisualEffect.hpp"
#include "sounds/people/CharacterMovements.hpp"
#include "sounds/people/NPCMovements.hpp"
#include "sounds/world/HitObjects.hpp"
#include "sounds/world/WallAnimation.hpp"
#include "support/Game.hpp"
#include "support/Newcomer.hpp"
#include <gtest/gtest.h>

namespace {

constexpr Vector3 outOfView{500, 0, 0};

SceneObject& AddBesidePlayer(Game& game, const std::string& components)
{
    // The text is a bare list of components, which this wraps into a whole object. The id "self"
    // lets the components refer to their own object.
    SceneObject& object = game.Add(R"({ "id": "self", "components": [ )" + components + " ] }");
    object.SetPosition(Newcomer::Position());
    // The object is moved only after it was added, so some time has to pass for contacts and view
    // checks to use the new place.
    game.Run(0.3);
    return object;
}

int CountSounding(std::string_view objectName)
{
    // A source that still exists but has finished does not count; tests that care about leftovers
    // look for the object or component itself.
    const auto isCounted = [&](const AudioSource* source) {
        return source->Owner().name == objectName && source->IsPlaying();
    };
    return int(std::ranges::count_if(Scenes::FindComponents<AudioSource>(), isCounted));
}

}

TEST(WorldSounds, HisStepsAreHeardAndLeaveNoSourcesBehind)
{
    Game game;
    const SceneObject& player = Scenes::Require<CharacterMovements>().Owner();
    game.HoldStick({0, 1});
    EXPECT_TRUE(game.RunUntil([&] { return CountSounding(player.name) > 0; }, 1));
    game.ReleaseStick();
    game.Run(2);
    // The steps play from sources on the player himself, so any that were not removed would pile
    // up on him as he walks.
    EXPECT_TRUE(player.GetComponents<AudioSource>().empty());
}

TEST(WorldSounds, ASecondStartOfTheEngineLeavesOneLoopAndTheFireFadesOut)
{
    Game game;
    SceneObject& rider = AddBesidePlayer(
        game, R"({ "CharacterMovements": { "WheelEngineClips": ["Home Wind"], "PutOutFireClips": ["Home Wind"] } })");
    auto& sounds = rider.Require<CharacterMovements>();
    sounds.PlayMonoWheelEngine();
    // Two starts are followed by a single stop. A second source made here would outlive that stop
    // and loop on, so none may be left right afterwards.
    sounds.PlayMonoWheelEngine();
    sounds.StopMonoWheelEngine();
    EXPECT_FALSE(rider.GetComponent<AudioSource>());

    sounds.PlayPutOutFire();
    sounds.StopPutOutFire();
    // A quarter second in, the source must still exist at a volume near 0.48; by 0.55 seconds it
    // must be gone, not merely silent.
    game.Run(0.25);
    EXPECT_NEAR(rider.Require<AudioSource>().volume, 0.48f, 0.08f);
    game.Run(0.3);
    EXPECT_FALSE(rider.GetComponent<AudioSource>());
}

TEST(WorldSounds, AVillagerIsHeardInViewAndHisCooldownEndsWhenHeIsSwitchedOff)
{
    Game game;
    SceneObject& cook =
        AddBesidePlayer(game, R"({ "AudioSource": {} }, { "NPCMovements": { "cookingClips": ["Pop"] } })");
    const auto isHeard = [&] {
        cook.Require<AudioSource>().Stop();
        cook.Require<NPCMovements>().PlayCooking();
        return cook.Require<AudioSource>().IsPlaying();
    };
    cook.SetPosition(outOfView);
    // The refused call must not start the cooldown either, or the next one, made in view right
    // after it, would fail.
    EXPECT_FALSE(isHeard());
    cook.SetPosition(Newcomer::Position());
    EXPECT_TRUE(isHeard());
    EXPECT_FALSE(isHeard());
    // No time is run between the refused call and the next, so only switching the object off can
    // have ended the cooldown.
    cook.SetActive(false);
    cook.SetActive(true);
    EXPECT_TRUE(isHeard());
}

TEST(WorldSounds, NoBreakSoundsTwiceAtOnce)
{
    Game game;
    auto& node = AddBesidePlayer(game, R"({ "HitObjects": { "WoodSounds": ["Pop", "Pop"] } })").Require<HitObjects>();
    // The list has two entries, so the third call in a row finds both in use and logs instead of
    // playing. Equal clips still count as separate entries.
    for (int i = 0; i < 3; ++i) node.PlayBreakSound("Stone");
    EXPECT_EQ(CountSounding("break sfx"), 2);
    EXPECT_EQ(game.CountLogged("All impact sounds for Stone have recently been played."), 1);
    node.PlayBreakSound("Nails");
    EXPECT_EQ(game.CountLogged("No impact sounds assigned for element: Nails"), 1);

    // After a second the first two sounds are over and their entries are free again, so exactly
    // one sounds now.
    game.Run(1);
    node.PlayBreakSound("Plank");
    EXPECT_EQ(CountSounding("break sfx"), 1);
}

TEST(WorldSounds, PlacesSoundByWhereThePlayerIs)
{
    Game game;
    SceneObject& place = AddBesidePlayer(game, R"({ "SphereCollider": { "_isTrigger": true, "_radius": 2 } },
        { "AudioTrigger": { "loopSound": "Home Wind" } }, { "DistanceAttenuation": {} },
        { "WallAnimation": { "audioClipsArray1": ["Pop"], "audioClipsArray3": ["Pop"], "minPitch": 0.5, "maxPitch": 0.5 } })");
    const AudioSource& loop = place.Require<AudioSource>();
    EXPECT_TRUE(loop.IsPlaying());
    // Five units away is outside the trigger's radius of 2, so the loop must stop, while its
    // volume and blend still follow the distance.
    place.SetPosition(Newcomer::Position() + Vector3{5, 0, 0});
    game.Run(0.3);
    EXPECT_FALSE(loop.IsPlaying());
    EXPECT_NEAR(loop.volume, 0.5f, 0.01f);
    EXPECT_NEAR(loop.spatialBlend, 0.3f, 0.01f);

    // Lists are given for the first and third set of clips only. These two must sound, and the gap
    // between them accounts for the single problem counted at the end.
    place.Require<WallAnimation>().PlayRandomSounds();
    const float length = Scenes::RequireObject("AudioSource").Require<AudioSource>().clip->length;
    // At pitch 0.5 a clip lasts 2 × length, so both still sound at 1.8 × length. At 2.1 × length
    // they are over and their objects must be gone.
    game.Run(1.8 * length);
    EXPECT_EQ(CountSounding("AudioSource"), 2) << "at half the pace they last twice as long";
    game.Run(0.3 * length);
    EXPECT_FALSE(Scenes::FindObject("AudioSource"));
    EXPECT_EQ(game.CountProblems(), 1) << "of the empty list";
}

TEST(WorldSounds, OutOfViewOnlyTheOpeningOfAChestAndTheBikeAreHeard)
{
    Game game;
    SceneObject& thing =
        AddBesidePlayer(game, R"({ "AudioSource": {} }, { "Sounds::BikeAnimations": { "step2Source": "Pop" } },
        { "GoldenChestAnimations": { "chestOpen": "Pop", "chestIdle": ["Pop"] } }, { "UICameraDistance": { "maxVolumeDistance": 100 } })");
    AudioSource& source = thing.Require<AudioSource>();
    const auto isHeard = [&](std::string_view moment) {
        source.Stop();
        // The operation is looked up by name on each component and called where it is found, much
        // as an animation event would be; components without it are passed over.
        for (const auto& component : thing.GetComponents())
            if (const Operation* operation = component->GetType().FindOperation(moment))
                operation->call(*component, {});
        return source.IsPlaying();
    };
    // The distance is measured from the camera, not from the player, and volume falls in a
    // straight line: at 25 units of 100 it would be 0.75.
    EXPECT_NEAR(source.volume, 1 - Distance(Camera::Main()->Owner().GetPosition(), thing.GetPosition()) / 100, 0.01f);
    EXPECT_TRUE(isHeard("PlayGoldenChestIdle"));

    thing.SetPosition(outOfView);
    EXPECT_FALSE(isHeard("PlayGoldenChestIdle"));
    EXPECT_TRUE(isHeard("PlayGoldenChestOpen"));
    EXPECT_FALSE(isHeard("PlayStep1"));
    EXPECT_TRUE(isHeard("PlayStep2"));
    // The volume follows the distance only when a frame runs. Far beyond the maximum of 100 the
    // formula turns negative, so it has to be held at 0.
    game.RunFrame();
    EXPECT_EQ(source.volume, 0);
}

TEST(WorldSounds, AToolThatIsStoppedEarlyNeverBeginsItsLoop)
{
    Game game;
    SceneObject& tool =
        game.Add(R"({ "components": [ { "VisualEffect": { "startSound": "@start", "loopSound": "@loop" } } ],
        "children": [ { "id": "start", "name": "Start", "components": [ { "AudioSource": { "clip": "Pop" } } ] },
            { "id": "loop", "name": "Loop", "components": [ { "AudioSource": { "clip": "Pop", "isLooping": true } } ] } ] })");
    auto& effect = tool.Require<VisualEffect>();
    // The first round stops after 0.1 seconds, before the loop is due, and the second after it has
    // begun. The second also shows that an early stop does not spoil the next Play.
    for (const double seconds : {0.1, 1.0}) {
        effect.Play();
        EXPECT_EQ(CountSounding("Start"), 1);
        game.Run(seconds);
        EXPECT_EQ(CountSounding("Loop"), seconds > 0.5);
        effect.Stop();
        // Waiting a full second would reveal a loop that had been scheduled by Play and not
        // cancelled by Stop.
        game.Run(1);
        EXPECT_EQ(CountSounding("Loop"), 0);
    }
}
