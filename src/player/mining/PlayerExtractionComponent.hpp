#pragma once
#include "engine/object/Component.hpp"
#include "player/tools/IPriorityTool.hpp"

class ExtractionBehaviour;
class GameplayAttributes;
class Player_ResourceTrigger;
class PriorityTools;
class UserInput;

/// The mining tool: it comes out when the player stands still in front of a node, and goes away when he walks on.
class PlayerExtractionComponent final : public Component, public IPriorityTool {
public:
    DESCRIBED(PlayerExtractionComponent);
    /// How far he reaches from now on; 0 = as usual.
    void SetInteractRange(float metres);

    GameplayTag Tag() const override { return GameplayTag::PickaxeActive; }
    int Index() const override { return 1; }
    void Deactivate() override;
    void Activate() override;
    Ref<EquipmentItem> GetEquipmentItem() const override;

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    Ref<GameplayAttributes> _gameplayAttributes;
    Ref<Player_ResourceTrigger> _resourceTrigger;
    Ref<ExtractionBehaviour> _behaviour;
    Ref<PriorityTools> _priorityTools;
    Ref<UserInput> _input;
};
