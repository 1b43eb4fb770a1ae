/*
 * Plays through the sand: getting the vacuum gun, digging, overheating, collecting finds, saving,
 * and what opens once the sand is gone. Some tests walk the player into the street with the stick
 * held; others add a square patch and dig its pixels directly, so that shares, finds and energy
 * come out as exact numbers. The result of a dig is read back a little later, hence the short runs
 * before checks. Restarts load from the save, so objects fetched before one have to be fetched
 * again after it.
 */
#include "engine/canvas/Image.hpp"
#include "engine/data/GreyPng.hpp"
#include "engine/platform/Files.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Mesh.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/ground/LooseSand.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/time/Time.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "obstacles/sand/SandPlaneCollider.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "obstacles/sand/SandPlaneTrigger.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "obstacles/vacuum/Player_SandBrush.hpp"
#include "obstacles/vacuum/VG_EquipView.hpp"
#include "play/Chapter.hpp"
#include "player/movement/MovementEngine.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/production/ResourcesFactory.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "shop/rewards/GameplayRewardsService.hpp"
#include "support/TestBalance.hpp"
#include "world/zones/ZoneGameplay.hpp"
#include <random>

class Sand : public Chapter {
protected:
    static constexpr Vector3 beforeStreet{16.8f, 0, 1.2f};

    void SetUp() override { game.Run(0.5); }

    static SandPlaneGameplay& Street() { return Place("Buried Street").Require<SandPlaneGameplay>(); }
    static SandPlane& PlaneOf(const SandPlaneGameplay& patch) { return patch.Require<SandPlane>(); }
    static ZoneGameplay& Field() { return Place("Zone Field").Require<ZoneGameplay>(); }
    static Player_DiggingSand& Gun() { return Scenes::Require<Player_DiggingSand>(); }
    // The bag keeps the slot, which lets the returned reference outlast the local handle. Callers
    // use it to raise the gun's tier later in the same run.
    static EquipmentItemSlot& GiveGun(const std::string& item = "Hoover")
    {
        const auto slot = MakeOwned<EquipmentItemSlot>(&Assets::Require<EquipmentItem>(item));
        Bag().Add(slot);
        return *slot;
    }
    /// Looking east.
    void Stand(Vector3 place)
    {
        PlayerRoot::Find()->SetPosition(place);
        PlayerRoot::Find()->SetRotation(Quaternion::Look(Vector3::right));
        game.Run(1);
    }
    void PushEast()
    {
        // The stick is relative to the camera, so each of its axes gets the eastward part of the
        // direction it moves him in. With a camera facing east, right gives 0 and forward gives 1,
        // so the stick is pushed straight up.
        const auto share = [](Vector3 axis) { return CameraExtensions::ApplyCameraRotation(*Camera::Main(), axis).x; };
        game.HoldStick({share(Vector3::right), share(Vector3::forward)});
    }
    void Save()
    {
        User::GetData().SaveDataAsync();
        game.Run(0.1);
    }

