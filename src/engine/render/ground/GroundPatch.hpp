#pragma once
#include "engine/render/ground/Ground.hpp"

/// What a building does to the ground around it: an apron, a path to the road, a bed. It is painted once, in the first
/// frame, and stays. Places are x and z in its object's space, which may be turned; its scale is ignored. Where there
/// are several grounds, only the one nearest in height is painted.
class GroundPatch final : public Component {
public:
    DESCRIBED(GroundPatch);

protected:
    void OnFirstFrame() override; ///< not earlier, as the grounds must have woken

private:
    Vector2 PlaceOn(const Ground& ground, Vector2 place) const;

    std::vector<Ground::Spot> _spots;
    std::vector<Ground::Path> _paths;
    std::vector<Ground::Dune> _dunes;
};
