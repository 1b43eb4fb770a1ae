#pragma once
#include "config/tables/ITable.hpp"
#include "engine/data/Record.hpp"
#include "engine/object/Describe.hpp"
#include <stdexcept>
#include <unordered_map>

/// A balance table whose rows are records of their own class, R. Rows keep the order in which they came.
template <class R> class TableCustomData : public ITable, public ITableData<R> {
public:
    DESCRIBED(TableCustomData);

    void InsertRow(const R& row, InsertType insertType) override
    {
        const auto found = _rowsKeys.find(row.RowKey());
        if (found != _rowsKeys.end()) {
            if (insertType != InsertType::AddOnly) _list[found->second] = row;
        } else if (insertType != InsertType::UpdateOnly) {
            _rowsKeys[row.RowKey()] = _list.size();
            _list.push_back(row);
        }
    }
    void ClearData() override
    {
        _list.clear();
        _rowsKeys.clear();
    }
    std::vector<R> GetRows() const override { return _list; }
    R GetRow(std::string_view key) const override
    {
        const auto found = _rowsKeys.find(std::string(key));
        return found == _rowsKeys.end() ? R() : _list[found->second];
    }
    bool HasRow(std::string_view key) const override { return _rowsKeys.contains(std::string(key)); }

    /// Replaces all rows. The text must be { "_list": [ ... ] }, with one record for each row.
    void ImportJSON(std::string_view data) override
    {
        TableCustomData table;
        if (!ReadRecord(RecordType(), &table, data)) throw std::runtime_error("No table of this kind");
        _list = std::move(table._list);
        OnAfterRead();
    }
    std::string ExportJSON() const override { return WriteRecord(RecordType(), this); }

    bool SupportCSV() const override { return false; }
    void ImportCSV(std::string_view) override {}
    std::vector<std::string> ExportCSV() const override { return {}; }

protected:
    void OnAfterRead()
    {
        _rowsKeys.clear();
        for (std::size_t i = 0; i < _list.size(); ++i) _rowsKeys[_list[i].RowKey()] = i;
    }

    std::vector<R> _list;

private:
    friend class TypeBuilder<TableCustomData>;
    static const TypeInfo& RecordType() { return ValueOf<TableCustomData>::Get().record(); }

    std::unordered_map<std::string, std::size_t> _rowsKeys; ///< positions in `_list`, by the keys of the rows
};
template <class R> void TableCustomData<R>::Describe(TypeBuilder<TableCustomData>& type) { FIELDS(_list); }
