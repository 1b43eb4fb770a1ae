#pragma once
#include "engine/object/Component.hpp"
#include "player/collecting/PickUpTarget.hpp"
#include "player/collecting/PlayPlayerPickupAnimation.hpp"

/// Lets the player stop and bend down for special things: pickups with a `PickUpTarget`, and tools that he is given.
class CharacterPickupAnimation final : public Component {
public:
    DESCRIBED(CharacterPickupAnimation);

    /// `item`: what he holds afterwards; none = what he held before. Does nothing while he is still bending down for
    /// something else.
    void PlayAnimation(EquipmentItem* item = nullptr, std::function<void()> onComplete = {});

protected:
    void OnWake() override;
    void OnDisabled() override;

private:
    void Play(const PickUpTarget::OnPickUpAction& action);
    Routine Stoop(Ref<EquipmentItem> item);

    // Authored
    PlayPlayerPickupAnimation _playPlayerPickupAnimation;

    std::function<void()> _onComplete;
};
