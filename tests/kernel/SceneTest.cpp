/*
 * Follows what a game remembers beyond a single moment: the time the player was away, the scene he
 * was in, objects registered under a key, and listeners of the tick service. The first two tests
 * run a whole Game and read its saves back; the others need just an engine and a scene. They
 * depend on order, because saving, loading and destroying each change what a later lookup returns.
 */
#include "engine/data/ContentReader.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/time/TickService.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "save/user/TimestepService.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "save/user/UserSession.hpp"
#include "support/Game.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include <gtest/gtest.h>

TEST(Scene, ReportsTheTimeAwayOnceAndAfterEverybodyIsReady)
{
    constexpr double saved = 1'700'000'000;
    Game game;
    game.Launch(R"({ "ExternalSaves": { "saveDatas": { "timestep_service": "{\"saveTimestep\":1700000000.0}" } } })");
    std::vector<float> reports, pauses;
    // Subscribing while the scene is being loaded is early enough, because the report waits until
    // the session is running.
    Scenes::OnLoaded().Add(game.engine.get(), [&](const std::string&) {
        const Ref timestep = DiNodeExternal::Get<TimestepService>();
        timestep->onLoad.Add(game.engine.get(), [&](float seconds) {
            EXPECT_EQ(User::GetSession().sessionState, SessionStates::running) << "others had their first frame";
            reports.push_back(seconds);
        });
        timestep->onUnPause.Add(game.engine.get(), [&](float seconds) { pauses.push_back(seconds); });
        // Time away counts from the saved moment, so the report must be 60: not the 40 seconds
        // without focus, and not 0 because of the save below. This loss of focus must not appear
        // among the pauses either, which hold just the later 90.
        game.engine->clock.utc = saved + 20;
        game.engine->SetFocus(false); // he turns away while the scene loads
        game.engine->clock.utc = saved + 60;
        game.engine->SetFocus(true);
        User::GetData().SaveData(); // must not replace the moment that is still to be reported
    });
    game.Run(3);
    ASSERT_EQ(reports.size(), 1u);
    EXPECT_NEAR(reports.front(), 60, 0.3) << "and the first frame";

    game.engine->SetFocus(false);
    game.engine->clock.utc += 90;
    game.engine->SetFocus(true);
    // Gaining focus twice reports one pause, as there was no loss in between.
    game.engine->SetFocus(true);
    EXPECT_EQ(pauses, std::vector<float>{90});
}

TEST(Scene, TheWorldRemembersWhereThePlayerIs)
{
    Game game;
    auto& loader = DiNodeExternal::CreateOrGet<AsyncLoadScene>();
    loader.SetDestination("Expedition Farm");
    // While a loader is there, a save records its destination; once it is destroyed, the next save
    // records World_2 again.
    User::GetData().SaveData();
    EXPECT_EQ(SceneLoadUtility::GetSavedSceneName(), "Expedition Farm") << "the one that is being loaded";
    loader.DestroyNow();
    User::GetData().SaveData();
    EXPECT_EQ(SceneLoadUtility::GetSavedSceneName(), "World_2");

    SceneLoadUtility::LoadScene("Preload");
    game.Run(Game::frame);
    // The scene that was left becomes the last scene, and a save made in Preload keeps World_2 as
    // the one to return to.
    EXPECT_EQ(SceneLoadUtility::GetSavedLastSceneName(), "World_2");
    User::GetData().SaveData();
    EXPECT_EQ(SceneLoadUtility::GetSavedSceneName(), "World_2") << "the loading scene has no world";
}

TEST(Scene, ObjectsAreFoundByTheirKeysAsLongAsTheirSceneLives)
{
    Engine engine;
    const auto add = [](const char* text) -> SceneObject& {
        const Json json = Json::Parse(text);
        ContentReader reader;
        // The object is read before its components, because the component's "@house" points to the
        // object it sits on. It joins the scene when both are done.
        std::unique_ptr<SceneObject> object = reader.ReadObject(json);
        reader.ReadComponents();
        return Engine::Get().ActiveScene().Adopt(std::move(object));
    };
    KeyReferenceObject<KeyReferenceContainer> reference;
    reference.SetRefType(RefType::Key);
    reference.SetType(KeyReferenceType::Workshop);
    EXPECT_EQ(reference.Reference(), nullptr);

    const char* text = R"({ "id": "house", "name": "House", "components": [
        { "KeyReferenceContainer": { "_keyReferences": { "Workshop": "@house" } } } ] })";
    SceneObject& first = add(text);
    // Both objects claim the same key. The first keeps it, and the end of the second must not
    // remove the first one's entry.
    SceneObject& second = add(text);
    EXPECT_EQ(reference.Reference(), first.GetComponent<KeyReferenceContainer>());
    second.DestroyNow();
    EXPECT_EQ(reference.Reference(), first.GetComponent<KeyReferenceContainer>());
    first.DestroyNow();
    EXPECT_EQ(reference.Reference(), nullptr);
    SceneObject& third = add(text);
    // The same reference finds the newcomer, so it hasn't held on to its earlier result.
    EXPECT_EQ(reference.Reference(), third.GetComponent<KeyReferenceContainer>());
}

TEST(Scene, PlainObjectsTickWithTheirSceneOrForEver)
{
    Engine engine;
    std::string ticks;
    // The late listener is added first and still runs last: the updates of both instances come
    // before it.
    TickService::Instance().onLateUpdate.Add(&engine, [&] { ticks += "late "; });
    TickService::Instance().onUpdate.Add(&engine, [&] { ticks += "scene "; });
    TickService::PersistantInstance().onUpdate.Add(&engine, [&] { ticks += "ever "; });
    engine.RunFrame(0.02);
    EXPECT_EQ(ticks, "scene ever late ");
    ticks.clear();
    // Destroying the scene's instance silences its update and late listeners, while the persistent
    // one ticks on. Asking for Instance afterwards gives a live one again.
    TickService::Instance().Owner().DestroyNow();
    engine.RunFrame(0.02);
    EXPECT_EQ(ticks, "ever ");
    EXPECT_TRUE(TickService::Instance().IsLive());
}
