#pragma once
#include "engine/render/ground/Ground.hpp"

/// What a building does to the ground around it: an apron, a path to the road, a bed. Painted once, in the first frame,
/// on the ground that is nearest in height. Places are x and z in the space of the patch's object, whose scale is
/// ignored.
class GroundPatch final : public Component {
public:
    DESCRIBED(GroundPatch);

protected:
    void OnFirstFrame() override; ///< paints here and not in `OnWake`, as the grounds must have woken

private:
    Vector2 PlaceOn(const Ground& ground, Vector2 place) const;

    std::vector<Ground::Spot> _spots;
    std::vector<Ground::Path> _paths;
    std::vector<Ground::Dune> _dunes;
};
