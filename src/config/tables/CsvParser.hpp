#pragma once
#include <string>
#include <string_view>
#include <vector>

/// Reads tables of comma-separated texts. Those with commas, quotes or line breaks in them stand in quotes.
struct CsvParser {
    /// Fields by line. Empty lines are left out.
    static std::vector<std::vector<std::string>> Parse(std::string_view csvText);
};
