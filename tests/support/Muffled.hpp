#pragma once
#include <string>

/// The settings of the mixer that muffle, lower or distort what the player hears. Windows, looks and films give all of
/// them back: none while he only walks about.
std::string FindMuffled();
