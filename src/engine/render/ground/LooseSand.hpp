#pragma once
#include "engine/render/Visual.hpp"

/// A layer of loose sand that can be cleared away bit by bit. Its object stands at the corner with the lowest x and z.
/// Where the sand is gone, one sees what lies below.
class LooseSand final : public Visual {
public:
    DESCRIBED(LooseSand);
    static constexpr int samplesPerMetre = 4;

    /// `heights`: row after row, beginning with the lowest z. Each height is measured in the middle of its square.
    void SetHeights(int columns, int rows, std::vector<std::uint8_t> heights);
    /// Metres of sand where the height is 255.
    float GetThickness() const { return _thickness; }
    void SetThickness(float thickness);

    // For the renderer
    int GetColumns() const { return _columns; }
    int GetRows() const { return _rows; }
    const std::vector<std::uint8_t>& GetHeights() const { return _heights; }
    int GetVersion() const { return _version; } ///< changes whenever the heights do

protected:
    Bounds GetLocalBounds() const override;
    void AddTo(DrawQueue& queue) const override;

private:
    int _columns = 0, _rows = 0, _version = 0;
    float _thickness = 1;
    std::vector<std::uint8_t> _heights;
};
