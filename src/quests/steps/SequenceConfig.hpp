#pragma once
#include "config/tables/ITableDataSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"

/// The order of a quest line's steps, and which of them are skipped. A balance table may change both.
class SequenceConfig final : public Asset, public ITableDataSource<TableDataRow> {
public:
    DESCRIBED(SequenceConfig);
    struct SequenceElement {
        std::string Name; ///< name of the step's object
        int OrderID = 0;  ///< the step with the lowest number comes first
        bool Disable = false;
        DESCRIBED(SequenceElement);
    };

    bool Enabled = false;
    const std::vector<SequenceElement>& Sequence() const { return _sequence; }

    void Import(const ITableData<TableDataRow>& data) override;
    void Export(ITableData<TableDataRow>& data, InsertType type) const override;
    bool KeepsHalfATable() const override { return true; }

private:
    std::vector<SequenceElement> _sequence;
};
