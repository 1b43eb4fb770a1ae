#pragma once

/// A configuration object that takes its values from one row of a balance table: the row whose key is the object's
/// name. R: the class of the table's rows.
template <class R> class ITableRowSource {
public:
    virtual ~ITableRowSource() = default;
    /// Values that the row does not have stay as they are. May throw when it has read half of the row: the importer
    /// then gives back what `Export` has said before.
    virtual void Import(const R& values) = 0;
    virtual R Export() const = 0;
};
