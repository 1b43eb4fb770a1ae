#pragma once
#include "engine/object/Component.hpp"

/// On a leader: gives those who follow him their places, in single file and round obstacles.
class ChainFollowTarget final : public Component {
public:
    DESCRIBED(ChainFollowTarget);
    struct Place {
        Vector3 point;
        Vector3 direction; ///< away from the leader
    };

    /// Adds a follower at the end, so many metres behind the last one; only once.
    void AddToChain(SceneObject& follower, float space = 0.5f);
    void RemoveFromChain(const SceneObject& follower);
    /// None when he is not in the chain.
    std::optional<Place> GetPositionInChain(const SceneObject& follower) const;

protected:
    void OnFrame() override;

private:
    struct ChainPlaceInfo {
        Ref<SceneObject> follower;
        Place place;
        float space;
        Vector3 dampRef{}, dampDirRef{}; ///< velocities of the smoothing
    };
    Place GetLeaderPlace() const { return {Owner().GetPosition(), -Owner().Forward()}; }
    static Place FindPlaceBehind(const Place& ahead, float space);

    float _smoothDampChain = 0; ///< seconds; 0 = places jump

    std::vector<ChainPlaceInfo> _chain;
};
