/*
 * Turns the safe area into anchors, as shares of the screen's size, on waking and again whenever
 * the screen reports a change.
 */
#include "engine/canvas/SafeArea.hpp"
#include "engine/platform/Screen.hpp"

DESCRIBE(SafeArea) {}

void SafeArea::OnWake()
{
    Screen::OnChanged().Add(this, &SafeArea::Follow);
    Follow();
}

void SafeArea::Follow()
{
    const Rect area = Screen::SafeArea();
    const Vector2 size = Screen::Size();
    GetElement().SetAnchors({area.position.x / size.x, area.position.y / size.y},
                            {area.Max().x / size.x, area.Max().y / size.y});
}
