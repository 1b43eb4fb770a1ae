#pragma once
#include "config/tables/ITable.hpp"
#include "engine/object/Describe.hpp"

/// For designers: copies values between a balance table and the objects that it configures.
class EditorTableUpdater : public Object {
public:
    /// Copies values from the objects into the table. This and `ImportToSource` throw std::bad_cast for a table of
    /// another kind.
    virtual void Export(ITable& table, InsertType type) = 0;
    virtual void ImportToSource(const ITable& table) = 0;
};
