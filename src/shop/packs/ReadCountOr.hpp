#pragma once
#include "config/tables/TableDataRow.hpp"
#include <stdexcept>

/// The whole number in a cell; the fallback when there is no such cell, or something else stands in it.
inline int ReadCountOr(const TableDataRow& row, std::string_view column, int fallback)
{
    try {
        return row.TryGetValue(column, fallback);
    } catch (const std::invalid_argument&) {
        return fallback;
    }
}
