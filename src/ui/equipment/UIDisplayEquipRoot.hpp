#pragma once

#include "items/equipment/CharacterEquipment.hpp"
#include "ui/UIElement.hpp"

class UIDisplayEquipSlot;
struct ChangeArgs;

/// The tool row of the HUD: a slot for each piece of equipment that the player owns, or for each that he wears. Those
/// with the higher `DisplayEquipSlotOrder` come first.
class UIDisplayEquipRoot final : public UIElement {
public:
    DESCRIBED(UIDisplayEquipRoot);

    /// Shows or hides the slot of an item, if it has one. With `lockSlot` nothing but another call shows it again.
    void SetSlotState(const EquipmentItem& item, bool state, bool instant, bool lockSlot);

protected:
    void OnWake() override;

private:
    using Owned = CharacterEquipment::Slot;
    struct Entry {
        Ref<UIDisplayEquipSlot> display;
        Ref<EquipmentItemSlot> copy; ///< whose level it follows
    };

    void FollowWorn(CharacterEquipment& equipment);
    void FollowOwned(CharacterEquipment& equipment);
    void OnInventoryChanged(const ChangeArgs& change);

    void CreateOrUpdate(const Owned& copy);
    void AddSlot(const EquipmentItemSlot& copy);
    int FindPlace(const EquipmentItem& item) const;
    void HideSlot(const Owned& copy);
    void Refresh(const EquipmentItemSlot& copy);
    void RefreshAll();
    Entry* FindEntry(const EquipmentItem* item);

    bool _displayEquiped = false;                   ///< what he wears instead of what he owns
    bool _updateOnEquipmentChange = false;          ///< what he owns is shown anew when he puts it on
    std::vector<EquipmentItemType> _typesToDisplay; ///< empty = all
    Ref<SceneObject> _slotsParent;
    Ref<UIDisplayEquipSlot> _equipSlotTemplate; ///< for items that bring none of their own

    std::vector<Entry> _slots; ///< hidden ones, too
};
