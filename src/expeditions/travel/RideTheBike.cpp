#include "engine/animation/Animator.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/object/SceneEvent.hpp"
#include "items/equipment/CharacterEquipmentView.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/movement/PlayerCarriage.hpp"
#include "spots/SmartActionObjectBehaviour.hpp"

/// Seats the player on a bike, which from then on goes wherever his agent takes him. It never ends by itself.
class RideTheBike final : public SmartActionObjectBehaviour {
public:
    DESCRIBED(RideTheBike);

protected:
    void Enter(SceneObject& actor, IDiNode& container) override
    {
        _rider = &container;
        _stand = _bike->GetParent();
        _footing = actor.GetPosition();
        container.Get<PlayerCarriage>()->SetSeated(true);
        actor.SetPosition(_seat->GetPosition());
        actor.SetRotation(_seat->GetRotation());
        actor.Require<CharacterEquipmentView>().SetVisibleViews(false);
        _bike->SetParent(&actor);

        auto& agent = *container.Get<NavigationAgent>();
        agent.baseOffset = actor.GetPosition().y - _bike->GetPosition().y;
        _walkingSpeed = std::exchange(agent.speed, _speed);
        container.Get<Animator>()->CrossFade(_animationKey, fade);
        _bike->Require<Animator>().CrossFade(_bikeAnimationKey, 0);
        _onSeated();
    }

    void Exit(bool) override
    {
        if (!_rider || !_stand) return; // the scene is ending
        _bike->SetParent(_stand.Get());
        _bike->SetLocalPosition({});
        _bike->SetLocalRotation({});
        _bike->Require<Animator>().CrossFade(_parkedKey, 0);

        auto& agent = *_rider->Get<NavigationAgent>();
        agent.baseOffset = 0;
        agent.speed = _walkingSpeed;
        agent.Owner().SetPosition(_footing);
        agent.Require<CharacterEquipmentView>().SetVisibleViews(true);
        _rider->Get<Animator>()->CrossFade("Movement", fade);
        _rider->Get<PlayerCarriage>()->SetSeated(false);
        _onGotOff();
    }

private:
    static constexpr float fade = 0.2f; ///< seconds

    Ref<SceneObject> _bike; ///< parked at the origin of its parent
    Ref<SceneObject> _seat;
    std::string _animationKey, _bikeAnimationKey; ///< the states in which he rides, and the bike drives
    std::string _parkedKey = "Parked";            ///< the bike's state when he gets off again
    float _speed = 7;                             ///< metres a second
    SceneEvent<> _onSeated, _onGotOff;

    Ref<IDiNode> _rider;
    Ref<SceneObject> _stand;
    Vector3 _footing;
    float _walkingSpeed = 0;
};
DESCRIBE(RideTheBike)
{
    FIELDS(_bike, _seat, _animationKey, _bikeAnimationKey, _parkedKey, _speed, _onSeated, _onGotOff);
}
