#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/time/Time.hpp"
#include "ui/widgets/AnimatedEdges.hpp"

/// Lets the corner marks near the player pop up, and those that he has left behind go.
class AnimatedEdges_Interact final : public Component {
public:
    DESCRIBED(AnimatedEdges_Interact);

protected:
    void OnFrame() override
    {
        if ((_timer += Time::Delta()) < _delay) return;
        _timer = 0;
        const Vector3 player = _target->GetPosition();
        Physics::OverlapSphere(player, 2 * _distanceInteract, _colliders, _layerMask);
        // The buffer also holds marks of earlier searches: the player may have jumped far away from them.
        for (const Ref<Collider>& collider : _colliders) {
            auto* const edges = collider ? collider->GetComponent<AnimatedEdges>() : nullptr;
            if (!edges || edges->IsDisable()) continue;
            if (Distance(player, edges->Owner().GetPosition()) < _distanceInteract)
                edges->Show();
            else
                edges->Hide(false);
        }
    }

private:
    float _distanceInteract = 10;
    LayerMask _layerMask;
    Ref<SceneObject> _target; ///< the player
    float _delay = 0.2f;      ///< seconds between searches

    float _timer = 0;
    std::array<Ref<Collider>, 256> _colliders; ///< far more than stand in the densest place
};

DESCRIBE(AnimatedEdges_Interact) { FIELDS(_distanceInteract, _layerMask, _target, _delay); }