    /// 400 pixels of sand, 25 square metres, far from the player.
    SandPlaneGameplay&
    AddSquare(const std::string& shape =
                  R"("startHeightMap": { "rim": 0, "bumps": 0, "outline": [[1, 1], [6, 1], [6, 6], [1, 6]] })")
    {
        // The outline runs from 1 to 6 metres both ways, 5 x 5 = 25 square metres. At 4 pixels to
        // the metre that makes 20 x 20 = 400 pixels, the first of them at pixel 4. The fixed
        // saveKey lets a square added after a restart take up the state of the one before it.
        SceneObject& patch = game.Add(R"({ "template": "Sand Patch", "saveKey": "square", "position": [100, 0, 0],
            "components": [ { "TemplateSaveKeysContainer": {} } ], "set": { "SandPlaneGameplay": { "ResourceCount": 10 },
            "SandPlane": { )" + shape +
                                      " } } }");
        game.Run(0.2);
        return patch.Require<SandPlaneGameplay>();
    }
    /// Of such a square, row by row; the gun hears of it as if its brush had done it.
    void ClearPixels(SandPlaneGameplay& patch, int count)
    {
        // Counting starts from the first pixel on every call, so count is a total: 58 after 14
        // clears 44 new ones. Pixel 25 lies in column 25 % 20 + 4 = 9 and row 25 / 20 + 4 = 5. The
        // extra half aims at its centre, the radius of 0.4 pixels spares the neighbours, and
        // dividing by 128 turns pixels into shares of the map.
        SandPlane& plane = PlaneOf(patch);
        for (int i = 0; i < count; ++i)
            plane.Dig({Vector2{float(i % 20) + 4.5f, float(i / 20) + 4.5f} / 128, 0.4f / 128, 0.4f / 128, 0.001f});
        // The brush must be in the callback list before the recalculation is requested, or the gun
        // would miss this dig. The run afterwards gives the result time to arrive.
        Gun().Brush()->onPaintPlane(plane);
        plane.onRecalculateCallbacks.push_back(Gun().Brush());
        plane.RecalculateCpuInfoOfHeightMap();
        game.Run(0.12);
    }
};

/// With the vacuum gun of the tests' own balance.
class SandInNumbers : TestBalance, public Sand {};

TEST_F(Sand, ANewcomerBuildsTheGunAndDigsOutTheStreetWhichOpensTheFieldForGood)
{
    SkipTo("Vacuum Gun");
    Stand({0, 0, -3}); // beyond the barricade, which nobody has cleared
    Restart();
    GivePriceOf(Place("Hoover Bench"));
    Play("Vacuum Gun");
    ASSERT_TRUE(Gun().VgSlot());
    EXPECT_FALSE(Field().IsOpen());
    EXPECT_EQ(ZoneGameplay::FindZone({33, 0, 2}), &Field());

    const int finds = Street().ResourceCount;
    Play("Buried Street", 1);
    // The first pass checks the run in which the street was cleaned, the second the same facts
    // loaded from the save. The restart sits in the loop's step, so the walk below happens after
    // one more load.
    for (int start = 0; start < 2; ++start, Restart()) {
        game.Run(2);
        EXPECT_EQ(Carried("Screw"), finds);
        EXPECT_EQ(Record("buried_street"), R"({"IsCleaned":true,"heighmap":[]})");
        EXPECT_TRUE(Field().IsOpen());
        EXPECT_TRUE(Scenes::FindObject("Field Nodes"));
        EXPECT_FALSE(Scenes::FindObject("Buried Street/Walls"));
        EXPECT_EQ(game.CountLogged("Destroy sand"), start == 0) << "it sinks only once";
    }
    newcomer.WalkTo({29, 0, 2}, 0.5f);
    EXPECT_GT(Newcomer::Position().x, 28);
}

TEST_F(Sand, TheChestInItOpensAsSoonAsHeHasDugHisWayThere)
{
    SkipTo("Buried Street");
    GiveGun();
    Bag().GetSlot<EquipmentItemSlot>("Pickaxe")->UpTierLevel();
    const Vector3 chest = Place("Chest In The Dune").GetPosition();
    Stand({18, 0, chest.z - 1});
    PushEast();
    ASSERT_TRUE(game.RunUntil([&] { return Newcomer::Position().x > chest.x - 0.7f; }, 8));
    game.ReleaseStick();
    EXPECT_TRUE(game.RunUntil([] { return Carried("Gas Can") == 1; }, 12));
    Restart();
    // The street is still uncleaned after the load, so the opened chest must have been remembered
    // on its own and not through the street.
    EXPECT_FALSE(Street().IsCleaned || Place("Chest In The Dune/Picture").IsActive());
}

TEST_F(Sand, OneChargeCleansTheStreetInAboutTwentySeconds)
{
    GiveGun();
    Stand(beforeStreet);
    int overheats = 0;
    // The handler hears both the start and the end of an overheat; adding the bool counts the
    // starts only. Zero of them means that a single charge was enough.
    Gun().onOverheated.Add(&Gun(), [&](bool isHot) { overheats += isHot; });
    const double start = Time::Now();
    newcomer.Dig(Street());
    EXPECT_NEAR(Time::Now() - start, 20, 5);
    EXPECT_EQ(overheats, 0);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Sand, TheGunTakesTheSandAtHisFeetToo)
{
    constexpr Vector3 inItsEdge{20, 0, 2};
    const auto& walls = Street().Owner().RequireInChildren<SandPlaneCollider>();
    ASSERT_TRUE(walls.IsInsideInCollider(inItsEdge));
    GiveGun();
    Stand(inItsEdge);
    // This asks about the place where he is now, not the point he was put at, and he gets there
    // without any push of the stick.
    EXPECT_FALSE(walls.IsInsideInCollider(Newcomer::Position()));
}

TEST_F(Sand, TheGoldenGunDigsFasterThanHisBestOneWhileItIsLent)
{
    User::GetData().SaveData();
    const std::string untouched = Files::Read(game.saveFile);
    std::vector<float> dug;
    // Both rounds begin from the same save with his own gun at its highest level, so the lent gun
    // is the only difference between the two results.
    for (const bool isGolden : {false, true}) {
        game.Start(untouched);
        WatchFirstHint();
        EquipmentItemSlot& gun = GiveGun();
        while (!gun.IsMaxLevel()) gun.UpTierLevel();
        const float energy = Gun().Energy();
        // The 8 seconds have to cover the second spent in Stand and the dig of 5. The 5 seconds
        // run after the dig then outlast the loan, and the energy must be back at exactly his own
        // gun's value.
        GameplayRewardsService::SharedDataOf(GameplayRewardType::SuperHoover).AbilityTime = 8;
        if (isGolden) GiveGun("Super Hoover");
        EXPECT_EQ(Gun().Energy() > energy, isGolden);
        Stand(beforeStreet);
        newcomer.Dig(Street(), 5);
        dug.push_back(Street().CleaningProgressNormalized());
        game.Run(5);
        EXPECT_EQ(Gun().Energy(), energy) << "his own again";
    }
    EXPECT_GT(dug[1], dug[0] * 1.2f);
}

TEST_F(Sand, KillsOnTheWayLeaveTheTrenchAsItWasSavedAndEachFindOnce)
{
    GiveGun();
    const int finds = Street().ResourceCount;
    for (int kills = 0; Place("Buried Street").IsActive(); ++kills) {
        // Stops the loop if the digging makes no lasting progress, since it otherwise ends only
        // when the street is gone.
        ASSERT_LT(kills, 30);
        Stand(beforeStreet);
        newcomer.Dig(Street(), 4.3);
        std::vector<std::uint16_t> saved;
        // Copies the pixels at the moment of saving, because later digging or sinking would change
        // the texture that the loaded one is compared with.
        User::GetData().onDataSaved.Add(&Street(), [&] { saved = PlaneOf(Street()).TempTexture()->pixels; });
        User::GetData().SaveData(); // finds may be in the air
        EXPECT_EQ(game.CountProblems(), 0);
        game.KillAndRestart();
        // The last save may already hold a cleaned street, which has no shape left to compare.
        if (!Place("Buried Street").IsActive()) break;
        Save(); // perhaps before its first read-back
        game.KillAndRestart();
        game.Run(0.3);
        EXPECT_EQ(PlaneOf(Street()).TempTexture()->pixels, saved);
        // Finds still in flight at the kill must be neither lost nor paid twice, so the bag and
        // the patch's own count have to agree after each load.
        EXPECT_EQ(Carried("Screw"), Street().CollectedResourceCount);
    }
    EXPECT_EQ(Carried("Screw"), finds);
}

TEST_F(SandInNumbers, SandOfAShapeForAllSizesGivesEachFindOnceToo)
{
    GiveGun();
    // These are totals out of 400, each added to what the previous pass saved. All stay below the
    // 360 at which the rest would sink; 355 / 360 of 10 finds is 9.9, which must already give all
    // ten.
    for (const int cleared : {120, 240, 355}) {
        SandPlaneGameplay& patch = AddSquare(R"("sizeX": 8, "sizeZ": 8, "startHeightMap": { "outline": [] },
            "constraintHeightMap": { "rim": 0, "bumps": 0, "outline": [[4, 4], [24, 4], [24, 24], [4, 24]] })");
        EXPECT_EQ(patch.DensityRelativeToResourceCount(), 10 / 25.0f);
        ClearPixels(patch, cleared);
        game.Run(1);
        EXPECT_EQ(Carried("Screw"), patch.CollectedResourceCount);
        // Density is finds per square metre, so 2 x 25 gives 50. The next pass sets the count to
        // 10 again through AddSquare.
        patch.SetDensityRelativeToResourceCount(2);
        EXPECT_EQ(patch.ResourceCount, 50);
        Restart();
    }
    EXPECT_EQ(Carried("Screw"), 10);
}

TEST_F(SandInNumbers, TheGunComesOutOnceAndDigsAlikeAtEveryFrameRate)
{
    User::GetData().SaveData();
    const std::string untouched = Files::Read(game.saveFile);
    std::vector<float> dug;
    // The same 4 seconds are cut into about 120, 240 and 576 frames. Anything counted per frame
    // instead of per second would drive the results apart.
    for (const double frame : {1 / 30.0, 1 / 60.0, 1 / 144.0}) {
        game.Start(untouched);
        game.Run(0.5);
        GiveGun();
        Stand(beforeStreet);
        const float pace = Scenes::Require<MovementEngine>().CurrentSpeed;
        int changes = 0;
        PushEast();
        for (double time = 0; time < 4; time += frame) {
            const bool wasOut = Gun().IsDigging();
            game.RunFrame(frame);
            // Counts each switch between digging and not digging. Exactly one means that the gun
            // came out and never flickered back while the stick was held.
            changes += wasOut != Gun().IsDigging();
        }
        EXPECT_EQ(changes, 1) << frame;
        EXPECT_TRUE(Gun().HasRequiredToolInHand());
        EXPECT_LT(Scenes::Require<MovementEngine>().CurrentSpeed, 2);
        dug.push_back(Street().CleaningProgressNormalized());
        game.ReleaseStick();
        game.Run(2.5);
        EXPECT_FALSE(Gun().IsDigging());
        EXPECT_EQ(Scenes::Require<MovementEngine>().CurrentSpeed, pace);
        EXPECT_EQ(game.CountProblems(), 0);
    }
    // The round at 60 frames per second is the yardstick, and the other two may differ from it by
    // 15 percent.
    for (const float share : dug) EXPECT_NEAR(share, dug[1], dug[1] * 0.15f);
}

TEST_F(SandInNumbers, AHotGunFlashesCountsDownAndLeavesHimBeforeTheSand)
{
    GiveGun();
    Stand(beforeStreet);
    PushEast();
    game.Run(1.5);
    const auto isBarRed = [] {
        const Color bar = RequireShown<Image>("Fill", Gun().Owner().RequireChild("Energy")).GetColor();
        return bar.r > bar.g;
    };
    const auto steams = [] { return Gun().Owner().RequireChild("Steam").Require<ParticleSystem>().IsPlaying(); };
    EXPECT_FALSE(isBarRed() || steams());
    // Makes the next bit of cleared sand use up the whole charge, so the overheat comes at a known
    // moment. The factor is lowered again below, so that digging can go on after the gun has
    // cooled.
    Street().AreaToEnergyCoef = 1000;
    ASSERT_TRUE(game.RunUntil([] { return Gun().IsOverheated(); }, 1));
    const double start = Time::Now();
    Street().AreaToEnergyCoef = 1;
    game.Run(0.2);
    EXPECT_GT(Gun().ViewInHand()->Require<ModelRenderer>().material.GetFloat("_Lerp"), 0.1f);
    EXPECT_TRUE(Reads("10s") && isBarRed() && steams());

    game.Run(2);
    // The stick stays held during the whole wait. He must hardly move and clear nothing while the
    // gun is hot, and then dig on without a new push.
    const float stuckAt = Newcomer::Position().x, progress = Street().CleaningProgressNormalized();
    EXPECT_TRUE(Reads("8s"));
    ASSERT_TRUE(game.RunUntil([] { return !Gun().IsOverheated(); }));
    // The sum is 6.3 seconds from the start of the overheat. The label runs on another scale: it
    // has to read 8s after 2.2 seconds, when about 4 are left.
    EXPECT_NEAR(Time::Now() - start, 0.3 + 1 + 25 / 5, 0.15);
    EXPECT_NEAR(Newcomer::Position().x, stuckAt, 0.1f);
    EXPECT_EQ(Street().CleaningProgressNormalized(), progress);
    EXPECT_TRUE(game.RunUntil([] { return Gun().IsDigging(); }, 0.5));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(SandInNumbers, FindsAndEnergyFollowWhatIsClearedAndTheRestSinksAboveNineTenths)
{
    *static_cast<float*>(Gun().GetType().FindField("_convertAreaToEnergyCoef")->In(&Gun())) = 0.15f;
    EquipmentItemSlot& gun = GiveGun();
    // A Ref is used because the patch destroys itself at the end of the test, and the check there
    // relies on the Ref turning false.
    const Ref<SandPlaneGameplay> patch = &AddSquare();
    EXPECT_EQ(PlaneOf(*patch).startArea(), 25);
    EXPECT_EQ(patch->Save(), R"({"IsCleaned":false,"heighmap":[]})");
    // Shares are taken of the 360 pixels needed, not of all 400. Of 10 finds, 14 pixels earn 0.4
    // and give none, while 58 earn 1.6 and give two.
    for (const auto& [pixels, screws] : {std::pair{14, 0}, {58, 2}}) { // 0.04 and 0.16 of what is asked
        ClearPixels(*patch, pixels);
        game.Run(1);
        EXPECT_EQ(Carried("Screw"), screws);
    }
    game.Run(5);
    // Only the 160 new pixels, 10 square metres, may cost energy here, 12 in all. The 5 seconds
    // before this must have refilled what the first 58 took, or the result would fall short of 38.
    ClearPixels(*patch, 58 + 160);
    EXPECT_NEAR(Gun().Energy(), 50 - 12, 0.5f);
    gun.UpTierLevel();
    EXPECT_EQ(Gun().Energy(), 80);

    // 360 of 400 is exactly nine tenths and not yet enough, although all finds are out by now. One
    // more pixel tips it over.
    ClearPixels(*patch, 360);
    game.Run(2);
    EXPECT_FALSE(patch->IsCleaned);
    EXPECT_EQ(Carried("Screw"), 10);
    ClearPixels(*patch, 361);
    EXPECT_TRUE(patch->IsCleaned);
    game.Run(0.8);
    EXPECT_LT(patch->Owner().GetPosition().y, -0.5f);
    game.Run(0.3);
    EXPECT_FALSE(patch);
    EXPECT_EQ(Carried("Screw"), 10);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Sand, WhatLiesBuriedIsToldWhenItIsDugOut)
{
    // Two finds lie at the same spot, one for each value of _isStatic, so both ways must report.
    // Their chips are hidden while sand touches them and shown when it no longer does.
    for (const char* isStatic : {"false", "true"})
        game.Add(R"({ "id": "find", "position": [103, 0.5, 3], "components": [ { "SandPlaneTrigger": {
            "_isStatic": )" +
                 std::string(isStatic) + R"(, "_radius": 0.3,
            "onTriggerEngineEnter": [ { "target": "@find/Chips", "call": "SetActive", "arg": false } ],
            "onTriggerEngineExit": [ { "target": "@find/Chips", "call": "SetActive", "arg": true } ] } } ],
            "children": [ { "name": "Chips" } ] })");
    const auto countFree = [] {
        return std::ranges::count_if(Scenes::FindComponents<SandPlaneTrigger>(), [](const SandPlaneTrigger* find) {
            return find->Owner().RequireChild("Chips").IsActive();
        });
    };
    SandPlaneGameplay& patch = AddSquare();
    game.Run(0.3);
    EXPECT_EQ(countFree(), 0);
    // 220 pixels are 11 rows, which clear the square from 1 to 3.75 metres. The finds lie at 3
    // with a radius of 0.3, so they end at 3.3 and are wholly free.
    ClearPixels(patch, 220);
    game.Run(0.5);
    EXPECT_EQ(countFree(), 2);

    // With the threshold at 1, even 380 of 400 pixels are too few. The full 400 must still count,
    // though no share can rise above 1.
    patch.CleaningCompletionThreshold = 1;
    ClearPixels(patch, 380);
    EXPECT_FALSE(patch.IsCleaned);
    ClearPixels(patch, 400);
    EXPECT_TRUE(patch.IsCleaned) << "nothing is left";
}

