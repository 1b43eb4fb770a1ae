#pragma once
#include "player/collecting/CharacterPickUpTrigger.hpp"
#include "ui/haptics/TapticBehaviour.hpp"
#include <optional>

class AudioClip;
class AudioSource;
class EventBus;

/// Collects for the player. He hears and feels each pickup, and his bus is told of it.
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
    std::vector<Ref<AudioClip>> pickUpClips; ///< one of them, by chance
    Ref<AudioSource> audioSource;

    Ref<EventBus> _bus; ///< may be none
    std::optional<TapticBehaviour> _tapticBehaviour;
};
