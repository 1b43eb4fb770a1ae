#pragma once
#include "engine/object/Event.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "items/inventory/InventorySlot.hpp"

class GameplayAttributes;

/// One copy of a piece of equipment, with its own tier. Its effects act on the actor in whose inventory it is.
class EquipmentItemSlot final : public InventorySlot {
public:
    DESCRIBED(EquipmentItemSlot);
    struct SaveData : InventorySlot::SaveData {
        int level = 0; ///< the tier, from 0
        DESCRIBED(SaveData);
    };

    EquipmentItemSlot() = default;
    explicit EquipmentItemSlot(Ref<EquipmentItem> item) : InventorySlot(item, 1) {}
    /// None when a damaged save names another kind of item: then this slot has no tiers and no effects.
    Ref<EquipmentItem> Data() const { return dynamic_cast<EquipmentItem*>(element.Get()); }

    // Tiers
    int TierLevel() const { return _tierLevel; } ///< counted from 0; never falls
    bool IsMaxLevel() const;
    void UpTierLevel();
    void SetLevel(int level); ///< raises the tier step by step
    Event<int> OnLevelUp;     ///< passes the new tier; raised at each step
    float GetMagnitude(VariableMagnitude magnitude) const { return Data()->GetMagnitude(_tierLevel, magnitude); }
    template <class T> T* TryFindTemplate() const { return Data()->FindTemplate<T>(_tierLevel); }

    // For `CharacterEquipment`
    void OnWear();
    void OnUnwear();

    void OnAddSlot(SceneObject* inventoryHost) override;
    void OnRemoveSlot(SceneObject* inventoryHost) override;
    std::string Save() const override;
    bool Load(const std::string& data, const InventoryRoot& root) override;

private:
    void RecalculateCollectEffects();
    void RecalculateWearEffects();
    void Replace(GameplayEffects& instanced, GameplayEffects effects) const;

    int _tierLevel = 0;
    bool _isWorn = false;
    Ref<GameplayAttributes> _gameplayAttributes; ///< those of the actor who has the item; none while nobody has it
    GameplayEffects _instancedCollectEffects;
    GameplayEffects _instancedWearEffects;
};