TEST_F(SandInNumbers, EachOverheatEndsWhenItsOwnCauseHasGone)
{
    GiveGun();
    std::vector<bool> told;
    Gun().onOverheated.Add(&Gun(), [&](bool isHot) { told.push_back(isHot); });
    Gun().SetResourceCapacity(true);
    Gun().Owner().RequireChild("Capacity").SetActive(true);
    Stand(beforeStreet - Vector3::right);
    Give("Screw", 20);
    game.Run(2);
    EXPECT_EQ(told, std::vector{true});
    EXPECT_TRUE(Reads("FULL"));

    Place("Buried Street/Gun Area").SetActive(true);
    Stand(beforeStreet + Vector3::right);
    GameplayRewardsService::SharedDataOf(GameplayRewardType::SuperHoover).AbilityTime = 60;
    GiveGun("Super Hoover");
    game.Run(0.5);
    // The list must hold one start and one end with no repeats. The extra brackets are needed
    // because the macro would split its arguments at the comma inside the braces.
    EXPECT_EQ(told, (std::vector{true, false}));
    EXPECT_TRUE(Reads("20/∞"));
    PushEast();
    ASSERT_TRUE(game.RunUntil([] { return Gun().IsDigging(); }, 2));
    EXPECT_EQ(Gun().HandSlot()->ItemSlot()->Data()->name, "Super Hoover");
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Sand, SandThatIsTooDeepSaysWhichGunItNeedsAndKeepsItsChips)
{
    // Pushes him into sand his gun cannot take and checks the hint, the red tint and that nothing
    // was cleared. The failure must be told once for the whole push, not once per frame. The
    // handler counts into a local variable, so it is removed before the lambda ends.
    const auto expectRefusal = [&](SandPlaneGameplay& patch, Vector3 from, const std::string& level) {
        int failures = 0;
        const Subscription counting = patch.OnFailure.Add(&patch, [&] { ++failures; });
        Stand(from);
        PushEast();
        ASSERT_TRUE(game.RunUntil([] { return Reads("Vacuum"); }, 2));
        EXPECT_TRUE(Reads(level));
        EXPECT_EQ(PlaneOf(patch).Surface().material.GetColor("_ColorLerp"), (Color{1, 0, 0, 1}));
        game.Run(0.6);
        game.ReleaseStick();
        game.Run(1.5);
        EXPECT_EQ(failures, 1);
        EXPECT_EQ(patch.CleaningProgressNormalized(), 0);
        patch.OnFailure.Remove(counting);
    };
    expectRefusal(Street(), beforeStreet, "lvl 1");
    EXPECT_LT(Newcomer::Position().x, 19.6f);

    EquipmentItemSlot& gun = GiveGun();
    gun.UpTierLevel();
    auto& deep = Open("Deep Sand").RequireInChildren<SandPlaneGameplay>();
    game.Run(0.5);
    expectRefusal(deep, {5.2f, 2.4f, 35.3f}, "lvl 3");
    EXPECT_LT(Newcomer::Position().x, 6.5f);
    EXPECT_EQ(Carried("Chips"), 0);

    const int chips =
        Place("Deep Sand/Chips").RequireInChildren<PickUpResource>(SceneObject::Search::All).resourceAmount();
    // The second rise in tier is what the hint above asked for, and the same sand must now give
    // way.
    gun.UpTierLevel();
    newcomer.Dig(deep);
    game.Run(2);
    EXPECT_EQ(Carried("Chips"), chips);
    Restart();
    EXPECT_FALSE(Open("Deep Sand").RequireChild("Chips").IsActive());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Sand, ADamagedShapeGivesOneLineAndNoMoreSandThanThereWas)
{
    const float area = PlaneOf(Street()).currentArea();
    std::vector<std::uint16_t> noise(128 * 128);
    std::ranges::generate(noise, std::minstd_rand());
    std::vector<std::uint8_t> cutOff = GreyPng::Encode(noise, 128, 128);
    cutOff.resize(cutOff.size() / 2);
    // Three kinds of damage: noise of the right size, the same number of pixels in the wrong shape
    // (256 x 64 = 128 x 128), and a file cut in half. Each must leave a usable street with over
    // half its sand.
    for (const auto& image : {GreyPng::Encode(noise, 128, 128), GreyPng::Encode(noise, 256, 64), cutOff}) {
        Save();
        game.Run(0.5);
        // The ordinary save is given time to finish first, so that it cannot overwrite this
        // record. ForceSave then puts the record into the file that Start reads.
        SaveService::GetInstance()->SetSaveData("buried_street", SandPlaneGameplay::SaveStruct{false, image});
        SaveService::ForceSave();
        game.Start(Files::Read(game.saveFile));
        game.Run(0.5);
        // The Russian line says that the texture could not be loaded.
        EXPECT_EQ(game.CountLogged("Не удалось загрузить текстуру."), 1);
        EXPECT_EQ(game.CountProblems(), 1);
        EXPECT_LE(PlaneOf(Street()).currentArea(), area);
        EXPECT_GT(PlaneOf(Street()).currentArea(), area / 2);
    }
}

