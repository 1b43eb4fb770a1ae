#include "engine/render/Line.hpp"

/// Draws a circle with a line, in the plane of x and y of the line's object.
class Circle final : public Component {
public:
    DESCRIBED(Circle);
    /// It is drawn anew, where the line's object is now.
    void SetRadius(float radius)
    {
        constexpr int corners = 64;
        _radius = radius;
        std::vector<Vector3> points;
        for (int i = 0; i <= corners; ++i) { // the last closes the loop
            const float angle = 360 * degreesToRadians * float(i) / corners;
            points.push_back(_lineRenderer->Owner().ToWorld(Vector3{std::sin(angle), std::cos(angle), 0} * radius));
        }
        _lineRenderer->SetPoints(std::move(points));
    }

protected:
    void OnWake() override { SetRadius(_radius); }

private:
    float _radius = 1; ///< metres
    Ref<Line> _lineRenderer;
};
DESCRIBE(Circle)
{
    FIELDS(_radius, _lineRenderer);
    OPERATIONS(SetRadius);
}
