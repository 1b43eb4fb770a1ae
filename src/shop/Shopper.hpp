#pragma once
#include "engine/object/Ref.hpp"

class CharacterInventoryCollection;
class InventoryElement;

/// What the shop needs of the player: his bag, his progress, and whether he may buy.
struct Shopper {
    /// False when the publisher has switched gems, offers and packs off.
    static bool IsServed();

    static int Gems();
    static Ref<CharacterInventoryCollection> Inventory(); ///< none in a scene without a player
    static int Holds(InventoryElement& item);
    /// Gives the player an item even if his bag is full, because he has paid or watched a video for it.
    static void Give(InventoryElement& item, int count);

    static int QuestId(); ///< the number of the last quest that he has completed
};
