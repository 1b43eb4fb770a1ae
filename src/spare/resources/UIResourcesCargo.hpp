#pragma once
#include "engine/object/Component.hpp"

class Canvas;
class InventoryElement;
class ResourcesCargo;
class Sprite;
class UIResourcesCargoSlot;

/// Lists what a stockpile holds, one slot for each item. Hidden while the stockpile is empty.
class UIResourcesCargo final : public Component {
public:
    DESCRIBED(UIResourcesCargo);

    void UpdateContent();
    /// Removes the slots of items that have run out.
    void RemoveUsed();
    void SetEnable(bool enable);
    /// Shows an item with the amount 0, until the stockpile changes.
    void AddFirstSlot(const InventoryElement& item, const Ref<Sprite>& icon);

protected:
    void OnWake() override;

private:
    UIResourcesCargoSlot* FindSlot(const InventoryElement& item) const;
    UIResourcesCargoSlot& CreateSlot();

    // Authored
    Ref<ResourcesCargo> _resourcesCargo;
    Ref<Canvas> _canvas;
    Ref<SceneObject> _parentSlots;
    Ref<UIResourcesCargoSlot> _slotTemplate;

    std::vector<Ref<UIResourcesCargoSlot>> _slots;
};
