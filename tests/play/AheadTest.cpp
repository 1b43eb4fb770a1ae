/*
 * Plays the story to its end with a newcomer who also buys upgrades before a task asks for them.
 * The tests take turns between PlayTask and BuyWhatIsSold until PlayTask returns an empty text,
 * then look for the closing card. The first also watches the frames for long stretches without a
 * task; the second plays with the Led temper.
 */
#include "engine/navigation/NavigationSurface.hpp"
#include "engine/time/Time.hpp"
#include "kernel/space/Flat.hpp"
#include "play/Chapter.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include <set>

/// Somebody who is rich and waits for nobody to ask him.
class Ahead : public Chapter {
protected:
    /// Everything that he can reach, and pay with what the valley gives.
    void BuyWhatIsSold()
    {
        // A purchase can open the way to further panels, so the search is repeated until a whole
        // pass has bought nothing.
        for (bool hasBought = true; std::exchange(hasBought, false);) {
            // The ways are built anew for each pass, because what was bought before may have
            // changed them.
            NavigationSurface::Find(Newcomer::Position())->Build();
            // The list holds references that can become null, as buying one panel may remove
            // another that is still to come.
            for (const Ref<UpgradePanel> panel : Scenes::FindComponents<UpgradePanel>()) {
                if (!panel || !IsForSale(*panel)) continue;
                const std::string level = panel->DebugName() + std::to_string(panel->CurrentLevel());
                if (!_bought.insert(level).second) continue; // some things are sold again and again
                Buy(*panel);
                hasBought = true;
            }
        }
    }

private:
    static bool IsForSale(const UpgradePanel& panel)
    {
        // These checks stand before the level info is dereferenced. The search for a way comes
        // last, so it is made just for panels that pass everything else.
        if (!panel.IsLive() || !panel.IsInit() || !panel.IsEnableCollider() || panel.IsMaxLevel()) return false;
        const LevelInfo& level = *panel.CurrentLevelInfo();
        return !panel.LockActivate() && !panel.IsLocked() && !panel.IsProcessUpdate() &&
               std::ranges::all_of(level.conditions, &IUP_Condition::condition) &&
               std::ranges::all_of(level.recipe.GetSlots(), CanPay) && CanReach(panel.Owner().GetPosition());
    }
    static bool CanPay(const std::shared_ptr<InventorySlot>& price)
    {
        return Bag().GetAmount(price->element) >= price->amount || IsFoundHere(*price->element);
    }
    static bool IsFoundHere(InventoryElement& item)
    {
        return PlayerRoot::Find()->Require<Player_FindResources>().FindSource(&item);
    }
    static bool CanReach(Vector3 place)
    {
        // A path may end short of its goal, so its last corner has to lie within 0.7 metres of the
        // place, with height left out. Buy walks up to the same distance.
        const NavigationPath way = Navigation::FindPath(Newcomer::Position(), place);
        return !way.corners.empty() && Flat(way.corners.back() - place).Length() < 0.7f;
    }

    void Buy(const UpgradePanel& panel)
    {
        constexpr float noTime = 0.1f;
        panel.Up_Timer()->OverrideTimer = noTime;
        newcomer.WalkTo(panel.Owner().GetPosition(), 0.7f);
        // What the valley offers is handed to him instead of being gathered; for the rest CanPay
        // has found enough in his bag.
        for (const auto& price : panel.CurrentLevelInfo()->recipe.GetSlots())
            if (IsFoundHere(*price->element)) Bag().Add(price->element.Get(), price->amount);
        newcomer.Buy(panel);
        game.Run(2); // he looks at it
    }

    // Kept between calls, so that no level of a panel is bought twice in one test.
    std::set<std::string> _bought;
};

TEST_F(Ahead, WhoBuysEachLevelBeforeHeIsAskedMeetsEverybodyAndIsAskedOnToTheLastCard)
{
    double pauseStart = 0, longestPause = 0;
    std::set<std::string> met;
    // Looks at every 25th frame. The start of the pause moves along while he has a task, is shown
    // something or is in another scene, so the difference grows just while he is left idle.
    game.engine->onFrameEnd.Add(game.engine.get(), [&] {
        if (Time::Frame() % 25 != 0) return;
        const bool isShownSomething = PlayerCameraPoint::IsCameraAway() || !User::GetInput().IsOn();
        if (Newcomer::HasTask() || isShownSomething || Scenes::GetActive() != "World_2") pauseStart = Time::Now();
        longestPause = std::max(longestPause, Time::Now() - pauseStart);
        for (const char* person : {"Trader In Need", "Captive Dog"})
            if (Scenes::FindObject(person)) met.insert(person);
    });
    while (!newcomer.PlayTask().empty()) BuyWhatIsSold();

    EXPECT_TRUE(Reads("Your valley lives!"));
    EXPECT_EQ(met.size(), 2);
    constexpr double longestFeast = 18; // the neighbours cheer at his hearth, then buy his first tomatoes
    EXPECT_LT(longestPause, longestFeast);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Ahead, NoLegOfTheTrailIsInVain)
{
    Newcomer led{game, Newcomer::Temper::Led};
    while (!led.PlayTask().empty()) {
        BuyWhatIsSold();
        Give("Chips", 5); // he has spent those that the story gives him
    }
    EXPECT_TRUE(Reads("Your valley lives!"));
}
