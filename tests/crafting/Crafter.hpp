#pragma once
#include "crafting/shared/Craft.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Files.hpp"
#include "engine/time/Time.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "shop/buttons/UISkipTimePopup.hpp"
#include "support/Game.hpp"
#include "ui/UIManager.hpp"
#include "support/Shown.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include <algorithm>
#include <gtest/gtest.h>

/// A player in the real game, who is given what he needs and taps the buttons of its windows.
class Crafter : public testing::Test {
protected:
    static CommonItem* Item(std::string_view name) { return Assets::Find<CommonItem>(name); }
    static UpgradeRecipe* Recipe(std::string_view name) { return Assets::Find<UpgradeRecipe>(name); }
    static CharacterInventoryCollection& Bag() { return *Craft::Bag(); }
    static int Carried(std::string_view item) { return Bag().GetAmount(Item(item)); }
    static void Give(std::string_view item, int count) { Bag().Add(Item(item), count); }

    static bool Reads(std::string_view text) { return std::ranges::count(ShownTexts(), text) > 0; }
    /// By its name or its text; then the window comes to rest.
    void Press(std::string_view button)
    {
        const Button* const shown = Shown<Button>(button);
        if (!shown) throw std::runtime_error("There is no button " + std::string(button));
        Tap(*shown);
        game.Run(0.5);
    }

    void SkipByVideo()
    {
        Press("SKIP");
        Press("For Video");
        if (Shown<Button>("For Video")) UIManager::GetModule<UISkipTimePopup>()->Hide();
        game.Run(0.5);
    }

    /// `save`: in place of the one that the game leaves.
    void ReopenAfter(double seconds, std::string_view save = {})
    {
        const double opened = Time::Utc() + seconds;
        game.Launch(save);
        game.RunUntil([&] {
            game.engine->clock.utc = opened; // the loading takes no time
            return Scenes::GetActive() == "World_2";
        });
        game.Run(0.1);
    }
    std::string SaveText() const { return Files::Read(game.data / "Saves" / "save_default.json"); }
    int CountReported(std::string_view text) const
    {
        const std::string reports = Files::Read(game.data / "analytics.log");
        int count = 0;
        for (std::size_t place = 0; (place = reports.find(text, place)) != reports.npos; ++place) ++count;
        return count;
    }

    Game game;
};
