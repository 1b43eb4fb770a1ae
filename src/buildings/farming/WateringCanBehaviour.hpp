#pragma once
#include "engine/object/Component.hpp"
#include "player/tools/IPriorityTool.hpp"

class Animator;
class PriorityTools;

/// The player's watering can, for crops and the tree of life. It takes precedence over all other tools.
class WateringCanBehaviour final : public Component, public IPriorityTool {
public:
    DESCRIBED(WateringCanBehaviour);
    /// Makes the player take the can out, or put it away.
    void SetEnable(bool enable);

    GameplayTag Tag() const override { return GameplayTag::WateringCanActive; }
    int Index() const override { return 0; }
    void Deactivate() override;
    void Activate() override;
    Ref<EquipmentItem> GetEquipmentItem() const override;

protected:
    void OnWake() override;

private:
    Ref<EquipmentItem> _equipmentItem;

    Ref<Animator> _animator;
    Ref<PriorityTools> _priorityTools;
};
