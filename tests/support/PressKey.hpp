#pragma once
#include "engine/Engine.hpp"
#include "engine/input/Keyboard.hpp"

/// He lets it go at once.
inline void PressKey(Key key)
{
    Keyboard& keyboard = Engine::Get().Shared<Keyboard>();
    keyboard.Press(key);
    keyboard.Release(key);
}
