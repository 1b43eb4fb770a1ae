/*
 * Narrows the clip from above to what also lies within the element's rectangle, but replaces the
 * fade outright.
 */
#include "engine/canvas/Mask.hpp"

DESCRIBE(Mask) { FIELDS(_fade); }

void Mask::SetFade(Vector2 fade)
{
    if (fade == _fade) return;
    _fade = fade;
    MarkChanged();
}

void Mask::Apply(Appearance& appearance) const
{
    appearance.clip = Intersection(appearance.clip, appearance.Enclose(GetElement().GetRect()));
    appearance.clipFade = _fade;
}
