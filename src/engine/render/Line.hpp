#pragma once
#include "engine/render/Visual.hpp"

class Model;

/// A line through points of the world, drawn as a row of models that look along it: arrows that show a way, the dots of
/// a dotted line. The models grow at the line's start and shrink away at its end.
class Line final : public Visual {
public:
    DESCRIBED(Line);

    /// Fewer than two points show nothing.
    void SetPoints(std::vector<Vector3> points);
    const std::vector<Vector3>& GetPoints() const { return _points; }
    /// Shifts the models back towards the line's start; 1 = the distance between two models. Lower this steadily, and
    /// the models run towards the line's end.
    float patternOffset = 0;

protected:
    Bounds GetLocalBounds() const override;
    void AddTo(DrawQueue& queue) const override;

private:
    Ref<Model> _model;
    float _spacing = 1;  ///< metres from one model to the next; 0 = none are shown
    float _rounding = 0; ///< metres before a corner at which the models begin to turn
    float _startGap = 0; ///< metres that stay empty at the start
    float _endGap = 0;   ///< below 0: so far the models run on past the end, straight ahead

    std::vector<Vector3> _points;
};
