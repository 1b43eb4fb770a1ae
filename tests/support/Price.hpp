#pragma once
#include "engine/object/SceneObject.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "player/PlayerRoot.hpp"
#include "resources/sites/CraftableObject.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

// For a test that needs something bought or built and does not care what it costs: the price is the designer's. It is
// read from the content itself, as what counts or takes prices in the game may be what is broken.

/// Puts into his bag what a level costs. A craft and an offer have only one.
inline void GivePriceOf(const UpgradeRecipe& recipe, int level = 0)
{
    for (const auto& [item, count] : recipe.Slots().at(level).info.recipe)
        PlayerRoot::FindPart<CharacterInventory>()->Collection().Add(item, count);
}

/// The same for the level that a place sells now, or for all that its building site needs.
inline void GivePriceOf(const SceneObject& place)
{
    if (const auto* panel = place.GetComponentInChildren<UpgradePanel>(SceneObject::Search::All))
        return GivePriceOf(*panel->GetRecipe(), panel->CurrentLevel());
    const auto& site = place.RequireInChildren<CraftableObject>(SceneObject::Search::All);
    for (const CraftRecipe::RequiredResource& needed : site.recipe().Entries())
        PlayerRoot::FindPart<CharacterInventory>()->Collection().Add(needed._craftResource, needed.count);
}
