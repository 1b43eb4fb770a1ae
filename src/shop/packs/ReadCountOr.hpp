#pragma once
#include "config/tables/TableDataRow.hpp"
#include <stdexcept>

/// The amount in a cell; the fallback when there is no such cell, or something else stands in it.
inline int ReadCountOr(const TableDataRow& row, std::string_view column, int fallback)
{
    try {
        return row.TryGetValue(column, fallback, 0, CellText::Most::count);
    } catch (const std::invalid_argument&) {
        return fallback;
    }
}
