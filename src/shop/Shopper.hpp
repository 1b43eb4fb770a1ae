#pragma once
#include <string>

class CharacterInventoryCollection;
class InventoryElement;

/// The player as the shop sees him.
struct Shopper {
    /// False when the publisher has switched gems, offers and packs off.
    static bool IsServed();

    static int Gems();
    static CharacterInventoryCollection* Inventory(); ///< none in a scene without him
    static int Holds(InventoryElement& item);
    /// What he has paid or watched for always finds room.
    static void Give(InventoryElement& item, int count);

    static int QuestId(); ///< the number of the last quest that he has completed
};
