#pragma once
#include "engine/object/Component.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "player/tools/IPriorityTool.hpp"

class Animator;
class CharacterInventory;
class GameplayAttributes;

/// Decides which of the player's hand tools is out: one at most. While none of them is out, he carries the default
/// tool.
class PriorityTools final : public Component {
public:
    DESCRIBED(PriorityTools);

    struct PriorityItem {
        Ref<IPriorityTool> item;
        bool createSlot = false;  ///< puts the tool in his hand even if he does not own it
        float toolsTypeValue = 0; ///< tells the animator which tool is out
        DESCRIBED(PriorityItem);
        bool isActivate = false; ///< true while the tool is out

        int Index() const { return item ? item->Index() : -1; }
        GameplayTag Tag() const { return item ? item->Tag() : GameplayTag::None; }
    };

    /// Whether his hands are free, and no tool of this or a lower index is out.
    bool IsCanAdd(int index) const;
    /// Takes this tool out and puts all others away, whatever `IsCanAdd` says.
    void Add(GameplayTag tag);
    void Remove(GameplayTag tag);
    bool HasActivate() const { return FindActive() != nullptr; }

    // To be called when the player begins something for which he needs empty hands, and when he has ended it.
    void OnAddActionTag();
    void OnRemoveActionTag();

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFirstFrame() override { CheckTakeDefaultTool(); }
    void OnDisabled() override;

private:
    const PriorityItem* FindActive() const;
    void OnEquipmentAdded();
    void OnEquipmentRemoved();
    void OnTagsChanged();
    void SetActivate(PriorityItem& tool, bool enable);
    void ShowPose();
    void UpdateView();
    void CheckTakeDefaultTool();
    bool AreHandsBusy() const;
    void WearEquipment(const PriorityItem& tool);
    void UnWearEquipment(const PriorityItem& tool);
    CharacterEquipment::Slot GetEquipmentSlot(const PriorityItem& tool) const;

    // Authored
    PriorityItem _defaultTool; ///< in his hand while no other tool is out; its `isActivate` stays false
    std::vector<PriorityItem> _priorityItems;

    bool _isDisable = false;
    Ref<GameplayAttributes> _gameplayAttributes;
    Ref<Animator> _animator;
    Ref<CharacterInventory> _characterInventory;
    Ref<CharacterEquipment> _characterEquipment;
};
