/*
 * Keeps the element's least touch size in step with the control's state: `leastTouchSize` while it
 * is live and interactive, otherwise 0, worked out anew when a flag is set or the control is
 * enabled or disabled.
 */
#include "engine/canvas/controls/Control.hpp"

DESCRIBE(Control)
{
    FIELDS(_isInteractive);
    OPERATIONS(SetInteractive);
}

void Control::SetInteractive(bool value)
{
    _isInteractive = value;
    UpdateTouchSize();
}

void Control::SetLocked(bool value)
{
    _isLocked = value;
    UpdateTouchSize();
}

void Control::OnEnabled()
{
    UpdateTouchSize();
    ElementPart::OnEnabled();
}

void Control::OnDisabled()
{
    UpdateTouchSize();
    ElementPart::OnDisabled();
}

void Control::UpdateTouchSize() { GetElement().SetLeastTouchSize(IsLive() && IsInteractive() ? leastTouchSize : 0); }
