#pragma once

#include "items/equipment/CharacterEquipment.hpp"
#include "ui/UIElement.hpp"

class UIDisplayEquipSlot;
struct ChangeArgs;

/// The tool row of the HUD: a slot for each tool that the player owns or, with `_displayEquiped`, wears. Items with a
/// higher `DisplayEquipSlotOrder` come first.
class UIDisplayEquipRoot final : public UIElement {
public:
    DESCRIBED(UIDisplayEquipRoot);

    /// Shows or hides the slot of an item, if it has one. With `lockSlot`, the slot ignores `Show` until this function
    /// is called again.
    void SetSlotState(const EquipmentItem& item, bool state, bool instant, bool lockSlot);

protected:
    void OnWake() override;

private:
    using Owned = CharacterEquipment::Slot;
    struct Entry {
        Ref<UIDisplayEquipSlot> display;
        Ref<EquipmentItemSlot> copy; ///< the player's own tool, whose level the slot shows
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
    Entry* FindEntry(const Ref<const EquipmentItem>& item);

    bool _displayEquiped = false;                   ///< shows what he wears instead of what he owns
    bool _updateOnEquipmentChange = false;          ///< also updates the slot of a tool when he puts that tool on
    std::vector<EquipmentItemType> _typesToDisplay; ///< empty = all
    Ref<SceneObject> _slotsParent;
    Ref<UIDisplayEquipSlot> _equipSlotTemplate; ///< used for tools that have no template of their own

    std::vector<Entry> _slots; ///< also contains the hidden slots
};
