#pragma once
#include "config/tables/ITable.hpp"

/// A configuration object that takes a whole balance table. R: the class of the table's rows.
template <class R> class ITableDataSource {
public:
    virtual ~ITableDataSource() = default;
    /// May throw when it has read half of the table: the importer then gives back what `Export` has said before.
    virtual void Import(const ITableData<R>& data) = 0;
    virtual void Export(ITableData<R>& data, InsertType type) const = 0;
    /// True: when `Import` throws, what it has read before stays.
    virtual bool KeepsHalfATable() const { return false; }
};
