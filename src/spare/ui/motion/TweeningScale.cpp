/*
 * Builds scale tweens for one object, or for its direct children, and hands them to the caller to
 * arrange in time. Picking the targets also stops their running tweens, so even asking for the
 * tweens has an effect. `Play` has to come before `Reset`, because it stores the size that `Reset`
 * goes back to.
 */
#include "engine/object/Component.hpp"
#include "spare/ui/motion/TweeningSequence.hpp"

/// Lets an object grow or shrink, or each of its children in turn.
class TweeningScale final : public ITweening {
public:
    DESCRIBED(TweeningScale);

    float Delay() const override { return _delay; }

    std::vector<Tween> Play() override
    {
        _resetScale = _sceneObject->GetLocalScale();
        return ScaleTo(_toScale);
    }

    std::vector<Tween> Reset() override { return ScaleTo(_resetScale); }

    void ResetToZero() override
    {
        for (SceneObject* target : StopTargets()) target->SetLocalScale({});
    }

private:
    std::vector<Tween> ScaleTo(Vector3 scale) const
    {
        std::vector<Tween> tweens;
        for (SceneObject* target : StopTargets()) tweens.push_back(Tween::Scale(*target, scale, _time).Ease(_ease));
        return tweens;
    }

    std::vector<SceneObject*> StopTargets() const
    {
        std::vector<SceneObject*> targets;
        if (_useChilds)
            for (const auto& child : _sceneObject->GetChildren()) targets.push_back(child.get());
        else
            targets.push_back(&*_sceneObject);

        // A tween that still runs would keep writing its own values to the target, against the new
        // ones.
        for (const SceneObject* target : targets) Tween::KillAllOf(*target);
        return targets;
    }

    Vector3 _toScale = Vector3::one;
    float _time = 1, _delay = 0; ///< seconds
    Ease _ease = Linear;
    bool _useChilds = false;
    Ref<SceneObject> _sceneObject;

    Vector3 _resetScale; ///< of the object itself, also where its children move
};

DESCRIBE(TweeningScale) { FIELDS(_toScale, _time, _delay, _ease, _useChilds, _sceneObject); }
