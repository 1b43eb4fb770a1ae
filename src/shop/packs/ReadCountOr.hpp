#pragma once
#include "config/tables/TableDataRow.hpp"
#include <stdexcept>

/// The amount in a cell; `fallback` when the cell is missing or holds no amount.
inline int ReadCountOr(const TableDataRow& row, std::string_view column, int fallback)
{
    try {
        return row.TryGetValue(column, fallback, 0, CellText::Most::count);
    } catch (const std::invalid_argument&) {
        return fallback;
    }
}
