#pragma once
#include "config/tables/ITable.hpp"
#include "config/tables/TableDataRow.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include <optional>

/// A balance table of texts. Rows and columns keep the order in which they came. An import changes only the rows and
/// columns that it mentions.
class TableData final : public ITable, public ITableData<TableDataRow> {
public:
    DESCRIBED(TableData);
    using Row = TableDataRow;
    using Cells = std::vector<Row::ColumnKeyValue>;

    // Rows. `AddRow` does nothing if the row exists already, `UpdateRow` does nothing if it does not exist.
    void InsertRow(const Row& row, InsertType insertType) override;
    void AddRow(const std::string& rowKey, const Cells& columns);
    void UpdateRow(const std::string& rowKey, const Cells& columns);
    void AddOrUpdateRow(const std::string& rowKey, const Cells& columns);
    void UpdateCell(const std::string& rowKey, const std::string& columnKey, const std::string& value);
    void ClearData() override;

    bool HasRow(std::string_view key) const override;
    Row GetRow(std::string_view key) const override;
    std::vector<Row> GetRows() const override;
    const std::vector<std::string>& GetRowsKeys() const { return _rows.Keys(); }

    /// The names of the columns, in the order of their first appearance. Columns that `UpdateRow` or `UpdateCell` has
    /// added are missing until `AutoUpdateColumns` is called.
    const std::vector<std::string>& GetColumnsKeys() const { return _columns; }
    void AddColumn(const std::string& column); ///< the next `AutoUpdateColumns` removes the column if no row has it
    void AutoUpdateColumns();

    /// { "row key": { "column": "text" } }; numbers and booleans need no quotes.
    void ImportJSON(std::string_view data) override;
    std::string ExportJSON() const override;

    // In CSV, the first column holds the keys of the rows, and the first line the names of the other columns.
    bool SupportCSV() const override { return true; }
    /// Ignores empty cells. Throws std::out_of_range at a cell whose column has no name.
    void ImportCSV(std::string_view data) override;
    std::vector<std::string> ExportCSV() const override;
    /// The texts by column, then by row; none when there are no rows or no columns.
    std::optional<std::vector<std::vector<std::string>>> GetRawTableData(bool includeHeaders) const;

private:
    using ColumnsDictionary = EngineSerializedDictionary<std::string, std::string>;
    void SetCells(ColumnsDictionary& row, const Cells& columns);
    static Cells GetCells(const ColumnsDictionary& row);

    std::vector<std::string> _columns;
    EngineSerializedDictionary<std::string, ColumnsDictionary> _rows;
};
