/*
 * Plays scenes of the valley and checks which sounds reach him, when they begin and how loud they
 * are. FindSounding takes a snapshot of the sources that can be heard now, and Listen runs the
 * game frame by frame and counts what is in one snapshot but not in the one before. Push turns a
 * direction in the world into a stick position, which stays held while Listen runs. The tests
 * bring him to a place, cause something there and then judge the names that Listen returns, or the
 * snapshot itself.
 */
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/Camera.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "obstacles/Valley.hpp"
#include <set>

/// What he hears of the world around him.
class Heard : public Valley {
protected:
    using Sounds = std::multiset<std::string>;

    // Looping sources are left out, so a steady murmur never passes for something that has just
    // begun.
    static std::set<const AudioSource*> FindSounding()
    {
        constexpr float faint = 0.25f;
        std::set<const AudioSource*> sounding;
        for (const AudioSource* source : Scenes::FindComponents<AudioSource>())
            if (source->IsPlaying() && !source->isLooping && source->GetLoudness() > faint) sounding.insert(source);
        return sounding;
    }
    /// All that begins to sound near him in that time: the clip, or whose sound it is.
    Sounds Listen(double seconds)
    {
        Sounds heard;
        // What sounds already when the listening starts is not counted; it has to fall silent and
        // begin again. The pointers in this set are only compared, never followed, so it does no
        // harm if a frame destroys a source.
        std::set<const AudioSource*> before = FindSounding();
        for (double passed = 0; passed < seconds; passed += game.frameLength) {
            game.RunFrame();
            std::set<const AudioSource*> now = FindSounding();
            // A sound that lasts for many frames is entered once, in the frame where it first
            // appears. One that stops, is missing from a snapshot and starts again is entered
            // twice, which is why the result is a multiset.
            for (const AudioSource* source : now)
                if (!before.contains(source)) heard.insert(source->clip ? source->clip->name : source->Owner().name);
            before = std::move(now);
        }
        return heard;
    }
    void Push(Vector3 direction)
    {
        // The stick is read relative to the camera, so each share is the length of the direction
        // along one turned axis. If the camera's right comes out as the world's forward,
        // Push(Vector3::forward) holds the stick at {1, 0}.
        const auto share = [&](Vector3 axis) {
            return Dot(CameraExtensions::ApplyCameraRotation(*Camera::Main(), axis), direction);
        };
        game.HoldStick({share(Vector3::right), share(Vector3::forward)});
    }
};

TEST_F(Heard, WhatIsNewArrivesWithASoundAndWhatWasThereIsSilentAtTheNextStart)
{
    const auto buy = [&](const char* panel) {
        PanelOf(Place(panel)).DebugBuy();
        TimerOf(Place(panel)).FullSkip();
    };
    // The last member does what makes the thing appear. The loop after the restart leaves it
    // uncalled, because by then the thing has to be there from the save.
    const struct {
        const char *place, *sound;
        std::function<void()> bring;
    } cases[] = {{"Sawmill", "Build Complete", [&] { buy("Sawmill/Panel"); }},
                 {"Bulldozer", "Build Complete", [&] { buy("Bulldozer/Panels/Repair"); }},
                 {"Ranger Station", "Build Complete",
                  [&] {
                      buy("Ranger Station/Panel");
                      StandAt(Place("Ranger Station/Panel"));
                      Press("Claim");
                  }},
                 {"Landing Stage", "Splash", [&] {
                      GivePriceOf(Place("Landing Stage"));
                      PutAt(Place("Landing Stage/Landing Stage Site").GetPosition());
                  }}};
    game.Run(3);
    for (const auto& [place, sound, bring] : cases) {
        Open(place);
        // Listen takes its first snapshot after this returns, so the sound must begin within the
        // four seconds that follow.
        bring();
        EXPECT_TRUE(Listen(4).contains(sound)) << place;
    }
    Restart();
    for (const auto& [place, sound, bring] : cases) {
        // He is put at the place itself, so that a sound from there would not be missed for being
        // far away.
        PutAt(Place(place).GetPosition());
        Open(place);
        EXPECT_FALSE(Listen(4).contains(sound)) << place;
    }
}

