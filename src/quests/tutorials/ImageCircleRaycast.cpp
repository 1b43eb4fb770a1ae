/*
 * Lets touches through within a radius of a chosen element, and everywhere when no centre can be
 * found.
 */
#include "quests/tutorials/ImageCircleRaycast.hpp"

DESCRIBE(ImageCircleRaycast) { FIELDS(_centerRect, _radius); }

bool ImageCircleRaycast::IsHit(Vector2 point) const
{
    const std::optional<Vector2> center = _centerRect ? FromScreen(_centerRect->ToScreen({})) : std::nullopt;
    return center && Distance(point, *center) > _radius;
}
