#pragma once
#include "config/tables/ITable.hpp"

/// A configuration object that takes a whole balance table. R: the class of the table's rows.
template <class R> class ITableDataSource {
public:
    virtual ~ITableDataSource() = default;
    virtual void Import(const ITableData<R>& data) = 0;
    virtual void Export(ITableData<R>& data, InsertType type) const = 0;
};