TEST_F(Heard, NeighboursStrikeWhereTheyAreAndNeverSilenceHim)
{
    game.Run(3);
    const auto add = [&](const char* node) { return &game.Add(node).Require<NodeFeedback>(); };
    NodeFeedback* const nodes[] = {add(R"({ "template": "Tree", "position": [0, 0, -29] })"),
                                   add(R"({ "template": "Rubble", "position": [-10, 0, -3] })"),
                                   &Place("Corn Bed/Sections/Section 1/Cell 1/Crop").Require<NodeFeedback>()};
    for (NodeFeedback* his : nodes) {
        PutAt(his->Owner().GetPosition() - Vector3::forward);
        // Gives the blows of the round before time to fade, as the same three nodes are struck
        // again.
        game.Run(2);
        // The others strike first and his own blow comes last, so it has to be heard although
        // theirs have just been played. No frame runs between the blows and the check.
        for (NodeFeedback* theirs : nodes)
            if (theirs != his) theirs->PlayTweenAnim(true);
        his->PlayTweenAnim(true);
        for (const NodeFeedback* node : nodes) {
            const auto isAtIt = [&](const AudioSource* source) {
                return Distance(source->Owner().GetPosition(), node->Owner().GetPosition()) < 0.5f;
            };
            // One comparison covers both claims: his own node must sound, and the other two must
            // not.
            EXPECT_EQ(std::ranges::any_of(FindSounding(), isAtIt), node == his) << node->Owner().name;
        }
    }
}

TEST_F(Heard, HisBlowsAreAsLoudOnAnUprightScreenAsOnAWideOne)
{
    // 20 * log10(0.89) is about -1, so a blow within reach may lose at most one decibel of full
    // loudness.
    constexpr float reach = 1.5f, aDecibelLess = 0.89f;
    for (const Vector2 screen : {Vector2{1280, 720}, {720, 1280}}) {
        Screen::Set(screen);
        game.Run(3);
        for (const Vector3 side : {Vector3::forward, Vector3::right, -Vector3::forward, -Vector3::right}) {
            SceneObject& rubble = game.Add(R"({ "template": "Rubble" })");
            rubble.SetPosition(Newcomer::Position() + side * reach);
            rubble.Require<NodeFeedback>().PlayTweenAnim(true);
            EXPECT_GT(rubble.Require<AudioSource>().GetLoudness(), aDecibelLess)
                << screen.x << " " << side.x << " " << side.z;
            // Takes the heap away before the next one is struck on another side.
            rubble.SetActive(false);
        }
    }
}

TEST_F(Heard, EachPushAtWhatStaysGivesOneKnockAndSoDoesEachRung)
{
    // Listen enters a source without a clip under the name of its object, and this is such a name.
    constexpr const char* knock = "Sounds"; // of the `AudioHandler`
    const struct {
        const char* what;
        Vector3 place, direction;
    } cases[] = {{"deep sand", {17.5f, 0, 1.2f}, Vector3::right},
                 {"vines", {-29.4f, 0, 13}, -Vector3::right},
                 {"the wreck", {32, 0, -15}, Vector3::right}};
    game.Run(3);
    Bag().Add(MakeOwned<EquipmentItemSlot>(&Assets::Require<EquipmentItem>("Flamethrower")));
    for (const auto& [what, place, direction] : cases) {
        // The case before has left the stick held, and he would walk off from the new place.
        game.ReleaseStick();
        PutAt(place);
        game.Run(2);
        // The second push shows that the knock comes back once he has stepped away, while six
        // seconds of steady pushing give no more than one.
        for (int push = 0; push < 2; ++push) {
            Push(direction);
            EXPECT_EQ(Listen(6).count(knock), 1u) << what;
            Push(-direction);
            game.Run(0.7);
        }
    }

    Open("Ladder");
    game.ReleaseStick();
    PutAt({-20, 0, 28.8f});
    game.Run(1);
    Push(Vector3::forward);
    const Sounds climb = Listen(5);
    // The three names are added up, so it does not matter which of them a step plays, only that
    // there are seven in all.
    EXPECT_EQ(climb.count("Rung 1") + climb.count("Rung 2") + climb.count("Rung 3"), 7u);
}
