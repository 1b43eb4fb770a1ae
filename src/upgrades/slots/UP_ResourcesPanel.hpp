#pragma once
#include "engine/object/Component.hpp"

class IInventory;
class UP_ResourceSlot;

/// Shows a price, with a slot for each item. All that the player sees of an upgrade panel stands on or below this
/// component's object.
class UP_ResourcesPanel final : public Component {
public:
    DESCRIBED(UP_ResourcesPanel);
    /// Removes the slots that the template has as examples. Only the first call does something.
    void Init();
    /// An entry of the price that is no `CommonItem` appears as an empty slot.
    void UpdateContent(const IInventory& recipeCollection, const IInventory& hasCollection);

    UP_ResourceSlot& CreateSlot();
    UP_ResourceSlot& GetSlot(int index) const { return *_slots.at(index); }
    int SlotsCount() const { return int(_slots.size()); }
    void RemoveSlot(UP_ResourceSlot& slot);
    void DestroySlots();

    Ref<SceneObject> Content() const { return _content; }
    void SetContent(SceneObject* container) { _content = container; }
    Ref<UP_ResourceSlot> Slot() const { return _slotTemplate; }
    void SetSlot(UP_ResourceSlot* slotTemplate);
    bool ShowHasItems() const { return _showHasItems; }

protected:
    void OnWake() override { Init(); }

private:
    bool _useMinSlotsCount = true; ///< adds empty slots until there are `_minSlotCount`
    int _minSlotCount = 0;
    bool _showHasItems = false; ///< shows "3/10", not just "10"
    Ref<SceneObject> _content;  ///< parent of the slots
    Ref<UP_ResourceSlot> _slotTemplate;

    bool _isInit = false;
    std::vector<Ref<UP_ResourceSlot>> _slots;
};
