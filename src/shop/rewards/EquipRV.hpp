#pragma once
#include "engine/object/Component.hpp"
#include "resources/pickups/ItemIdleAnimation.hpp"

class EquipmentItem;
class EquipmentItemSerialized;
class GameplayReward;
class ShowComponent;

/// A stand that lends a tool for a while. The tool's attributes say how long it is lent, how long the cooldown lasts,
/// and how near the player must come for the popup.
class EquipRV final : public Component {
public:
    DESCRIBED(EquipRV);

    /// Like `ReceiveReward`, with a sound.
    void ClaimAdButton_OnClick();
    void ReceiveReward(); ///< lends the player the tool
    void Show();
    void Hide(); ///< lets the stand shrink away, then switches it off
    EquipmentItem& GetEquipmentItem() const;

protected:
    void OnWake() override;

private:
    void EndUseOfLostTool() const;

    std::shared_ptr<EquipmentItemSerialized> _equipItem;
    Ref<EquipmentItem> _equipIapItem; ///< the variant of the tool that is sold for money; may be missing
    bool _playPlayerPickupAnimation = false;
    Ref<SceneObject> _view;
    ItemIdleAnimation _idleAnim;
    Ref<ShowComponent> _showPopupComponent;
    Ref<GameplayReward> _reward;
};
