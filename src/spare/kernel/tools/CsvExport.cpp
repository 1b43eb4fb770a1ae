/*
 * Builds a table whose cells are already finished CSV text. `Set` converts, trims, cuts and quotes
 * a value at once, so an export only joins cells with separators. Field names stay raw in
 * `_fields`, because `Set` looks columns up by them, and are quoted only when the header is
 * written. Rows may be shorter than the header, since a row grows only as far as its last set
 * cell.
 */
#include "spare/kernel/tools/CsvExport.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/Record.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include <algorithm>
#include <ctime>
#include <fstream>

CsvExport::CsvExport(std::string columnSeparator, bool includeColumnSeparatorDefinitionPreamble, bool includeHeaderRow)
    : _columnSeparator(std::move(columnSeparator)),
      _includeColumnSeparatorDefinitionPreamble(includeColumnSeparatorDefinitionPreamble),
      _includeHeaderRow(includeHeaderRow)
{}

void CsvExport::Set(const std::string& field, const Value& value)
{
    if (_rows.empty()) throw std::logic_error("The cell " + field + " is set before the first row");
    const std::size_t column = std::ranges::find(_fields, field) - _fields.begin();
    if (column == _fields.size()) _fields.push_back(field);
    Line& row = _rows.back();
    // Grows the row but never shrinks it. Setting column 2 of an empty row makes three cells, the
    // first two blank; setting column 0 afterwards keeps all three.
    row.resize(std::max(row.size(), column + 1));
    row[column] = MakeValueCsvFriendly(value, _columnSeparator);
}

void CsvExport::AddRecord(const TypeInfo& type, const void* record)
{
    AddRow();
    // The detour through JSON gives the name and value of each described member without knowing
    // its type.
    const Json members = Json::Parse(WriteRecord(type, record));
    for (const auto& [name, value] : members.Members()) Set(name, value.ToText());
}

// ---- Cells

namespace {
struct CsvCellText {
    std::string operator()(std::monostate) const { return {}; }
    std::string operator()(int number) const { return std::to_string(number); }
    std::string operator()(float number) const { return InvariantNumber::Write(number); }
    std::string operator()(double number) const { return InvariantNumber::Write(number); }
    std::string operator()(const std::string& text) const
    {
        constexpr std::string_view spaces = " \t\r\n";
        const std::size_t first = text.find_first_not_of(spaces);
        // Trims both ends: for two blanks, "Oak plank" and a line break, `first` is 2 and the last
        // letter is at 10, so 10 + 1 - 2 = 9 letters stay. Text of blanks alone becomes empty.
        return first == text.npos ? "" : text.substr(first, text.find_last_not_of(spaces) + 1 - first);
    }
    std::string operator()(CsvExport::Moment moment) const
    {
        // A moment at exactly midnight UTC is written as a date alone, so one column can hold both
        // forms.
        const bool isMidnight = moment == std::chrono::floor<std::chrono::days>(moment);
        const std::time_t seconds = moment.time_since_epoch().count();
        std::tm parts{};
        char text[32];
        return {text, std::strftime(text, sizeof text, isMidnight ? "%F" : "%F %T", gmtime_r(&seconds, &parts))};
    }
};
}

static void CutCsvCell(std::string& text)
{
    constexpr int mostLetters = 30000; // what spreadsheets take
    int letters = 0;
    // Bytes of the form 10xxxxxx continue a UTF-8 letter and are not counted. The cut therefore
    // falls on the first byte of letter 30001 and splits no letter.
    const auto isOneTooMany = [&letters](char byte) { return (byte & 0xC0) != 0x80 && ++letters > mostLetters; };
    text.erase(std::ranges::find_if(text, isOneTooMany), text.end());
}

std::string CsvExport::MakeValueCsvFriendly(const Value& value, const std::string& columnSeparator)
{
    std::string text = std::visit(CsvCellText{}, value);
    // Must precede the quoting, or the cut could remove the closing quote or half of a doubled
    // one.
    CutCsvCell(text);
    if (text.find(columnSeparator) == text.npos && text.find_first_of("\"\r\n") == text.npos) return text;
    std::string quoted = "\"";
    for (const char letter : text) quoted.append(letter == '"' ? 2 : 1, letter);
    return quoted + '"';
}

// ---- The table

std::vector<CsvExport::Line> CsvExport::ExportToLines() const
{
    std::vector<Line> lines(_includeHeaderRow);
    if (_includeHeaderRow)
        for (const std::string& field : _fields) lines[0].push_back(MakeValueCsvFriendly(field, _columnSeparator));
    lines.insert(lines.end(), _rows.begin(), _rows.end());
    return lines;
}

std::string CsvExport::Write(bool endsShortRows) const
{
    std::string text = _includeColumnSeparatorDefinitionPreamble ? "sep=" + _columnSeparator + "\r\n" : "";
    for (const Line& line : ExportToLines()) {
        // In a table of three columns, a row with the single cell `a` becomes `a,` if
        // `endsShortRows` is set, otherwise `a`. It gets one separator at its end, not one for
        // each absent cell.
        const std::size_t lastColumn = endsShortRows ? _fields.size() : line.size();
        for (std::size_t i = 0; i < line.size(); ++i) text += i + 1 < lastColumn ? line[i] + _columnSeparator : line[i];
        text += "\r\n";
    }
    return text;
}

std::string CsvExport::Export() const { return Write(false); }
std::string CsvExport::ExportToBytes() const { return "\xEF\xBB\xBF" + Write(true); }

void CsvExport::ExportToFile(const std::filesystem::path& file) const
{
    // Binary mode keeps the line ends as written; text mode would turn them into "\r\r\n" on
    // Windows.
    std::ofstream stream(file, std::ios::binary);
    // Flushing before the test also reports errors that appear only when the buffer reaches the
    // disk. A file that could not be opened ends here too.
    if (!(stream << ExportToBytes() << std::flush)) throw std::runtime_error("Cannot write " + file.string());
}

std::filesystem::path ExportedTables::GetFolderPath()
{
    const std::filesystem::path folder = "ExportedTables";
    std::filesystem::create_directory(folder);
    return folder;
}
