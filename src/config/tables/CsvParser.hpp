#pragma once
#include <string>
#include <string_view>
#include <vector>

/// Reads tables of comma-separated texts. A text that contains commas, quotes or line breaks must stand in quotes.
struct CsvParser {
    /// Returns the fields of each line. Empty lines are left out.
    static std::vector<std::vector<std::string>> Parse(std::string_view csvText);
};
