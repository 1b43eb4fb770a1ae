#pragma once
#include "engine/object/Component.hpp"

/// Plays the effects of a scene by name: copies of its templates from the pool, or of the objects directly below it.
/// Other code finds it through `DiNodeExternal`.
class FxService final : public Component {
public:
    DESCRIBED(FxService);

    /// Plays an effect that stands below this object, without making a copy.
    void Play(Vector3 position, const std::string& name, const Quaternion& rotation = {}) const;
    /// A copy of a template, or else of an effect below this object. `parent` and `delayDestroy` (seconds, -1 = never)
    /// count only for a copy of an effect below this object. None when there is no such effect.
    SceneObject* PlayInstantiate(Vector3 position, const std::string& name, float delayDestroy = 4,
                                 SceneObject* parent = nullptr, float multiplyScale = 1) const;
    /// A copy of a template, which goes back to the pool by itself.
    SceneObject* PlayPooled(Vector3 position, const std::string& name, SceneObject* parent = nullptr,
                            float multiplyScale = 1) const;

private:
    SceneObject* FindTemplate(const std::string& name) const;
    SceneObject* FindChildEffect(const std::string& name) const;

    std::vector<Ref<SceneObject>> _fxTemplates;
};
