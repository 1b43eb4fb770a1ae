#pragma once
#include "engine/object/Component.hpp"

/// Stands on a leader, and gives his followers their places: one behind the other, around obstacles.
class ChainFollowTarget final : public Component {
public:
    DESCRIBED(ChainFollowTarget);
    struct Place {
        Vector3 point;
        Vector3 direction; ///< points to the place behind
    };

    /// Adds a follower at the end of the chain, `space` metres behind the last follower. Nobody is added twice.
    void AddToChain(SceneObject& follower, float space = 0.5f);
    void RemoveFromChain(const SceneObject& follower);
    /// None when the follower is not in the chain.
    std::optional<Place> GetPositionInChain(const SceneObject& follower) const;

protected:
    void OnFrame() override;

private:
    struct ChainPlaceInfo {
        Ref<SceneObject> follower;
        Place place;
        float space;
        Vector3 dampRef{}, dampDirRef{}; ///< how fast `place` changes, for `SmoothDamp`
    };
    Place GetLeaderPlace() const { return {Owner().GetPosition(), -Owner().Forward()}; }
    static Place FindPlaceBehind(const Place& ahead, float space);

    float _smoothDampChain = 0; ///< about how many seconds a place lags behind the leader; 0 = none

    std::vector<ChainPlaceInfo> _chain;
};
