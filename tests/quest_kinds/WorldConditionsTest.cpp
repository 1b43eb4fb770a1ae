/*
 * Checks conditions that watch things in the world: sand, vines, zones, cages, windows, the
 * flamethrower, the sand gun and upgrade panels. A test stages the things and a step, starts it,
 * raises the event by calling the thing directly and then reads Kind() or Step(). Other tests let
 * the event happen, or the thing disappear, before the step starts. Vine tests measure damage with
 * Burn(), and the share of health burnt is the progress that the condition reports.
 */
#include "engine/data/Scenes.hpp"
#include "engine/physics/MeshCollider.hpp"
#include "engine/render/Visual.hpp"
#include "obstacles/barriers/AnimatedBreakableObstacle.hpp"
#include "obstacles/barriers/BreakableLattice.hpp"
#include "obstacles/flamethrower/FlamethrowerActivateInteract.hpp"
#include "obstacles/flamethrower/FlamethrowerFuel.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "obstacles/vines/VineGroup.hpp"
#include "quest_kinds/KindTest.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "upgrades/conditions/UIConditionModule.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "world/zones/ZoneGameplay.hpp"

class WorldConditions : public KindTest {
protected:
    static constexpr const char* sand = R"({ "id": "sand", "name": "Sand", "template": "Sand Patch" })";
    // The second object files the vine group under a key, so one stage serves conditions that name
    // the group directly and those that go by the key.
    static constexpr const char* vines = R"({ "id": "vines", "name": "Vines", "template": "Vine Patch" },
        { "components": [ { "KeyReferenceContainer": { "_keyReferences": { "Obs_Wend_Road_BZ_6": "@vines/Group" } } } ] })";

    VineGroup& Vines() const { return Thing<VineGroup>("Vines/Group"); }
    /// Of the 11 that each vine has.
    void Burn(int health) const { Vines().TakeDamage(health, Vines().Require<MeshCollider>(), -1, false); }
};

TEST_F(WorldConditions, EachPassesAtTheEventThatItWatches)
{
    // Burn(6) takes 6 of 11 health, about 0.55, which is just over the 0.5 that the vine case asks
    // for. With _isFailure the sand condition passes at the blink, but also when the sand is
    // cleaned after all.
    const struct {
        const char *things, *condition;
        std::function<void()> happen;
    } cases[] = {
        {sand, R"({ "OnSandCleaned": { "_sandPlane": "@sand" } })",
         [&] { Thing<SandPlaneGameplay>("Sand").ForceClean(); }},
        {sand, R"({ "OnSandCleaned": { "_sandPlane": "@sand" } })",
         [&] {
             // No frame runs before the check, so forcing the condition has to clean the sand
             // itself instead of leaving it to a later update.
             Kind().ForceCompleteCondition();
             EXPECT_TRUE(Thing<SandPlaneGameplay>("Sand").IsCleaned) << "a skipped step leaves none";
         }},
        {sand, R"({ "OnCleanedSandPlace": { "_sandPlane": "@sand" } })",
         [&] { Thing<SandPlaneGameplay>("Sand").ForceClean(); }},
        {sand, R"({ "OnSandCleaned": { "_sandPlane": "@sand", "_isFailure": true } })",
         [&] { Thing<SandPlaneGameplay>("Sand").PlayBlinkAnimation({}, 0.5f); }},
        {sand, R"({ "OnSandCleaned": { "_sandPlane": "@sand", "_isFailure": true } })",
         [&] { Thing<SandPlaneGameplay>("Sand").ForceClean(); }}, // with a better gun
        {R"({ "id": "zone", "name": "Zone", "components": [ { "ZoneGameplay": {} } ] })",
         R"({ "ZoneGameplayConditions::OnOpen": { "_zoneGameplay": "@zone" } })",
         [&] { Thing<ZoneGameplay>("Zone").Open(); }},
        {vines, R"({ "OnWeedBurned": { "_vineGroup": "@vines/Group", "_percentToComplete": 0.5 } })", [&] { Burn(6); }},
        {R"({ "id": "window", "name": "Window", "template": "Condition Window" })",
         R"({ "OnUIModuleShow": { "_module": "@window" } })", [&] { Thing<UIConditionModule>("Window").Show(); }},
        {R"({ "id": "window", "name": "Window", "template": "Condition Window" })",
         R"({ "OnUIModuleShow": { "_module": "@window" } })", [&] { Thing<UIConditionModule>("Window").Upgrade(); }},
        {R"({ "id": "wreck", "name": "Wreck", "components": [ { "AnimatedBreakableObstacle": {} } ] })",
         R"({ "OnObstacleLockMsgShow": { "_obstacle": "@wreck" } })",
         [&] { Thing<AnimatedBreakableObstacle>("Wreck").onLockMsgShow(); }},
        {R"({ "id": "wreck", "name": "Wreck", "components": [ { "BoxCollider": {} }, { "Animator": {} },
             { "AnimatedBreakableObstacle": { "_collider": "@wreck", "_animator": "@wreck" } } ] })",
         R"({ "OnObstacleLockMsgShow": { "_obstacle": "@wreck" } })",
         [&] { Thing<AnimatedBreakableObstacle>("Wreck").BreakObstacle(true); }},
        {"", R"({ "EmptyCondition": {} })", [&] { Kind().ForceCompleteCondition(); }},
    };
    for (const auto& [things, condition, happen] : cases) {
        Stage(things, condition);
        Start();
        game.Run(0.3);
        // The staged things have had 0.3 seconds to set themselves up. A condition that took a
        // fresh thing for one already cleaned, opened or shown would fail here.
        EXPECT_FALSE(Kind().IsDone()) << condition;
        happen();
        game.Run(0.5);
        EXPECT_TRUE(Kind().IsDone()) << condition;
    }
}

