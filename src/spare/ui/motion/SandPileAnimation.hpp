#pragma once
#include "engine/object/Component.hpp"
#include "ui/haptics/TapticBehaviour.hpp"

class ModelRenderer;
class ParticleSystem;

/// Lets a pile of sand sink into the ground, together with the thing that lies on it.
class SandPileAnimation final : public Component {
public:
    DESCRIBED(SandPileAnimation);
    SceneEvent<> OnStart, OnPlay, OnComplete;

    /// Shows the full pile.
    void Init();
    /// Lets it sink.
    void Play();
    float Duration() const { return _duration; }

protected:
    void OnWake() override;

private:
    float _duration = 0.35f; ///< seconds
    float _viewOffset = 0;   ///< metres from the ground up to the thing; if negative, the thing does not sink
    bool _playFX = true;
    Ref<SceneObject> _view, _sand;
    Ref<ModelRenderer> _pile; ///< its first blend shape is the sunken pile
    Ref<ParticleSystem> _pileFX;

    std::optional<TapticBehaviour> _tapticBehaviour;
};
