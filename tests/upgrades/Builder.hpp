/*
 * Gives tests of the running game shortcuts past the walking, gathering and waiting of a player. A
 * test usually opens a place or skips to its quest step, fills the bag, stands at the panel and
 * presses a button; these helpers run the game's frames in between, so time passes in them.
 * Places, panels and the bag are looked up anew at each call, because objects found before a
 * restart belong to a scene that is gone.
 */
#pragma once
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentReader.hpp"
#include "items/elements/InventoryElement.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "player/PlayerRoot.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "save/SaveService.hpp"
#include "support/Game.hpp"
#include "support/Price.hpp"
#include "support/Reports.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include "upgrades/timer/UP_Timer.hpp"
#include <gtest/gtest.h>

/// The real game, with a player who is given what he needs and put where he needs to be.
class Builder : public testing::Test {
protected:
    // A fixed clock time, so that the timestamp in a record can be compared as text.
    static constexpr double longAgo = 1700000000;
    Game game;

    // Needs a step that has been activated, so call it after SkipTo.
    static ConditionValidator& Step() { return *Scenes::Require<ValidatorsSequence>().lastActivatedQuest(); }
    void SkipTo(std::string_view step)
    {
        game.PassSteps(step);
        game.Run(8);
        ASSERT_TRUE(game.RunUntil([] { return !PlayerCameraPoint::IsCameraAway(); }, 30)) << "films of the last steps";
    }

    /// Of the valley, switched on or off.
    static SceneObject& Place(std::string_view name)
    {
        // The name may be a path, such as "Workshop/Panel/Marks/Corners/1". A wrong one throws,
        // which GoogleTest reports as a failure of the test.
        const SceneObject* const places = Scenes::FindObject("Places");
        SceneObject* const place = places ? places->FindChild(name) : nullptr;
        if (!place) throw std::runtime_error("There is no place " + std::string(name));
        return *place;
    }
    static UpgradePanel& PanelOf(const SceneObject& place)
    {
        // Searches switched-off objects too, so the panel of a place that is not open yet is
        // found.
        return place.RequireInChildren<UpgradePanel>(SceneObject::Search::All);
    }
    static ProcessTimer& TimerOf(const SceneObject& place) { return PanelOf(place).Up_Timer()->processTimer(); }
    /// As a quest step does it at each start: after the binding.
    SceneObject& Open(const std::string& name)
    {
        game.Run(0.1);
        Place(name).SetActive(true);
        game.Run(0.1);
        return Place(name);
    }

    void StandAt(const SceneObject& place)
    {
        // Goes to the panel and not to the middle of the place, since it is the panel that reacts
        // to him.
        PlayerRoot::Find()->SetPosition(PanelOf(place).Owner().GetPosition());
        game.Run(1.5);
    }
    void BuyAt(const SceneObject& place)
    {
        StandAt(place);
        Press("Buy");
    }
    /// As soon as it is there, and at rest.
    void Press(std::string_view button)
    {
        constexpr double patience = 10;
        // The result is not looked at: a button that has not come after ten seconds is left to
        // Tap.
        game.RunUntil([&] { return Shown<Button>(button); }, patience);
        game.Run(0.5);
        Tap(button);
    }

    static CharacterInventoryCollection& Bag() { return PlayerRoot::FindPart<CharacterInventory>()->Collection(); }
    static void Give(const std::string& item, int count) { Bag().Add(&Assets::Require<InventoryElement>(item), count); }
    static int Carried(const std::string& item) { return Bag().GetAmount(&Assets::Require<InventoryElement>(item)); }
    // Compares whole texts: "12/10" is found, but not by asking for "12".
    static bool Reads(const std::string& text) { return std::ranges::count(ShownTexts(), text) > 0; }

    void StartAt(double utc, std::string_view save = {})
    {
        game.Launch(save);
        // The clock is set before the first frames run, so that the scene loads with the time away
        // already past.
        game.engine->clock.utc = utc;
        ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }));
    }
    /// What content gives these members, such as a recipe.
    template <class T> static std::shared_ptr<T> Read(const std::string& members)
    {
        const auto made = MakeOwned<T>();
        ContentReader().ReadMembers(made->GetType(), made.get(), Json::Parse(members));
        return made;
    }
    static std::string Record(const std::string& key)
    {
        std::string text;
        SaveService::GetInstance()->GetSaveData(key, text);
        return text;
    }
};
