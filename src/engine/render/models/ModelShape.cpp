/*
 * Ends the layout of a visible part: adds one entry with its shape, place and two finished colours
 * to the assembly, from which `MeshBuilder` works.
 */
#include "engine/render/models/ModelShape.hpp"
#include "engine/render/models/Assembly.hpp"

DESCRIBE(ModelShape) { FIELDS(color, topColor, brightness, topBrightness, variation, gloss, glow, sway, castsShade); }

void ModelShape::Add(Assembly& assembly, const Place& place) const
{
    const auto lit = [](Color color, float light) { return color * Color{light, light, light}; };
    // One draw serves both ends, so a copy shifts as a whole: a `variation` of 0.1 gives 0.9 to
    // 1.1 times the brightness.
    const float light = brightness * (1 + assembly.random.Between(-variation, variation));
    const Color low = lit(assembly.GetColor(color), light);
    const Color high = topColor ? lit(assembly.GetColor(topColor), light) : low;
    assembly.shapes.push_back({this, place, low, lit(high, topBrightness)});
}
