#include "engine/canvas/Mask.hpp"

DESCRIBE(Mask) { FIELDS(_fade); }

void Mask::SetFade(Vector2 fade)
{
    if (fade == _fade) return;
    _fade = fade;
    MarkChanged();
}

/// What encloses a rectangle that may be turned.
static Rect Enclose(const Rect& rect, const Matrix4& transform)
{
    const Vector3 center = transform.TransformPoint({rect.Center().x, rect.Center().y, 0});
    const Vector3 right = transform.TransformDirection({rect.size.x, 0, 0});
    const Vector3 up = transform.TransformDirection({0, rect.size.y, 0});
    const Vector2 size{std::abs(right.x) + std::abs(up.x), std::abs(right.y) + std::abs(up.y)};
    return {Vector2{center.x, center.y} - size * 0.5f, size};
}

void Mask::Apply(Appearance& appearance) const
{
    appearance.clip = Intersection(appearance.clip, Enclose(GetElement().GetRect(), appearance.transform));
    appearance.clipFade = _fade;
}
