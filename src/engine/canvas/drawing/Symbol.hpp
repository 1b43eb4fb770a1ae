#pragma once
#include "engine/canvas/drawing/DistanceField.hpp"
#include "engine/object/Asset.hpp"

/// A simple sign such as a cross, a tick or a gear, sharp at any size.
class Symbol final : public Asset {
public:
    DESCRIBED(Symbol);
    static constexpr float side = 24; ///< of the square in which `_path` is drawn

    DistanceField MakeField() const;
    void OnAfterRead(); ///< throws when the path cannot be read

private:
    std::string _path;    ///< as SVG writes it, with M, L, H, V, Q, C, Z in capitals; y down
    float _thickness = 0; ///< of a pen with a round tip; 0 = the path is filled

    std::vector<Segment> _pieces;
};