TEST_F(Sand, WallsStandAroundSolidPixelsAndNotAtTheBorderOfTheRegion)
{
    auto& walls = Street().Owner().RequireInChildren<SandPlaneCollider>();
    HeightMap map;
    // The two values are neighbours, 33024 and 33023, and only the upper one counts as solid. So
    // one pixel gets walls: four quads of 6 indices around its centre at 2.5 x 0.25 = 0.625, each
    // corner half a pixel away.
    map.At(2, 2) = 129 << 8;
    map.At(5, 2) = 128 << 8 | 0xFF;
    const Mesh diamond = walls.GenerateMesh(map, 8, 8);
    EXPECT_EQ(diamond.indices.size(), 4 * 6);
    for (const Vertex& corner : diamond.vertices)
        EXPECT_FLOAT_EQ(std::abs(corner.position.x - 0.625f) + std::abs(corner.position.y - 0.625f), 0.125f);
    // With every pixel solid there is no edge between sand and air, and the border of the region
    // must not be taken for one.
    std::ranges::fill(map.pixels, HeightMap::full);
    EXPECT_TRUE(walls.GenerateMesh(map, 8, 8).indices.empty());
    EXPECT_TRUE(walls.IsInsideInCollider({23, 0, 2}));
    EXPECT_FALSE(walls.IsInsideInCollider({18.9f, 0, 2}));
}

