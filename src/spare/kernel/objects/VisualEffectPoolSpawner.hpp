#pragma once
#include "engine/object/Component.hpp"

class VisualEffectPoolObject;

/// Plays an effect at its own place, one at a time.
class VisualEffectPoolSpawner final : public Component {
public:
    DESCRIBED(VisualEffectPoolSpawner);

    void Play(); ///< until it is stopped
    void PlayImpact();
    void Stop();

protected:
    void OnDisabled() override;

private:
    bool TakeEffect();
    void Forget();

    Ref<SceneObject> _template;
    bool _setScale = false; ///< the effect takes the scale of this object, not that of its template

    Ref<VisualEffectPoolObject> _visualEffect; ///< as long as it belongs to this spawner
};
