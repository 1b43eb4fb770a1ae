/*
 * Keeps a table as a dictionary of rows, each a dictionary from column name to text, with a
 * separate list of column names beside it. Changes go into the rows first, and `AutoUpdateColumns`
 * then derives the list from them. The imports and `AddOrUpdateRow` make that call last, while
 * `UpdateRow` and `UpdateCell` do not. JSON export walks the rows and so writes every stored cell,
 * whereas CSV export goes through `GetRawTableData` and writes only the columns on the list.
 */
#include "config/tables/TableData.hpp"
#include "config/tables/CsvParser.hpp"
#include "engine/data/Json.hpp"
#include <algorithm>
#include <unordered_set>

DESCRIBE(TableData) { FIELDS(_columns, _rows); }

void TableData::InsertRow(const Row& row, InsertType insertType)
{
    switch (insertType) {
    case InsertType::AddOnly:
        return AddRow(row.RowKey(), row.Columns());
    case InsertType::UpdateOnly:
        return UpdateRow(row.RowKey(), row.Columns());
    case InsertType::AddOrUpdate:
        return AddOrUpdateRow(row.RowKey(), row.Columns());
    }
}

void TableData::AddRow(const std::string& rowKey, const Cells& columns)
{
    // The check comes first because `AddOrUpdateRow` would merge the cells into an existing row.
    if (!HasRow(rowKey)) AddOrUpdateRow(rowKey, columns);
}

void TableData::UpdateRow(const std::string& rowKey, const Cells& columns)
{
    // Cells that are not mentioned keep their text.
    for (const auto& [columnKey, value] : columns) UpdateCell(rowKey, columnKey, value);
}

void TableData::AddOrUpdateRow(const std::string& rowKey, const Cells& columns)
{
    // The index operator creates a missing row, even when `columns` is empty.
    SetCells(_rows[rowKey], columns);
    AutoUpdateColumns();
}

void TableData::UpdateCell(const std::string& rowKey, const std::string& columnKey, const std::string& value)
{
    // Uses `Find`, not the index operator, so that an unknown key does not create a row.
    if (ColumnsDictionary* const row = _rows.Find(rowKey)) (*row)[columnKey] = value;
}

void TableData::ClearData()
{
    _columns.clear();
    _rows.Clear();
}

bool TableData::HasRow(std::string_view key) const { return _rows.Find(std::string(key)); }

TableData::Row TableData::GetRow(std::string_view key) const
{
    const ColumnsDictionary* const row = _rows.Find(std::string(key));
    // A missing row comes back with an empty key and no cells; `HasRow` tells it from a real one.
    return row ? Row(std::string(key), GetCells(*row)) : Row();
}

std::vector<TableData::Row> TableData::GetRows() const
{
    std::vector<Row> rows;
    for (int i = 0; i < _rows.Count(); ++i) rows.emplace_back(_rows.Keys()[i], GetCells(_rows.Values()[i]));
    return rows;
}

void TableData::SetCells(ColumnsDictionary& row, const Cells& columns)
{
    for (const auto& [columnKey, value] : columns) row[columnKey] = value;
}

TableData::Cells TableData::GetCells(const ColumnsDictionary& row)
{
    Cells cells;
    for (int i = 0; i < row.Count(); ++i) cells.push_back({row.Keys()[i], row.Values()[i]});
    return cells;
}

void TableData::AddColumn(const std::string& column)
{
    // Empty names and names already listed are ignored, so the list stays free of duplicates.
    if (!column.empty() && std::find(_columns.begin(), _columns.end(), column) == _columns.end())
        _columns.push_back(column);
}

void TableData::AutoUpdateColumns()
{
    // Example: row "a" with hp and atk, then row "b" with atk and def, give the list hp, atk, def.
    _columns.clear();
    // The views point at the keys inside the rows, not into `_columns`, whose strings may move as
    // it grows.
    std::unordered_set<std::string_view> known;
    for (const ColumnsDictionary& row : _rows.Values())
        for (const std::string& column : row.Keys())
            if (known.insert(column).second) _columns.push_back(column);
}

