#pragma once

class CharacterInventory;
class InventoryElement;
class SceneObject;

/// The player, as conditions deal with him.
class QuestPlayer {
public:
    // None, with an error in the log, in a scene without a player
    static SceneObject* Find();
    static CharacterInventory* FindInventory();

    /// What a piece of equipment counts on top of its amount: 1 when he has it, and 0 for every other item.
    static int CountAsEquipment(const CharacterInventory& inventory, InventoryElement* item);
    /// The usual hint: the camera flies there and back. Nothing happens without a target.
    static void Show(SceneObject* target);
};
