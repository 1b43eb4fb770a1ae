#pragma once
#include "engine/object/Component.hpp"
#include "resources/pickups/ItemIdleAnimation.hpp"

class EquipmentItem;
class EquipmentItemSerialized;
class GameplayReward;
class ShowComponent;

/// A stand that lends a tool for a while. Its times and its reach are numbers of the tool, which tables may change.
class EquipRV final : public Component {
public:
    DESCRIBED(EquipRV);

    /// To be called when the player has earned the tool.
    void ClaimAdButton_OnClick();
    void ReceiveReward();
    void Show();
    EquipmentItem& GetEquipmentItem() const;

protected:
    void OnWake() override;

private:
    void Grant();
    void EndUseOfLostTool() const;

    std::shared_ptr<EquipmentItemSerialized> _equipItem;
    Ref<EquipmentItem> _equipIapItem; ///< counts as the same tool; may be missing
    bool _playPlayerPickupAnimation = false;
    Ref<SceneObject> _view;
    ItemIdleAnimation _idleAnim;
    Ref<ShowComponent> _showPopupComponent;
    Ref<GameplayReward> _reward;
};
