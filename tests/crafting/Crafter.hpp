#pragma once
#include "crafting/stations/CraftStationBehaviour.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/time/Time.hpp"
#include "shop/skips/UISkipTimePopup.hpp"
#include "support/Item.hpp"
#include "support/Shown.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/Builder.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include <gtest/gtest.h>

/// The same player at the windows in which he crafts.
class Crafter : public Builder {
protected:
    static UpgradeRecipe* Recipe(std::string_view name) { return &Assets::Require<UpgradeRecipe>(name); }

    static CraftStationInstanceData& Station()
    {
        return *CraftStationBehaviour::Find(CraftStationEnumType::Laboratory);
    }
    static CraftStationBehaviourProcess& Lab() { return Station().Process(); }

    /// It must be there by now. Then the window comes to rest.
    void Press(std::string_view button)
    {
        Tap(button);
        game.Run(0.5);
    }

    void ClickBesideTheWindow()
    {
        constexpr Vector2 edge{8, 300};
        Input& input = game.engine->Shared<Input>();
        input.Press(0, edge);
        input.Release(0, edge);
        game.Run(0.5);
    }

    /// So many metres north of the player.
    SceneObject& AddNear(float metres, std::string_view object)
    {
        SceneObject& added = game.Add(object);
        added.SetPosition(PlayerRoot::Find()->GetPosition() + Vector3::forward * metres);
        return added;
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
};
