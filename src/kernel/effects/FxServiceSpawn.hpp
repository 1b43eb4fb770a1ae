#pragma once
#include "engine/object/Component.hpp"

class FxService;

/// Plays an effect of the scene's `FxService` at the object on which this component stands.
class FxServiceSpawn final : public Component {
public:
    DESCRIBED(FxServiceSpawn);
    /// An effect, and the places at which it is played.
    struct FxSettings {
        std::string name;
        std::vector<Ref<SceneObject>> points;
        float scale = 1;
        DESCRIBED(FxSettings);
    };

    void Spawn();
    void PlayFX(int id); ///< `id`: index in `_fxSettings`
    void SetParent(SceneObject* fxParent) { _parent = fxParent; }
    Ref<FxService> GetFxService();

private:
    void SpawnNow(SceneObject& parent);

    bool _enable = true;
    std::string _key;        ///< name of the effect
    float _destroyDelay = 4; ///< seconds until the effect is removed; -1 = never
    float _multiplyScale = 1;
    float _delaySpawn = -1;   ///< seconds until the effect begins; -1 = at once
    Ref<SceneObject> _parent; ///< the effect moves with this object; none = with the object of this component
    Vector3 _localPosition;
    Vector3 _localScale; ///< the size of the effect; zero = it keeps its own
    std::vector<FxSettings> _fxSettings;
    Ref<FxService> _fxService; ///< none = the scene's
};
