/*
 * Fades the overlay in after a delay. The tween is kept so that a later `Show` or `Hide` can stop
 * it.
 */
#include "spare/ui/tutors/FocusFadeTutor.hpp"
#include "engine/canvas/Group.hpp"

DESCRIBE(FocusFadeTutor) {}

void FocusFadeTutor::Show(float delay)
{
    FindParts();
    if (!Owner().IsActive()) canvas->SetAlpha(0);
    Owner().SetActive(true);
    _fade.Kill();
    _fade = Tween::Alpha(*canvas, 1, 0.35f).Delay(delay);
}

void FocusFadeTutor::Hide()
{
    _fade.Kill();
    UIElement::Hide();
}
