#pragma once
#include "engine/render/ground/Ground.hpp"

/// What a building does to the ground around it: an apron, a path to the road, a bed. Painted for good in its first
/// frame. Places are x and z in its object's space, which may be turned; a scale does not count. Of several grounds it
/// takes the one nearest to its height.
class GroundPatch final : public Component {
public:
    DESCRIBED(GroundPatch);

protected:
    void OnFirstFrame() override; ///< when the grounds have woken, too

private:
    Vector2 PlaceOn(const Ground& ground, Vector2 place) const;

    std::vector<Ground::Spot> _spots;
    std::vector<Ground::Path> _paths;
    std::vector<Ground::Dune> _dunes;
};
