#pragma once
#include <string>

// These functions append a text or a number to `out`, written as JSON.

/// Appends a text in quotes. Line ends of all kinds are escaped, other letters stay as they are.
void AppendJsonText(std::string& out, std::string_view text);
void AppendJsonNumber(std::string& out, int value);
/// The shortest text that reads back as the same value, always with a point or an exponent; null for infinity and NaN.
void AppendJsonNumber(std::string& out, float value);
void AppendJsonNumber(std::string& out, double value);
