#pragma once
#include "engine/object/Component.hpp"

class VisualEffectPoolObject;

/// Plays an effect where its object is. Only one effect plays at a time.
class VisualEffectPoolSpawner final : public Component {
public:
    DESCRIBED(VisualEffectPoolSpawner);

    void Play(); ///< plays until `Stop`
    void PlayImpact();
    void Stop();

protected:
    void OnDisabled() override;

private:
    bool TakeEffect();
    void Forget();

    Ref<SceneObject> _template;
    bool _setScale = false; ///< true: the effect is as large as this object, whatever the scale of its template

    Ref<VisualEffectPoolObject> _visualEffect; ///< the effect that is playing; none once it is back in its pool
};
