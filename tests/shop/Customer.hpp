#pragma once
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Files.hpp"
#include "engine/time/Time.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sdk/LocalSdk.hpp"
#include "sdk/LocalStore.hpp"
#include "shop/economy/Shopper.hpp"
#include "support/Game.hpp"
#include "support/Shown.hpp"
#include <algorithm>
#include <gtest/gtest.h>

/// A player in the real valley, who spends and looks.
class Customer : public testing::Test {
protected:
    Customer() { game.Run(0.2); }

    static int Gems() { return Shopper::Gems(); }
    static int Caps() { return User::GetData().GetMoneys(); }
    static void GiveGems(int count) { User::GetData().AddMoneys(count, MoneyType::HardCurrency, false, 0.0f); }
    static int Holds(std::string_view item) { return Shopper::Holds(*Assets::Find<InventoryElement>(item)); }
    static bool Reads(std::string_view text) { return std::ranges::count(ShownTexts(), text) > 0; }

    /// By its name or its text.
    void Press(std::string_view button)
    {
        const Button* const found = Shown<Button>(button);
        if (!found) throw std::runtime_error("No button " + std::string(button));
        Tap(*found);
        game.Run(0.4);
    }
    void StandAt(float x, float z)
    {
        DiNodeExternal::Get<PlayerRoot>()->Owner().SetPosition({x, 0, z});
        game.Run(1.5);
    }
    /// How often the publisher has heard this in this run.
    int Reported(std::string_view text) const
    {
        const std::string reports = Files::Read(game.data / "analytics.log");
        int count = 0;
        for (auto at = reports.find(text); at != std::string::npos; at = reports.find(text, at + 1)) ++count;
        return count;
    }

    /// Only the wall clock goes on.
    void LetPass(double seconds)
    {
        game.engine->clock.utc += seconds;
        game.Run(0.1);
    }
    /// Closes the game, and starts it again so much later.
    void ComeBackAfter(double seconds)
    {
        const double then = Time::Utc() + seconds;
        game.Launch();
        game.engine->clock.utc = then;
        game.RunUntil([] { return Scenes::GetActive() == "World_2"; });
        game.RunFrame();
    }

    Game game;
};
