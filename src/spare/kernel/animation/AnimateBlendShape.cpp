/*
 * Moves the weight of one blend shape from a start to a target value with a tween. `Execute` does
 * the work, either on enabling or when called from outside. `OnStart` is raised within that call,
 * `OnComplete` once the tween is through.
 */
#include "engine/platform/Log.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/time/Tween.hpp"

/// Lets a model take on one of its blend shapes over time.
class AnimateBlendShape final : public Component {
public:
    DESCRIBED(AnimateBlendShape);
    SceneEvent<> OnStart; ///< before the delay
    SceneEvent<> OnComplete;

    void Execute()
    {
        if (!_renderer) return Log::Error("AnimateBlendShape: Renderer is null!", this);
        const auto set = [this](float weight) { _renderer->SetBlendShapeWeight(_blendShapeIndex, weight); };
        // A second call replaces the first tween; otherwise both would write the same weight.
        _tween.Kill();
        // Tied to this component as well as the renderer, because its callbacks use both.
        _tween = Tween::Value(*_renderer, _startValue, _targetValue, _duration, set).EndWith(*this);
        _tween.Ease(_ease).Delay(_startDelay).OnComplete([this] { OnComplete(); });
        // Unscaled time lets the tween go on while the game's time is slowed or stopped.
        if (_ignoreTimeScale) _tween.Unscaled();
        OnStart();
    }

protected:
    void OnEnabled() override
    {
        if (_executeOnEnable) Execute();
    }

private:
    int _blendShapeIndex = 0;
    float _startValue = 0, _targetValue = 1; ///< of 100
    float _startDelay = 0, _duration = 0;    ///< seconds
    Ease _ease = Linear;
    // If false, the shape stays as it is until something calls `Execute`.
    bool _executeOnEnable = true;
    bool _ignoreTimeScale = false;
    Ref<ModelRenderer> _renderer;

    Tween _tween;
};
DESCRIBE(AnimateBlendShape)
{
    FIELDS(_blendShapeIndex, _startValue, _targetValue, _startDelay, _duration, _ease, _executeOnEnable,
           _ignoreTimeScale, _renderer, OnStart, OnComplete);
    OPERATIONS(Execute);
}
