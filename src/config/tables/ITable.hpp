#pragma once
#include <string>
#include <string_view>
#include <vector>

enum class InsertType : int { AddOnly, UpdateOnly, AddOrUpdate };

/// A balance table that can be read from text and written as text.
class ITable {
public:
    virtual ~ITable() = default;
    virtual bool SupportCSV() const = 0;
    /// Throws, and changes nothing, when the text is no such table.
    virtual void ImportJSON(std::string_view data) = 0;
    virtual void ImportCSV(std::string_view data) = 0;
    virtual std::string ExportJSON() const = 0;
    virtual std::vector<std::string> ExportCSV() const = 0; ///< one text for each line
    virtual void ClearData() = 0;
};

/// The rows of a balance table. R: the class of a row, which has a `RowKey`.
template <class R> class ITableData {
public:
    virtual ~ITableData() = default;
    virtual void InsertRow(const R& row, InsertType insertType) = 0;
    virtual std::vector<R> GetRows() const = 0;
    virtual R GetRow(std::string_view key) const = 0; ///< an empty row when there is none
    virtual bool HasRow(std::string_view key) const = 0;
};
