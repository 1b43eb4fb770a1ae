/*
 * Checks where the player stands after a scene is entered: at the nearest open point, at the exit
 * of the expedition he left, or where the scene has him. Each entry builds on what the one before
 * it saved, so the order of the steps matters.
 */
#include "player/Clearing.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "save/scenes/SceneLoadUtility.hpp"

class SpawnTest : public Clearing {
protected:
    /// The valley's points, and the quest that opens the one on the square.
    void EnterHome()
    {
        // The far point keeps the quest from completing by itself, so the square stays shut until
        // a test validates it.
        Enter(
            R"({ "template": "Spawn Points", "set": { "Square:PlayerSpawnPoint": { "_zonePoint": { "_quest": "@quest" } } } },
                 { "id": "quest", "name": "Quest", "components": [ { "ConditionValidator": { "_conditionArray": {
                     "Conditions": [ { "OnPlayerCloseToPoint": { "_targetPoint": "@far" } } ] } } } ] },
                 { "id": "far", "position": [90, 0, 90] })",
            {"quest"});
    }
    static void ExpectPlayerAt(const char* point)
    {
        EXPECT_LT(Distance(Player().GetPosition(), Scenes::RequireObject(point).GetPosition()), 0.05f) << point;
    }
};

TEST_F(SpawnTest, HeGoesOnAtTheNearestPointThatIsOpen)
{
    EnterHome();
    Wait(0.2);
    EXPECT_LT(Player().GetPosition().Length(), 0.05f) << "a new player stays where the scene has him";
    EnterHome();
    ExpectPlayerAt("Yard");
    EXPECT_EQ(Saved("", "first_launch"), "1");

    Find<ConditionValidator>("Quest")->ValidationComplete();
    Player().SetPosition({5, 0, -15});
    EnterHome();
    ExpectPlayerAt("Square");

    // Three units further on, the yard is nearer than the square, though both are open.
    Player().SetPosition({5, 0, -18});
    EnterHome();
    Wait(0.5);
    ExpectPlayerAt("Yard");
}

TEST_F(SpawnTest, HeComesHomeByTheExitOfThePlaceWhereHeWas)
{
    EnterHome();
    // Both numbers are exact in binary, so the saved text can be compared as it stands.
    Player().SetPosition({12.5f, 0, -3.25f});
    SceneLoadUtility::LoadScene("Away");
    Wait(0.2);
    Save();
    EXPECT_EQ(Saved("", "player"), R"({"playerPosition":{"x":12.5,"y":0.0,"z":-3.25}})");
    EXPECT_EQ(Saved("", "exit expedition"), "2");

    SceneLoadUtility::LoadScene("World_2");
    Wait(0.2);
    ExpectPlayerAt("Vadaderi Exit");
    // The exit serves for one arrival; after that the nearest point decides again.
    Save();
    EXPECT_EQ(Saved("", "exit expedition"), "0");
    EnterHome();
    ExpectPlayerAt("Yard");
}

TEST_F(SpawnTest, WithoutAPointHeStays)
{
    const std::string manager = R"({ "components": [ { "Player_SpawnManager": {} } ] })";
    // The first entry is a new player's, who is not placed at all, so only the second one misses a
    // point.
    Enter(manager);
    Enter(manager);
    EXPECT_EQ(CountLogged(warning, "Error: not find player spawn point!"), 1);
    SceneLoadUtility::LoadScene("Away");
    Wait(0.2);
    Enter(manager);
    EXPECT_EQ(CountLogged(warning, "Exit point = null!"), 1);
    EXPECT_LT(Player().GetPosition().Length(), 0.05f);
}
