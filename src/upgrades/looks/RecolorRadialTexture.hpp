#pragma once
#include "engine/object/Asset.hpp"
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

class Ground;

/// How green spreads over the sand. Two circles grow around one centre: the first makes the sand wet, the second makes
/// it green.
class RecolorRadianTextureConfig final : public Asset {
public:
    DESCRIBED(RecolorRadianTextureConfig);
    struct RecolorSettings {
        Ease easeLerp = Linear, easeLerp2 = Linear;
        bool isSetBaseSpeed = true; ///< true: the next two are metres a second; false: seconds
        float speedLerp = 10, speedLerp2 = 10;
        float delayLerp2 = 0;       ///< seconds by which the second radius starts later
        float maxRadiusLerp = 1000; ///< metres; used when `Recolor` is called with -1
        DESCRIBED(RecolorSettings);
    };

    RecolorSettings Settings;
};

/// Turns a circle of sand green, on every `Ground` below its object. Each call of `Recolor` widens the circle. Saves
/// nothing: at each start its owner widens the circle again.
class RecolorRadialTexture final : public Component {
public:
    DESCRIBED(RecolorRadialTexture);
    void SetConfig(const RecolorRadianTextureConfig* config) { _recolorConfig = config; }
    /// Sets the centre of the circle. Does nothing after the first `Recolor`.
    void SetStartPosition(const SceneObject& target);
    /// Widens the circle by `overrideRadius` metres. In the first call, -1 stands for `maxRadiusLerp`.
    void Recolor(float overrideRadius, bool instant);
    /// Whether the circle of wet sand has reached the object.
    bool IsLerpFillObj(const SceneObject& obj) const;

private:
    void Grow(const RecolorRadianTextureConfig::RecolorSettings& settings);
    void Apply() const;

    Ref<const RecolorRadianTextureConfig> _recolorConfig; ///< none = the default settings
    Vector3 _startPosition;
    bool _isInit = false;
    std::vector<Ref<Ground>> _grounds;
    float _targetRadius = 0, _currentRadius = 0, _secondRadius = 0;
    Tween _lerpTween1, _lerpTween2;
};
