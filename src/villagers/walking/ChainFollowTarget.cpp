/*
 * Works out a place for each follower once per frame, from the leader backwards. Each place
 * depends on the one ahead, so the order of the chain matters. Nobody is moved here: followers
 * have to ask for their place.
 */
#include "villagers/walking/ChainFollowTarget.hpp"
#include "engine/navigation/Navigation.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(ChainFollowTarget) { FIELDS(_smoothDampChain); }

void ChainFollowTarget::AddToChain(SceneObject& follower, float space)
{
    if (GetPositionInChain(follower)) return;
    // The place is worked out at once, so it can be asked for before the next frame.
    _chain.push_back(
        {&follower, FindPlaceBehind(_chain.empty() ? GetLeaderPlace() : _chain.back().place, space), space});
}

void ChainFollowTarget::RemoveFromChain(const SceneObject& follower)
{
    std::erase_if(_chain, [&](const ChainPlaceInfo& link) { return link.follower == &follower; });
}

std::optional<ChainFollowTarget::Place> ChainFollowTarget::GetPositionInChain(const SceneObject& follower) const
{
    for (const ChainPlaceInfo& link : _chain)
        if (link.follower == &follower) return link.place;
    return {};
}

void ChainFollowTarget::OnFrame()
{
    Place ahead = GetLeaderPlace();
    for (ChainPlaceInfo& link : _chain) {
        Place wanted = FindPlaceBehind(ahead, link.space);
        if (_smoothDampChain > 0)
            wanted = {
                SmoothDamp(link.place.point, wanted.point, link.dampRef, _smoothDampChain, Time::Delta()),
                SmoothDamp(link.place.direction, wanted.direction, link.dampDirRef, _smoothDampChain, Time::Delta())};
        // The next link follows the smoothed place, not the wanted one, so delays add up towards
        // the end of the chain.
        ahead = link.place = wanted;
    }
}

/// Tries the place straight behind, then those to both sides, and at last the same point.
ChainFollowTarget::Place ChainFollowTarget::FindPlaceBehind(const Place& ahead, float space)
{
    // For a leader at the origin who faces along z, a space of 0.5 first gives z = -0.5. If an
    // edge lies between, the point half a metre to one side is tried, then the other. The turned
    // direction is returned too, so the next link continues that way.
    for (const float turn : {0.f, 90.f, -90.f}) {
        const Vector3 direction = Quaternion::AngleAxis(turn, Vector3::up) * ahead.direction;
        const Vector3 point = ahead.point + direction * space;
        if (!Navigation::MeetsEdge(ahead.point, point)) return {point, direction};
    }
    return ahead;
}
