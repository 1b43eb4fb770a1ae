#pragma once
#include <string>

// These functions append a text or a number to `out`, written as JSON.

/// Appends a text in quotes. Letters outside ASCII stay as they are, except for line ends, which are escaped.
void AppendJsonText(std::string& out, std::string_view text);
void AppendJsonNumber(std::string& out, int value);
/// The shortest text that reads back as the same value, always with a point or an exponent; null for infinity and NaN.
void AppendJsonNumber(std::string& out, float value);
void AppendJsonNumber(std::string& out, double value);
