/*
 * Splits the text in one pass over its characters. `field` and `line` collect what is unfinished,
 * and `isQuoted` decides whether commas and line breaks separate or belong to the field.
 */
#include "config/tables/CsvParser.hpp"
#include <utility>

std::vector<std::vector<std::string>> CsvParser::Parse(std::string_view csvText)
{
    std::vector<std::vector<std::string>> lines;
    std::vector<std::string> line;
    std::string field;
    bool isQuoted = false;
    const auto endLine = [&] {
        // Only a line without any text or comma is dropped: "a," still gives "a" and an empty
        // field.
        if (field.empty() && line.empty()) return;
        line.push_back(std::exchange(field, {}));
        lines.push_back(std::exchange(line, {}));
    };

    for (std::size_t i = 0; i < csvText.size(); ++i) {
        const char letter = csvText[i];
        if (letter == '"') {
            // Inside quotes, a doubled quote stands for one: "say ""hi""" gives say "hi".
            if (isQuoted && csvText.substr(i + 1).starts_with('"'))
                field += csvText[++i];
            else
                isQuoted = !isQuoted;
        } else if (isQuoted) {
            field += letter;
        } else if (letter == ',') {
            line.push_back(std::exchange(field, {}));
        } else if (letter == '\n' || letter == '\r') {
            endLine(); // after "\r\n" this ignores the empty line between the two
        } else {
            field += letter;
        }
    }
    // The last line may lack a line break.
    endLine();
    return lines;
}
