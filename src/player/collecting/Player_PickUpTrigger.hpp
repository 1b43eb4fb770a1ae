#pragma once
#include "player/collecting/CharacterPickUpTrigger.hpp"
#include "ui/haptics/TapticBehaviour.hpp"
#include <optional>

class AudioClip;
class AudioSource;
class EventBus;

/// Collects pickups for the player. Each one makes a sound and a short vibration, and is announced on the player's
/// `EventBus`.
class Player_PickUpTrigger final : public CharacterPickUpTrigger {
public:
    DESCRIBED(Player_PickUpTrigger);

protected:
    void OnWake() override;
    void OnFrame() override { _tapticBehaviour->UpdateTimer(); }
    void OnPickUp(SceneObject& pickup) override;

private:
    void PlaySound();

    // Authored
    std::vector<Ref<AudioClip>> pickUpClips; ///< one of them plays, chosen at random
    Ref<AudioSource> audioSource;

    Ref<EventBus> _bus; ///< may be none
    std::optional<TapticBehaviour> _tapticBehaviour;
};
