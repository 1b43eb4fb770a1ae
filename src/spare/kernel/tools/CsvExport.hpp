#pragma once
#include "engine/object/Type.hpp"
#include <chrono>
#include <filesystem>
#include <variant>

/// Collects rows of named cells and writes them as a comma-separated table:
///     table.AddRow();
///     table.Set("Name", "Plank");
class CsvExport {
public:
    using Moment = std::chrono::sys_seconds;
    using Value = std::variant<std::monostate, std::string, int, float, double, Moment>;

    explicit CsvExport(std::string columnSeparator = ",", bool includeColumnSeparatorDefinitionPreamble = true,
                       bool includeHeaderRow = true);

    void AddRow() { _rows.emplace_back(); }
    /// Sets a cell of the last row; throws when there is no row. Columns stand in the order of their first use.
    void Set(const std::string& field, const Value& value);
    /// A row for each record, with a column for each described member.
    template <class T> void AddRows(const std::vector<T>& records)
    {
        for (const T& record : records) AddRecord(TypeInfo::Of(typeid(T)), &record);
    }

    std::string Export() const;
    /// The table as spreadsheets expect it: with the byte-order mark of UTF-8.
    std::string ExportToBytes() const;
    void ExportToFile(const std::filesystem::path& file) const;

    static std::string MakeValueCsvFriendly(const Value& value, const std::string& columnSeparator);

private:
    using Line = std::vector<std::string>;
    void AddRecord(const TypeInfo& type, const void* record);
    std::vector<Line> ExportToLines() const;
    std::string Write(bool endsShortRows) const;

    std::string _columnSeparator;
    bool _includeColumnSeparatorDefinitionPreamble, _includeHeaderRow;
    std::vector<std::string> _fields;
    std::vector<Line> _rows;
};

struct ExportedTables {
    /// The folder "ExportedTables" in the working folder. Creates it if it is missing.
    static std::filesystem::path GetFolderPath();
};
