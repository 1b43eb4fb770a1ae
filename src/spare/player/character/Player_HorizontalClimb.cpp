#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "player/PlayerRoot.hpp"
#include "spare/player/character/HorizontalClimbTrigger.hpp"

/// A player who is kept at one height may go up and down while its trigger touches a `HorizontalClimbTrigger`.
class Player_HorizontalClimb final : public Component, public ITriggerListener {
public:
    DESCRIBED(Player_HorizontalClimb);
    void OnTriggerEnter(Collider& other) override
    {
        if (!other.GetComponent<HorizontalClimbTrigger>()) return;
        _touched.emplace_back(&other);
        SetFree(true);
    }
    void OnTriggerExit(Collider& other) override
    {
        if (std::erase(_touched, &other)) SetFree(!_touched.empty());
    }

protected:
    void OnWake() override
    {
        _rigidbody = Ref(Owner().GetComponentInParent<PlayerRoot>())->GetComponent<Body>();
        Owner().SetActive(_rigidbody->frozen.y);
    }
    void OnDisabled() override { _touched.clear(); }

private:
    void SetFree(bool isFree) { _rigidbody->frozen = {.y = !isFree, .rotation = true}; }

    Ref<Body> _rigidbody;
    std::vector<Ref<Collider>> _touched; ///< places where he can climb
};
DESCRIBE(Player_HorizontalClimb) {}
