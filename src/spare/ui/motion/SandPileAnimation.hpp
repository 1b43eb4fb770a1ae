#pragma once
#include "engine/object/Component.hpp"
#include "ui/haptics/TapticBehaviour.hpp"

class ModelRenderer;
class ParticleSystem;

/// Something lies on a pile of sand, which sinks away under it.
class SandPileAnimation final : public Component {
public:
    DESCRIBED(SandPileAnimation);
    SceneEvent<> OnStart, OnPlay, OnComplete;

    /// Heaps the pile up.
    void Init();
    /// Lets it sink.
    void Play();
    float Duration() const { return _duration; }

protected:
    void OnWake() override;

private:
    float _duration = 0.35f; ///< seconds
    float _viewOffset = 0;   ///< metres that the thing lies above the ground; below 0 it stays where it is
    bool _playFX = true;
    Ref<SceneObject> _view, _sand;
    Ref<ModelRenderer> _pile; ///< its first blend shape is the sunken pile
    Ref<ParticleSystem> _pileFX;

    std::optional<TapticBehaviour> _tapticBehaviour;
};
