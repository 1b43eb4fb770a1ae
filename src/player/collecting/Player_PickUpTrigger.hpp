#pragma once
#include "player/collecting/CharacterPickUpTrigger.hpp"
#include "ui/haptics/TapticBehaviour.hpp"
#include <optional>

class AudioClip;
class AudioSource;
class EventBus;

/// The player collects, too. He also hears and feels each pickup, and tells his bus of it.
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
