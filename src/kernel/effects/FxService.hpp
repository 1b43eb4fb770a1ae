#pragma once
#include "engine/object/Component.hpp"

/// Plays the effects of a scene by name. An effect is a template on the service's list or an object directly below the
/// service. Other code finds the service through `DiNodeExternal`.
class FxService final : public Component {
public:
    DESCRIBED(FxService);

    /// Plays an effect that stands below this object, without making a copy.
    void Play(Vector3 position, const std::string& name, const Quaternion& rotation = {}) const;
    /// Plays a copy of the effect and returns it; none if no effect has this name. The copy of a template goes back to
    /// the pool by itself. The copy of an object below the service stands below `parent`, and ends after `delayDestroy`
    /// seconds (-1 = never).
    SceneObject* PlayInstantiate(Vector3 position, const std::string& name, float delayDestroy = 4,
                                 SceneObject* parent = nullptr, float multiplyScale = 1) const;
    /// Plays a copy of a template. The copy goes back to the pool by itself.
    SceneObject* PlayPooled(Vector3 position, const std::string& name, SceneObject* parent = nullptr,
                            float multiplyScale = 1) const;

private:
    SceneObject* FindTemplate(const std::string& name) const;
    SceneObject* FindChildEffect(const std::string& name) const;

    std::vector<Ref<SceneObject>> _fxTemplates;
};
