#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "player/PlayerRoot.hpp"
#include "spare/player/character/HorizontalClimbTrigger.hpp"

/// A player who is kept at one height may go up and down while its trigger touches a `HorizontalClimbTrigger`.
class Player_HorizontalClimb final : public Component, public ITriggerListener {
public:
    DESCRIBED(Player_HorizontalClimb);
    void OnTriggerEnter(Collider& other) override { SetFree(other, true); }
    void OnTriggerExit(Collider& other) override { SetFree(other, false); }

protected:
    void OnWake() override
    {
        _rigidbody = Ref(Owner().GetComponentInParent<PlayerRoot>())->GetComponent<Body>();
        Owner().SetActive(_rigidbody->frozen.y);
    }

private:
    void SetFree(const Collider& other, bool isFree)
    {
        if (other.GetComponent<HorizontalClimbTrigger>()) _rigidbody->frozen = {.y = !isFree, .rotation = true};
    }

    Ref<Body> _rigidbody;
};
DESCRIBE(Player_HorizontalClimb) {}
