#pragma once
#include "items/equipment/CharacterEquipment.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "support/Game.hpp"
#include "support/Item.hpp"
#include <gtest/gtest.h>

/// The real player on a floor of the test's own, far above the valley. He stands at its middle and looks along +z.
class PlayerAtWork : public testing::Test {
protected:
    PlayerAtWork() { GoUp(); }

    /// Again after a restart.
    void GoUp();
    static void Put(Vector2 place, float heading = 0);
    /// A copy of a template on the floor; `more` goes on in its text.
    SceneObject& Place(const std::string& name, Vector2 place, const std::string& more = "");

    static SceneObject& Player();
    template <class T> static T& His() { return Player().RequireInChildren<T>(); }
    static CharacterInventoryCollection& Bag() { return His<CharacterInventory>().Collection(); }
    static int Carried(std::string_view name) { return Bag().GetAmount(Item(name)); }
    /// The name of the tool in his hand; empty when there is none.
    static std::string Held();
    /// The state that his animator plays, or fades to.
    static std::string_view Doing(int layer = 0);

    static constexpr float floor = 50;
    Game game;
};
