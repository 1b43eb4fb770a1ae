/*
 * Builds small scenes from JSON, runs game frames over them and checks when a cutscene plays,
 * where the player ends up and what a restart remembers. A cutscene that counts its plays shows
 * whether the activator started it: by itself in the first frame, by key, or on behalf of the
 * workshop. What was done is found again through a save key, so an object built anew under the
 * same key goes on from what the earlier one stored.
 */
#include "cutscenes/BaseCutscene.hpp"
#include "cutscenes/CutsceneActivator.hpp"
#include "cutscenes/bike/BikeWorkshop.hpp"
#include "engine/animation/SplineFollower.hpp"
#include "save/SaveableExtension.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

class CountedCutscene final : public BaseCutscene {
public:
    DESCRIBED(CountedCutscene);
    int plays = 0;
    // The comma joins two steps, the count and then the call of onPlay, so both happen on each
    // play.
    void OnPlay() override { ++plays, onPlay(); }
    void OnStop() override {}
};
DESCRIBE(CountedCutscene) {}

namespace {
class Cutscene : public testing::Test {
protected:
    Game game;

    /// After the first frame of an activator with this one entry.
    CountedCutscene& Start(const std::string& entry, const std::string& lastScene = "Preload")
    {
        // Stored before the scene is built, because an activator that plays on start looks at the
        // last scene in its first frame.
        SceneLoadUtility::SaveLastScene(lastScene);
        // The entry text is spliced in as further members of the one cutscene entry, so it must be
        // a comma-separated list without braces. Names with "@" refer to the ids given in the same
        // JSON.
        SceneObject& made = game.Add(R"({ "id": "it", "components": [ { "CountedCutscene": {} },
            { "CutsceneActivator": { "_cutscenes": [ { "key": "exit", "cutscene": "@it", "playerSpawnPoint": "@point", )" +
                                     entry + R"( } ] } } ],
            "children": [ { "id": "point", "name": "Point", "position": [3, 0, -28] },
                { "name": "Home", "position": [10, 0, 0], "children": [ { "id": "mechanic", "name": "Mechanic" } ] },
                { "name": "Workshop", "active": false, "components": [
                    { "BikeWorkshop": { "_cutsceneActivator": "@it", "_npc": "@mechanic", "_npcPoint": "@point" } } ] } ] })");
        // The key must be there before the first frame, and must be the same after a restart, or
        // the new activator would not find what the old one saved.
        SaveableExtension::SetKey(made.Require<CutsceneActivator>(), "cutscenes");
        game.Run(0.1);
        return made.Require<CountedCutscene>();
    }
};
}

TEST_F(Cutscene, OneForEachSavePlaysOnceAndThenPlacesThePlayer)
{
    const std::string once = R"("playOnStart": true, "playType": "playFromOncePerSave")";
    EXPECT_EQ(Start(once).plays, 1);
    game.Restart();
    game.Run(0.2);
    EXPECT_EQ(Start(once).plays, 0);
    // Although nothing plays the second time, the player must stand at "Point", the spawn point of
    // the entry.
    EXPECT_LT(Distance(BaseCutscene::GetPlayer().GetPosition(), {3, 0, -28}), 0.1f);
}

TEST_F(Cutscene, AnArrivalPlaysOnlyAfterATrip)
{
    // The entry is already done when it is loaded, so whether it plays hangs on the last scene
    // alone. "Point" serves as the object to be disabled.
    const std::string arrival =
        R"("playOnStart": true, "isDone": true, "disableIfNotActivate": true, "disableObject": "@point")";
    for (const auto& [last, plays] : {std::pair{"Preload", 0}, {"World_2", 0}, {"3D Expedition World Map", 1}}) {
        CountedCutscene& cutscene = Start(arrival, last);
        EXPECT_EQ(cutscene.plays, plays) << last;
        // "Point" stays active exactly when the cutscene played, and is switched off when the
        // entry was not activated.
        EXPECT_EQ(cutscene.Owner().RequireChild("Point").IsActive(), plays == 1);
        // The next round adds the same ids and the same save key, so the old objects must be gone
        // at once and not at some later frame.
        cutscene.Owner().DestroyNow();
    }
}

TEST_F(Cutscene, AKeyPlaysItUnlessItIsDoneButTheWorkshopAlwaysDoes)
{
    const CountedCutscene& cutscene = Start(R"("playOnStart": false)");
    // The first "exit" plays, the second finds the entry done, and "other" matches no entry and is
    // logged: one play from three calls.
    for (const char* key : {"exit", "exit", "other"}) cutscene.Require<CutsceneActivator>().ActivateCutscene(key);
    EXPECT_EQ(cutscene.plays, 1);
    cutscene.Owner().RequireChild("Workshop").Require<BikeWorkshop>().CutsceneToMap();
    EXPECT_EQ(cutscene.plays, 2);
    // The mechanic hangs under "Home" at x = 10, so this compares places in the world: he has been
    // brought to the workshop's _npcPoint.
    EXPECT_LT(Distance(cutscene.Owner().RequireChild("Home/Mechanic").GetPosition(), {3, 0, -28}), 0.01f);
    EXPECT_EQ(game.CountLogged("Cutscene not find: other"), 1);
}

TEST_F(Cutscene, TheWorkshopSwitchesItsFilmOnAndLocksNothingWithoutOne)
{
    // Called once before and once after the restart, so both scenes come from the same data, with
    // the film inactive and not enabled.
    const auto add = [this]() -> const SceneObject& {
        const SceneObject& made = game.Add(R"({ "children": [
            { "id": "film", "name": "Film", "active": false, "components": [ { "CountedCutscene": {} },
                { "CutsceneActivator": { "_isEnable": false, "_cutscenes": [ { "key": "exit", "cutscene": "@film", "playerSpawnPoint": "@bike" } ] } } ] },
            { "id": "bike", "name": "Bike", "position": [3, 0, -28] },
            { "name": "Workshop", "active": false, "components": [
                { "BikeWorkshop": { "_cutsceneActivator": "@film", "_disableOnCutsceneObjects": ["@bike"] } } ] } ] })");
        SaveableExtension::SetKey(made.RequireChild("Film").Require<CutsceneActivator>(), "film");
        return made;
    };
    const SceneObject& made = add();
    auto& workshop = made.RequireChild("Workshop").Require<BikeWorkshop>();
    const SceneObject &film = made.RequireChild("Film"), &bike = made.RequireChild("Bike");
    // The film is not enabled yet, so the bike must not be switched off: no cutscene would come to
    // let the player go on.
    workshop.CutsceneToMap();
    EXPECT_TRUE(bike.IsActive());