TEST_F(Sand, TheMouseDigsWhereItPoints)
{
    game.Add(R"({ "components": [ { "MouseBrush": { "brushA": 0.03, "brushB": 0.04 } } ] })");
    Stand(beforeStreet);
    game.Run(1);
    // The screen point is worked out only after the camera has come to rest, or the press would
    // land elsewhere. He has been given no gun, so the hole must come from the mouse.
    const Vector3 pixel = Camera::Main()->WorldToScreen({21, 0, 2});
    game.engine->Shared<Input>().Press(0, {pixel.x, pixel.y});
    game.Run(1);
    const auto& walls = Street().Owner().RequireInChildren<SandPlaneCollider>();
    EXPECT_FALSE(walls.IsInsideInCollider({21, 0, 2}));
    EXPECT_TRUE(walls.IsInsideInCollider({23, 0, 2}));
}

TEST_F(Sand, TheSawmillsBeltRunsWhileItWorksAndStaysWhereItStops)
{
    const auto& factory = Open("Sawmill").RequireInChildren<ResourcesFactory>();
    const SceneObject &slats = Place("Sawmill/Machine/Saw/Belt/Slats"),
                      &green = Place("Sawmill/Machine/Saw/Green Light");
    EXPECT_FALSE(green.IsActive());
    // The events are raised by hand, without a real craft. Half a second of running moves the
    // slats by about 0.15, and they must still be there after the stop instead of jumping back.
    factory.onCraftStarted();
    game.Run(0.5);
    EXPECT_TRUE(green.IsActive());
    factory.onCraftCompleted();
    game.Run(0.1);
    EXPECT_FALSE(green.IsActive());
    EXPECT_NEAR(slats.GetLocalPosition().x, 0.15f, 0.03f);
}

TEST_F(Sand, AZoneThatWasClosedAgainLoadsClosed)
{
    Field().Open();
    Restart();
    EXPECT_TRUE(Field().IsOpen());
    EXPECT_FALSE(Place("Zone Field/Area").IsActive());
    Field().Close();
    EXPECT_EQ(ZoneGameplay::FindZone({33, 0, 2}), &Field());
    Restart();
    EXPECT_FALSE(Field().IsOpen());
    // Nothing may be found here yet, so that the match below can only be the new slab, whose
    // outline spans -2 to 2 by 0 to 4 around this point.
    EXPECT_FALSE(ZoneGameplay::FindZone({0, 0, 2}));

    const SceneObject& slab = game.Add(R"({ "template": "Zone", "set": {
        "Area:PolyShape": { "_points": [[-2, 0], [2, 0], [2, 4], [-2, 4]], "_extrude": 3 } } })");
    EXPECT_EQ(ZoneGameplay::FindZone({0, 0, 2}), &slab.Require<ZoneGameplay>()) << "as high as it may be";
}
