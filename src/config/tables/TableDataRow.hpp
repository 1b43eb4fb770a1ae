#pragma once
#include "config/tables/CellText.hpp"
#include <vector>

/// One row of a `TableData`: texts by the names of their columns.
class TableDataRow {
public:
    struct ColumnKeyValue {
        std::string columnKey;
        std::string value;
    };

    TableDataRow() = default;
    explicit TableDataRow(std::string rowKey, std::vector<ColumnKeyValue> columns = {})
        : _rowKey(std::move(rowKey)), _columns(std::move(columns))
    {}

    const std::string& RowKey() const { return _rowKey; }
    const std::vector<ColumnKeyValue>& Columns() const { return _columns; }

    /// How many columns have these words in their name.
    int CountColumns(std::string_view words) const
    {
        int count = 0;
        for (const ColumnKeyValue& column : _columns) count += column.columnKey.find(words) != std::string::npos;
        return count;
    }

    /// None when there is no such column.
    const std::string* TryGetValue(std::string_view columnKey) const;
    /// The value in a column, or `value` when there is no such column. Throws std::invalid_argument when the text does
    /// not fit the type: whole numbers have no point, and enumerations are written by name or number. `limits`: the
    /// least and the greatest number allowed. Always give both for amounts, sizes and durations.
    template <class T, class... Limits>
    T TryGetValue(std::string_view columnKey, T value, const Limits&... limits) const
    {
        if (const std::string* const text = TryGetValue(columnKey)) CellText::Read(*text, value, limits...);
        return value;
    }
    /// When two columns have the same name, the first one counts.
    template <class T> void AddColumn(std::string key, const T& value)
    {
        _columns.push_back({std::move(key), CellText::Write(value)});
    }

private:
    std::string _rowKey;
    std::vector<ColumnKeyValue> _columns;
};