    film.Require<CutsceneActivator>().SetEnable();
    // Noted before the film begins, because its spawn point is the bike at {3, 0, -28} and the
    // player must not be moved there yet.
    const Vector3 place = BaseCutscene::GetPlayer().GetPosition();
    workshop.CutsceneToMap();
    game.Run(0.1);
    EXPECT_EQ(film.Require<CountedCutscene>().plays, 1);
    EXPECT_FALSE(bike.IsActive());
    EXPECT_LT(Distance(BaseCutscene::GetPlayer().GetPosition(), place), 0.1f) << "the film has only begun";

    game.Restart();
    game.Run(0.2);
    const SceneObject& later = add();
    // The new scene says again that the film is not enabled, so this play rests on the saved
    // SetEnable. That the film has played before does not hold it back.
    later.RequireChild("Workshop").Require<BikeWorkshop>().CutsceneToMap();
    EXPECT_EQ(later.RequireChild("Film").Require<CountedCutscene>().plays, 1) << "he may ride off again";
}

TEST_F(Cutscene, ThingsRunAlongPointsAndSplines)
{
    CountedCutscene& cutscene = Start(R"("playOnStart": false)");
    SceneObject& runner = SceneObject::Create("Runner");
    // The runner starts at the origin and first has to reach the path. At speed 2 it covers 6
    // units in 3 seconds: 4 to the first point and 2 along the path, which gives {2, 0, 4}.
    cutscene.RunTargetFromPath(runner, {{0, 0, 4}, {4, 0, 4}}, 2, /*isRotateToForward*/ true);
    auto& follower = game.Add(R"({ "id": "way", "components": [ { "Spline": { "_points": [[0, 0, 0], [50, 0, 0]] } } ],
        "children": [ { "components": [ { "SplineFollower": { "spline": "@way", "followSpeed": 3 } } ] } ] })")
                         .RequireInChildren<SplineFollower>();
    bool hasStarted = false;
    // The wait of 3.1 seconds falls between the two checks: at 3 seconds neither the callback nor
    // the follower may have begun, at 4 seconds it has started and has its own speed of 3 again.
    cutscene.RunTargetFromPathSpline(follower, true, 3.1f, [&] { hasStarted = true; }, 0.5f);

    game.Run(3);
    EXPECT_LT(Distance(runner.GetPosition(), {2, 0, 4}), 0.1f);
    EXPECT_GT(runner.Forward().x, 0.95f);
    EXPECT_FALSE(hasStarted || follower.GetPercent() > 0);
    game.Run(1);
    EXPECT_TRUE(hasStarted);
    EXPECT_EQ(follower.followSpeed, 3);
}