TEST_F(WorldConditions, SandThatIsGoneAndAZoneThatIsOpenAreNotWaitedFor)
{
    Stage(std::string(sand) + R"(, { "id": "zone", "name": "Zone", "components": [ { "ZoneGameplay": {} } ] })",
          R"({ "OnCleanedSandPlace": { "_sandPlane": "@sand" } },
             { "ZoneGameplayConditions::OnOpen": { "_zoneGameplay": "@zone" } })");
    // A Ref turns false when its object is destroyed, which the wait below relies on. The patch
    // does not have to vanish within ForceClean(); it has 3 seconds to do so.
    const Ref<SandPlaneGameplay> patch = &Thing<SandPlaneGameplay>("Sand");
    patch->ForceClean();
    Thing<ZoneGameplay>("Zone").Open();
    ASSERT_TRUE(game.RunUntil([&] { return !patch; }, 3));
    // The sand condition now starts with a target that no longer exists. That must count as
    // cleaned, and the zone opened earlier as open, without any further event.
    Start();
    EXPECT_TRUE(Step().IsDone());
}

TEST_F(WorldConditions, VinesThatWereBurntAndAreGoneCountAsClear)
{
    for (const char* target : {R"("_vineGroup": "@vines/Group")",
                               R"("_needKey": true, "_key": { "_refType": "Key", "_type": "Obs_Wend_Road_BZ_6" })"}) {
        Stage(vines, std::string(R"({ "OnWeedBurned": { )") + target + " } }");
        game.Run(0.3);
        // Taken before Clear(), because a destroyed group can no longer be looked up by its path.
        const Ref<VineGroup> group = &Vines();
        Thing("Vines").SetActive(true);
        group->Clear();
        ASSERT_TRUE(game.RunUntil([&] { return !group; }, 3));
        Start();
        EXPECT_TRUE(Kind().IsDone()) << target;
    }
    // Having no target at all differs from having one that is gone: this condition stays open.
    Stage("", R"({ "OnWeedBurned": {} })");
    Start();
    EXPECT_FALSE(Kind().IsDone());
}

TEST_F(WorldConditions, ACageMayAskForAConditionInPlaceOfAPriceAndIsForgottenOnceItIsGone)
{
    // Both names are completed to a path below the cage and used as its _upgradePanel. "Lock"
    // carries a price and yields a requirement for the quest panel. "Inside" carries none, so
    // GetRequirements() returns null, which its callers must allow for.
    for (const auto& [lock, hasPrice] : {std::pair{"Lock", true}, {"Inside", false}}) {
        Stage(R"({ "id": "cage", "name": "Cage", "template": "Cage", "set": {
                  "BreakableLattice": { "_upgradePanel": "@cage/)" +
                  std::string(lock) + R"(" } } })",
              R"({ "OnLatticeBreak": { "_lattice": "@cage" } }, { "OnSandCleaned": {} })");
        Start();
        EXPECT_EQ(Kind<IConditionQuestPanelRequirement>().GetRequirements() != nullptr, hasPrice);
        Thing<BreakableLattice>("Cage").PushLattice();
        game.RunFrame();
        EXPECT_TRUE(Step().IsDone()) << lock;
        Thing("Cage").DestroyNow();
        // The bag outlives the cage. Whatever still listened to it on behalf of the destroyed cage
        // would be called by this Add() and could throw.
        EXPECT_NO_THROW(Bag().Add(Item("Screw"), 1)) << lock;
    }
}