void TableData::ImportJSON(std::string_view data)
{
    const Json table = Json::Parse(data);
    // Rows are collected here and written to `_rows` only after the whole text has been read, so
    // an exception on the way leaves the table as it was.
    std::vector<Row> rows;
    for (const auto& [rowKey, row] : table.Members()) {
        Cells cells;
        for (const auto& [columnKey, cell] : row.Members()) {
            if (cell.Is(Json::Kind::List) || cell.Is(Json::Kind::Object)) cell.Fail("a cell is a text");
            // A null becomes an empty text and overwrites the old cell, unlike an empty cell in
            // CSV, which is skipped.
            cells.push_back({columnKey, cell.Is(Json::Kind::Null) ? "" : cell.ToText()});
        }
        rows.emplace_back(rowKey, std::move(cells));
    }
    // Merges cell by cell: if row "a" holds hp "3" and atk "2", importing hp "5" for it leaves hp
    // "5" and atk "2".
    for (const Row& row : rows) SetCells(_rows[row.RowKey()], row.Columns());
    AutoUpdateColumns();
}

std::string TableData::ExportJSON() const
{
    Json table = Json::Object();
    for (const Row& row : GetRows()) {
        Json cells = Json::Object();
        for (const auto& [columnKey, value] : row.Columns()) cells.Set(columnKey, value);
        table.Set(row.RowKey(), std::move(cells));
    }
    return table.WriteIndented();
}

void TableData::ImportCSV(std::string_view data)
{
    const auto lines = CsvParser::Parse(data);
    if (lines.empty()) return;
    std::vector<std::string> names = lines[0];
    std::erase(names, "");
    for (std::size_t line = 1; line < lines.size(); ++line) {
        const std::vector<std::string>& cells = lines[line];
        // A line without a key belongs to no row.
        if (cells[0].empty()) continue;
        ColumnsDictionary& row = _rows[cells[0]];
        for (std::size_t i = 1; i < cells.size(); ++i)
            if (!cells[i].empty()) row[names.at(i)] = cells[i];
    }
    AutoUpdateColumns();
}

static std::string QuoteCell(const std::string& cell)
{
    if (cell.find_first_of(",\"\r\n") == std::string::npos) return cell;
    std::string quoted = "\"";
    // Quotes inside the cell are doubled: 5" is written as "5""".
    for (const char letter : cell) quoted.append(letter == '"' ? 2 : 1, letter);
    return quoted + '"';
}

std::vector<std::string> TableData::ExportCSV() const
{
    auto grid = GetRawTableData(true);
    if (!grid) return {};
    (*grid)[0][0] = "Name";
    // One line more than there are rows, for the names of the columns. The loops below turn the
    // grid, which is ordered by column, into lines: rows a and b with hp 3 and 5 give "Name,hp",
    // "a,3" and "b,5".
    std::vector<std::string> lines(_rows.Count() + 1);
    for (std::size_t line = 0; line < lines.size(); ++line)
        for (std::size_t column = 0; column < grid->size(); ++column)
            lines[line] += (column > 0 ? "," : "") + QuoteCell((*grid)[column][line]);
    return lines;
}

std::optional<std::vector<std::vector<std::string>>> TableData::GetRawTableData(bool includeHeaders) const
{
    if (_rows.Count() == 0 || _columns.empty()) return std::nullopt;
    std::vector<std::vector<std::string>> grid;
    if (includeHeaders) {
        grid.push_back(_rows.Keys());
        // Fills the corner, so that the keys stay level with the cells of the other columns, which
        // begin with a name.
        grid[0].insert(grid[0].begin(), "");
    }
    for (const std::string& column : _columns) {
        std::vector<std::string>& cells = grid.emplace_back();
        if (includeHeaders) cells.push_back(column);
        for (const ColumnsDictionary& row : _rows.Values()) {
            // A row without this column still adds an empty text; otherwise the cells of later
            // rows would move up.
            const std::string* const cell = row.Find(column);
            cells.push_back(cell ? *cell : "");
        }
    }
    return grid;
}
