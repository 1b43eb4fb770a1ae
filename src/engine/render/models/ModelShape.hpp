#pragma once
#include "engine/render/models/ModelPart.hpp"
#include "engine/render/models/PaletteColor.hpp"
#include "engine/render/models/Surface.hpp"

/// A part that can be seen: a box, a ball, a crown of leaves.
class ModelShape : public ModelPart {
public:
    DESCRIBED(ModelShape);
    Ref<PaletteColor> color;
    Ref<PaletteColor> topColor; ///< the colour at its upper end; none = `color`
    float brightness = 1;
    float topBrightness = 1; ///< multiplies `brightness` at its upper end
    float variation = 0;     ///< each copy is at random lighter or darker by up to this share
    float gloss = 0;         ///< 0 to 1
    float glow = 0;          ///< 0 to 1
    float sway = 0;          ///< how much its upper end moves in the wind, 0 to 1
    bool castsShade = true;  ///< darkens the shapes near it

    /// `AddTo` and `DistanceTo` work in the shape's own space and change nothing, so any thread may call them.
    virtual void AddTo(Surface& surface, Detail detail) const = 0;
    /// From a point to the surface; negative inside.
    virtual float DistanceTo(Vector3 point) const = 0;

protected:
    /// How far to cut off the edges of a shape that is `thinnest` metres thin. Below 7.5 cm they stay sharp.
    static float FittingBevel(float thinnest) { return thinnest < 0.075f ? 0 : std::min(0.3f * thinnest, 0.035f); }
    void Add(Assembly& assembly, const Place& place) const final;
};
