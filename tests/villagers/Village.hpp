/*
 * Runs one game for a test and offers short ways to find objects by path, fill piles, buy levels
 * and restart. A change handed to Keep runs at once and is stored; Restart launches the game anew
 * and runs the stored changes again in the order they were given. Bring and Add go through Keep,
 * while Fill, Live, Give and Build do not, so what those do lasts over a restart only as far as
 * the game saves it. The log is checked before a restart and at the end of the test.
 */
#pragma once
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/time/Time.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/data/DataContainer.hpp"
#include "support/Item.hpp"
#include "support/Newcomer.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"
#include "upgrades/RaiseLevel.hpp"
#include "villagers/people/VillagerState.hpp"
#include <gtest/gtest.h>

/// The real valley, with whatever a test switches on or adds to it. That comes back after each restart, as late as an
/// open quest step would bring it.
class Village : public testing::Test {
protected:
    void TearDown() override { ExpectCleanLog(); }

    // Searches the three top objects for the part before the first slash and hands the rest to
    // FindChild: "Dorm A/Home/Caps" finds "Dorm A", then "Home/Caps" below it. Added comes first,
    // so an added object hides a namesake in the valley.
    static SceneObject& Find(std::string_view path)
    {
        const std::size_t slash = path.find('/');
        SceneObject* found = nullptr;
        for (const char* top : {"Added", "Places", "Nodes"})
            if (const SceneObject* const holder = Scenes::FindObject(top))
                holder->VisitSubtree(Scenes::Search::All, [&](const SceneObject& object) {
                    // The search goes on into the next top object even after a match, so without
                    // the check for found its first match would be replaced.
                    if (!found && object.name == path.substr(0, slash)) found = const_cast<SceneObject*>(&object);
                    return found != nullptr;
                });
        return *Ref(found && slash != path.npos ? found->FindChild(path.substr(slash + 1)) : found);
    }
    template <class T> static T& Get(std::string_view path) { return Find(path).Require<T>(); }
    template <class T> static T& Need(std::string_view villager) { return Get<DataContainer>(villager).Ensure<T>(); }
    static int Stored(std::string_view pile) { return Get<ResourcesCargo>(pile).FillSlots(); }
    static void Fill(std::string_view pile, int count) { Get<ResourcesCargo>(pile).AddResources(nullptr, count); }

    static SceneObject& Player() { return DiNodeExternal::Get<PlayerRoot>()->Owner(); }
    static void Give(std::string_view item, int count)
    {
        Player().Require<CharacterInventory>().AddInventoryItem(Item(item), count);
    }

    /// Does it now, and after each restart.
    void Keep(std::function<void()> change)
    {
        change();
        _changes.push_back(std::move(change));
    }
    void Bring(std::initializer_list<std::string> names)
    {
        // The name is copied into the change, as the change outlives the list it came from.
        for (const std::string& name : names) Keep([name] { Find(name).SetActive(true); });
        game.Run(0.6);
    }
    void Add(const std::string& object)
    {
        Keep([this, object] {
            // Looked up at each run, because a restart begins without the holder that an earlier
            // Add created.
            SceneObject* const added = Scenes::FindObject("Added");
            SceneObject& made = game.Add(object);
            made.SetParent(added ? added : &SceneObject::Create("Added"));
            for (auto* holder : made.GetComponentsInChildren<IUpgradePanelHolder>(Scenes::Search::All))
                holder->SetInfo(&Player().Require<CharacterInventory>().Collection());
        });
        game.Run(0.6);
    }
    /// As if he had been led home long ago.
    static void Live(std::string_view name, Vector3 position)
    {
        Get<NavigationAgent>(name).SetEnabled(true);
        Get<NavigationAgent>(name).Warp(position);
        Get<VillagerState>(name).SetActionType(VillagerState::ActionType::Routine);
        Get<VillagerState>(name).SetActivate(true);
    }
    void Build(std::string_view panel) { RaiseLevel(game, Get<UpgradePanel>(panel)); }

    void Restart(double secondsAway = 0)
    {
        ExpectCleanLog();
        // Taken before the launch and set again at each check while the world loads, so loading
        // adds nothing to the time away.
        const double now = Time::Utc() + secondsAway;
        game.Launch();
        game.RunUntil([&] {
            game.engine->clock.utc = now;
            return Scenes::GetActive() == "World_2";
        });
        game.Run(0.06);
        // Order matters here: a change may need an object that an earlier one adds.
        for (const auto& change : _changes) change();
        game.Run(0.6);
    }

    void ExpectCleanLog()
    {
        for (const Log::Message& line : game.log)
            if (line.level != Log::Level::Info) ADD_FAILURE() << line.context << ": " << line.text;
        // Emptied so that one message is not reported again by the next check.
        game.log.clear();
    }

    Game game;

private:
    std::vector<std::function<void()>> _changes;
};