TEST_F(WorldConditions, TheLastFuelPassesVinesThatAreBurntEnough)
{
    Stage(vines, R"({ "OnWeedBurned": { "_vineGroup": "@vines/Group", "_completeOnFuelEmpty": true, "_minPercent": 0.3,
        "_requirement": "Gas Can", "_requirementCount": 2 } })");
    Start();
    game.Run(0.3);
    // The cast is unchecked and relies on this condition's requirement being a
    // QuestResourcesRequirment. The row is fetched once and kept, so its count has to follow the
    // bag and the tank by itself.
    const auto row =
        std::static_pointer_cast<QuestResourcesRequirment>(Kind<IConditionQuestPanelRequirement>().GetRequirements());
    const auto& flamethrower = Scenes::Require<FlamethrowerActivateInteract>();
    // The tank runs dry while nothing is burnt yet. A share of 0 is below _minPercent, so this
    // first attempt must not pass the step.
    flamethrower.Fuel().SetCurrentFuel(0, false);
    flamethrower.onEmptyFuelInteract();
    Burn(4);
    // Now 4 of 11 are burnt, about 0.36 and enough for 0.3, but a can in the bag means that the
    // fuel is not at its end. It goes into the tank, the bag is left with 0, and of the 2 required
    // 1 remains.
    Bag().Add(Item("Gas Can"), 1);
    flamethrower.onEmptyFuelInteract();
    flamethrower.onInteract();
    EXPECT_FALSE(Kind().IsDone());
    EXPECT_EQ(Bag().GetAmount(Item("Gas Can")), 0);
    EXPECT_EQ(row->remainedResources().GetTotalCount(), 1) << "the tank counts as a can";

    // The tank is empty again and this time there is no can to refill it. With 0.36 burnt, the
    // same call now completes the condition.
    flamethrower.Fuel().SetCurrentFuel(0, false);
    flamethrower.onEmptyFuelInteract();
    EXPECT_TRUE(Kind().IsDone());
    // Passing this way leaves the progress at the share really burnt, 4/11, and does not lift it
    // to 1.
    EXPECT_NEAR(Kind().Progress(), 4 / 11.0f, 0.001f);
}

TEST_F(WorldConditions, AFullGunFiresTheActionsEachTimeAndPassesNothing)
{
    Stage("", R"({ "OnFullSandCapacity": { "_completeOnFull": true } })",
          R"({ "Player_LockSandToolWear": { "_state": true } })");
    Start();
    game.Run(0.1);
    auto& gun = Scenes::Require<Player_DiggingSand>();
    // The step stays open, so a second overheating must fire its action just as the first did.
    for (int time = 0; time < 2; ++time) {
        gun.BeginOverheated();
        game.Run(0.1);
        // Reads the flag and clears it in one go, so the second round cannot pass on a value left
        // over from the first.
        EXPECT_TRUE(std::exchange(gun.LockWear, false));
        gun.StopOverheated();
        game.Run(0.1);
        EXPECT_FALSE(gun.LockWear || gun.LockAnimation || Step().IsDone());
    }
}

TEST_F(WorldConditions, APanelIsSeenWhenItOpensOrSaysThatItIsLocked)
{
    // OnPanelShowed waits for onShow on an open panel but is done at once with a locked one, or
    // when its skip condition holds. OnLockPanelShowed is the reverse: done at once with an open
    // panel, otherwise passed by the lock message appearing or by its being disabled.
    const struct {
        std::string kind, more;
        bool isLocked;
        Event<> UpgradePanel::* passesAt; ///< none = at once
    } cases[] = {
        {"OnPanelShowed", "", false, &UpgradePanel::onShow},
        {"OnPanelShowed", "", true, nullptr},
        {"OnPanelShowed", R"(, "_checkConditionToSkip": true, "_conditionToSkip": { "OnSandCleaned": {} })", false,
         nullptr},
        {"OnLockPanelShowed", "", false, nullptr},
        {"OnLockPanelShowed", "", true, &UpgradePanel::onLockMessgageShow},
        {"OnLockPanelShowed", "", true, &UpgradePanel::onLockMessgageDisable},
    };
    for (const auto& [kind, more, isLocked, passesAt] : cases) {
        Stage(R"({ "id": "panel", "name": "Panel", "template": "Upgrade Panel", "active": false },
                 { "id": "look", "name": "Look", "components": [ { "ModelRenderer": {} } ] })",
              "{ \"" + kind + R"(": { "_panel": "@panel", "_useBlinkTutorial": true, "_renderer": "@look")" + more +
                  "} }");
        UpgradePanel& panel = Thing<UpgradePanel>("Panel");
        const Material& look = Thing<Visual>("Look").material;
        // Comes before Start() and OnLoad(), so the lock is already decided when the step begins
        // and the panel loads.
        panel.SetLockState(isLocked);
        Start();
        panel.OnLoad();
        game.Run(0.4);
        EXPECT_EQ(Kind().IsDone(), !passesAt) << kind << isLocked;
        if (!passesAt) continue;
        // The blinking drives _Lerp while the step waits. When the step passes, the value must be
        // back at exactly 0, or the object would keep a half-blended look. `look` refers to the
        // material itself, so both reads see its current value.
        EXPECT_GT(look.GetFloat("_Lerp"), 0.3f);
        (panel.*passesAt)();
        game.Run(0.1);
        EXPECT_TRUE(Kind().IsDone()) << kind;
        EXPECT_EQ(look.GetFloat("_Lerp"), 0);
    }
}
