/*
 * Holds the picture's size and safe area in one shared object, and raises the event only when
 * either differs.
 */
#include "engine/platform/Screen.hpp"
#include "engine/Engine.hpp"

Vector2 Screen::Size() { return Engine::Get().Shared<Screen>()._size; }
Rect Screen::SafeArea() { return Engine::Get().Shared<Screen>()._safeArea; }

void Screen::Set(Vector2 size, Rect safeArea)
{
    Screen& screen = Engine::Get().Shared<Screen>();
    if (size == screen._size && safeArea == screen._safeArea) return;
    screen._size = size;
    screen._safeArea = safeArea;
    // Both values are stored before listeners run.
    screen._onChanged.RaiseGuarded();
}

Event<>& Screen::OnChanged() { return Engine::Get().Shared<Screen>()._onChanged; }
