#pragma once
#include "engine/canvas/drawing/DistanceField.hpp"
#include "engine/object/Asset.hpp"

/// A simple sign such as a cross, a tick or a gear, sharp at any size.
class Symbol final : public Asset {
public:
    DESCRIBED(Symbol);
    static constexpr float side = 24; ///< `_path` is drawn in a square with sides of this length

    DistanceField MakeField() const;
    void OnAfterRead(); ///< throws when the path cannot be read

private:
    std::string _path;    ///< an SVG path that uses only the commands M, L, H, V, Q, C and Z; y points down
    float _thickness = 0; ///< draws the path as a line of this thickness, with round ends; 0 = fills it

    std::vector<Segment> _pieces;
};
