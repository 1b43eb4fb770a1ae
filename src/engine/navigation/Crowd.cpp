#include "engine/navigation/Crowd.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/navigation/NavigationSurface.hpp"
#include "engine/time/Time.hpp"
#include <recastnavigation/DetourObstacleAvoidance.h>

Crowd::Crowd() : _avoidance(std::make_unique<dtObstacleAvoidanceQuery>())
{
    _avoidance->init(8, 0);
    Engine::Get().onAgents.Add(this, &Crowd::Step);
}

Crowd::~Crowd() = default;

void Crowd::PlanAnew()
{
    for (NavigationAgent* agent : agents) agent->_isOutdated = true;
}

void Crowd::Step()
{
    if (Time::Delta() <= 0) return;
    int searchesLeft = 8;
    for (NavigationAgent* agent : agents) {
        if (agent->_link || agent->_isCrossing) continue;
        constexpr float moved = 0.1f; // metres; by somebody else: the path begins elsewhere now
        const Vector3 place = agent->GetPlace();
        const bool isOffPath = Distance(place, std::exchange(agent->_position, place)) > moved;
        if (isOffPath || (agent->_isOutdated && (!agent->HasPath() || searchesLeft-- > 0))) agent->PlanAnew();
    }
    for (NavigationAgent* agent : agents) Move(*agent, Time::Delta());
}

void Crowd::Move(NavigationAgent& agent, float seconds)
{
    if (agent._isCrossing) return agent.MoveTo(agent.FollowPath(agent.speed * seconds), seconds);
    const float left = agent.GetRemainingDistance() - agent.stoppingDistance;
    // Rounding errors end with the path, but short of a stopping distance they would keep him from ever arriving.
    const float covered = agent.stoppingDistance > 0 ? 1e-4f : 0; // metres
    NavigationSurface* surface = left > covered ? NavigationSurface::Find(agent._position, agent.agentType) : nullptr;
    if (!surface || agent._link) {
        if (!agent._link) agent._corners.clear();
        agent._velocity = {};
        return;
    }
    const Vector3 ahead = agent.GetSteeringTarget() - agent._position;
    const Vector3 wanted = Vector3{ahead.x, 0, ahead.z}.Normalized() * agent.speed;
    const Vector3 velocity = Squeezes(agent, left, seconds) ? wanted : GiveWay(agent, wanted);
    const float step = agent.speed * seconds;
    // Whoever made room for others this near to a corner would go to and fro across it.
    const bool keepsToPath = ahead.Length() <= step || (velocity == wanted && agent._aside == 0);
    const Vector3 place = agent._position;
    const Vector3 aside = keepsToPath ? place : surface->Walk(place, place + velocity * seconds, agent.GetFilter());
    // Whoever gets up from a bench is not on the mesh yet, and would leap onto it.
    constexpr float leap = 0.02f; // metres beyond a step
    if (keepsToPath || std::hypot(aside.x - place.x, aside.z - place.z) > step + leap) {
        const Vector3 next = agent.FollowPath(std::min(step, left));
        agent.MoveTo(surface->SetDown(next), seconds);
        return;
    }
    agent._aside += seconds;
    agent.MoveTo(aside, seconds);
    constexpr float maxAside = 0.5f; // seconds, after which the old path is of no use any more
    if (velocity != wanted && agent._aside <= maxAside) return;
    agent.PlanAnew();
    if (velocity != wanted) agent._aside = seconds; // he is not back yet
}

bool Crowd::Squeezes(NavigationAgent& agent, float distanceLeft, float seconds)
{
    constexpr float patience = 3, squeeze = 2, headway = 0.1f; // seconds; metres
    agent._hindered += seconds;
    const bool getsNearer = distanceLeft < agent._nearest - headway && agent._hindered < patience;
    if (getsNearer || agent._hindered > patience + squeeze) {
        agent._hindered = 0;
        agent._nearest = distanceLeft;
    }
    return agent._hindered > patience;
}

bool Crowd::IsBehind(const NavigationAgent& agent, const NavigationAgent& other, bool isOtherOlder)
{
    const Vector3 way = agent.GetSteeringTarget() - agent._position;
    const bool goesAlong = Dot(other.GetSteeringTarget() - other._position, way) > 0 && other.speed >= agent.speed;
    const float ahead = Dot(other._position - agent._position, way);
    return goesAlong && (ahead > 0 || (ahead == 0 && isOtherOlder));
}

Vector3 Crowd::GiveWay(const NavigationAgent& agent, Vector3 wanted)
{
    _avoidance->reset();
    float pace = 1;
    bool isOlder = true; // the other one, who was switched on before this agent
    for (const NavigationAgent* other : agents) {
        constexpr float sight = 8; // metres
        const Vector3 between = other->_position - agent._position;
        if (other == &agent) isOlder = false;
        if (between.SquaredLength() > sight * sight || other == &agent) continue;
        if (other->Owner().GetParent() == &agent.Owner()) continue; // keeps room for him

        const float radii = agent.radius + other->radius;
        if (between.Length() < radii && IsBehind(agent, *other, isOlder)) {
            pace = std::clamp(between.Length() / radii, 0.5f, pace); // until both are clear of each other
            continue;
        }
        // Of two who have walked to the same point, neither could find a way round the other.
        if (between.Length() < radii / 2) continue;
        const bool isRespected = other->HasPath() ? other->priority < agent.priority + isOlder
                                                  : Distance(other->_position, agent._destination) > radii;
        if (!isRespected) continue;

        constexpr float foresight = 1; // seconds
        const Vector3 approach = wanted - other->_velocity;
        const float meeting =
            std::clamp(Dot(between, approach) / std::max(approach.SquaredLength(), 1e-6f), 0.0f, foresight);
        const float room = radii + (agent._aside > 0 ? radii / 2 : 0); // whoever steps aside does so clearly
        if ((between - approach * meeting).SquaredLength() < room * room)
            _avoidance->addCircle(&other->_position.x, other->radius, &other->_velocity.x, &other->_velocity.x);
    }
    wanted = wanted * pace;
    const bool isFree = _avoidance->getObstacleCircleCount() == 0;
    if (isFree && agent._aside == 0) return wanted;

    static constexpr dtObstacleAvoidanceParams quality{0.4f, 2, 0.75f, 0.75f, 2.5f, 2.5f, 33, 7, 2, 3};
    Vector3 velocity = wanted;
    if (!isFree)
        _avoidance->sampleVelocityAdaptive(&agent._position.x, agent.radius, agent.speed, &agent._velocity.x, &wanted.x,
                                           &velocity.x, &quality);
    constexpr float haste = 4; // times his speed, in a second: what is best may change with each frame
    return MoveTowards(agent._velocity, velocity, haste * agent.speed * Time::Delta());
}
