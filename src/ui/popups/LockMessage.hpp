#pragma once
#include "engine/math/Vector3.hpp"
#include <string>

class Popup;

/// Says at a place in the world why something cannot be done. None in a scene without popups.
Popup* ShowLockPopup(const std::string& text, Vector3 position, float seconds);
