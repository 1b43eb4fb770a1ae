#pragma once

/// A configuration object that one row of a balance table belongs to: the one whose key is the object's name. R: the
/// table's row.
template <class R> class ITableRowSource {
public:
    virtual ~ITableRowSource() = default;
    /// What the row lacks keeps its value.
    virtual void Import(const R& values) = 0;
    virtual R Export() const = 0;
};
