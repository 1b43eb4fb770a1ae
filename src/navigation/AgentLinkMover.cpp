#include "engine/animation/Animator.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/time/Time.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/services/DiNode.hpp"
#include "kernel/space/Flat.hpp"

enum class OffMeshLinkMoveMethod : int {
    Teleport,    ///< the clip "ladder_start" carries the figure all the way; the figure must be a child
    NormalSpeed, ///< he climbs, with "ladder_start" and "ladder_end"
    Parabola,    ///< he jumps
};
ENUM_NAMES(OffMeshLinkMoveMethod, Teleport, NormalSpeed, Parabola)

/// Brings the agent of its object over links. The names of the states that it plays end in "_up" or "_down".
class AgentLinkMover final : public Component {
public:
    DESCRIBED(AgentLinkMover);

protected:
    void OnFirstFrame() override
    {
        const DiNode* node = GetComponent<DiNode>();
        if (node) _animator = node->Get<Animator>();
        _agent = GetComponent<NavigationAgent>();
        _agent->crossesLinksItself = false;
    }

    void OnFrame() override
    {
        if (_agent->GetLink() && !std::exchange(_isCrossing, true)) StartRoutine(Cross(*_agent->GetLink()));
    }

    /// If he is switched off on the way, he has to start again.
    void OnDisabled() override
    {
        StopAllRoutines();
        Release();
    }

private:
    using Link = NavigationAgent::Link;
    static constexpr float stepUp = 0.2f; ///< seconds to the ladder, and to turn to it
    static constexpr float fade = 0.25f;  ///< seconds

    Routine Cross(Link link)
    {
        _direction = link.start.y > link.end.y ? "_down" : "_up";
        if (method == OffMeshLinkMoveMethod::Teleport) co_await Teleport(link);
        if (method == OffMeshLinkMoveMethod::NormalSpeed) co_await Climb(link);
        if (method == OffMeshLinkMoveMethod::Parabola) co_await Jump(link);
        Release();
    }

    Routine Teleport(Link link)
    {
        constexpr float pause = 1, upwards = 2, downwards = 2.15f; // seconds
        // Metres and seconds by which the figure is lifted onto the first rung.
        constexpr float lift = 0.097f, liftTime = 0.1f;
        const Vector3 lookPoint = link.start + Vector3{0, _agent->baseOffset, 2};
        HoldRotation();
        Tween::Position(Owner(), {link.start.x, Owner().GetPosition().y, link.start.z}, stepUp)
            .EndWith(*this)
            .OnComplete([this, lookPoint] { TurnTo(lookPoint - Owner().GetPosition()); });
        co_await Seconds{pause};

        SceneObject& figure = _animator->Owner();
        if (&figure != &Owner()) {
            _detached = &figure;
            figure.SetParent(Owner().GetParent());
            Tween::Position(figure, Vector3::up * lift, liftTime).Relative();
        }
        _animator->CrossFade("ladder_start" + _direction, fade);
        co_await Seconds{link.start.y > link.end.y ? downwards : upwards};

        _agent->CompleteLink();
        co_await EndOfFrame{};
        _animator->Play("Movement");
    }

    Routine Climb(Link link)
    {
        constexpr float pause = 0.3f, firstGrip = 0.4f; // seconds
        constexpr float pace = 1 / 3.0f;                // share of his speed on the ground
        constexpr float overTheEdge = 1.5f;             // metres a second
        constexpr float lastRungs = 0.7f;               // seconds before he is on the ground
        constexpr float lean = 0.2f;                    // the share of the way ahead by which a ladder leans
        const Vector3 start = link.start + Vector3::up * _agent->baseOffset;
        const Vector3 end = link.end + Vector3::up * _agent->baseOffset;
        const bool isDown = start.y > end.y;
        HoldRotation();
        TurnTo(isDown ? Owner().GetPosition() - end : end - Owner().GetPosition());
        Tween::Position(Owner(), link.start, stepUp);
        co_await Seconds{pause};

        _animator->CrossFade("ladder_start" + _direction, fade);
        const float speed = _agent->speed * pace;
        Vector3 edge = isDown ? Lerp(end, start, lean) : Lerp(start, end, lean);
        edge.y = std::max(start.y, end.y);
        if (isDown) {
            co_await Move(edge, overTheEdge);
            co_await Move(MoveTowards(end, edge, speed * lastRungs), speed);
        } else {
            co_await Seconds{firstGrip};
            co_await Move(edge, speed);
        }
        _animator->CrossFade("ladder_end" + _direction, fade);
        co_await Move(end, isDown ? speed : overTheEdge);
        _agent->CompleteLink();
    }

    Routine Move(Vector3 goal, float speed)
    {
        for (Vector3 place = Owner().GetPosition(); Distance(place, goal) > 1e-5f;) {
            place = MoveTowards(place, goal, speed * Time::Delta());
            Owner().SetPosition(place);
            co_await NextFrame{};
        }
    }

    Routine Jump(Link link)
    {
        constexpr float height = 2, seconds = 0.5f;
        const Vector3 start = Owner().GetPosition(), end = link.end + Vector3::up * _agent->baseOffset;
        for (float share = 0; share < 1; share += Time::Delta() / seconds) {
            Owner().SetPosition(Lerp(start, end, share) + Vector3::up * 4 * height * (share - share * share));
            co_await NextFrame{};
        }
        _agent->CompleteLink();
    }

    void TurnTo(Vector3 direction)
    {
        Vector3 angles = Owner().GetRotation().ToEuler();
        angles.y = Quaternion::Look(Flat(direction)).ToEuler().y;
        Tween::Rotation(Owner(), Quaternion::Euler(angles), stepUp);
    }

    void HoldRotation()
    {
        _agent->turnsToMovement = false;
        _holdsRotation = true;
    }

    void Release()
    {
        _isCrossing = false;
        if (std::exchange(_holdsRotation, false) && _agent) _agent->turnsToMovement = true;
        if (const Ref<SceneObject> figure = std::exchange(_detached, nullptr)) {
            figure->SetPosition(Owner().GetPosition());
            figure->SetParent(&Owner());
        }
    }

    OffMeshLinkMoveMethod method = OffMeshLinkMoveMethod::Parabola;

    Ref<NavigationAgent> _agent;
    Ref<Animator> _animator;
    Ref<SceneObject> _detached; ///< the figure, while it stays behind the agent
    std::string _direction;
    bool _isCrossing = false, _holdsRotation = false;
};
DESCRIBE(AgentLinkMover) { FIELDS(method); }
