#pragma once
#include <string>
#include <vector>

/// What the publisher was told since the running game has started: the lines that hold this text.
std::vector<std::string> Reported(std::string_view text);
inline int CountReported(std::string_view text) { return int(Reported(text).size()); }
