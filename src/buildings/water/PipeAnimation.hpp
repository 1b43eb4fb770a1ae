#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

/// Drops that run along the pipe while somebody pumps.
class PipeAnimation final : public Component {
public:
    DESCRIBED(PipeAnimation);
    // A repeated call does nothing
    void Play();
    void Stop();
    bool IsActive() const { return _isActive; }

protected:
    void OnWake() override;

private:
    void PutBack(SceneObject& drop) const;
    Tween SendAlong(SceneObject& drop) const;

    float _speed = 1; ///< seconds for each metre, so a larger number is slower
    float _delay = 2; ///< seconds between two drops
    std::vector<Ref<SceneObject>> _moveObj;
    Ref<SceneObject> _pointsParent; ///< its children are the points along the way

    bool _isActive = false;
    Vector3 _localScale = Vector3::one;
    std::vector<Tween> _sequences;
};
