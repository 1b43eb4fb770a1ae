/*
 * Finds a cell by walking the columns; the result points into the row itself.
 */
#include "config/tables/TableDataRow.hpp"

const std::string* TableDataRow::TryGetValue(std::string_view columnKey) const
{
    for (const ColumnKeyValue& column : _columns)
        if (column.columnKey == columnKey) return &column.value;
    return nullptr;
}
