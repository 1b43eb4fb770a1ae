#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"

/// How far the player's tool reaches without any bonus. A row of a balance table can replace these numbers.
class PlayerConfig final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(PlayerConfig);
    float extractionBaseRadius = 0;         ///< metres
    float extractionBaseTriggerAngle = 0;   ///< degrees; whole width of the cone in which he picks his target
    float extractionBaseHitSplashAngle = 0; ///< degrees; whole width of the cone in which a swing also hits other nodes

    /// Numbers that the row lacks, or that can't be read, stay as they are.
    void Import(const TableDataRow& values) override;
    TableDataRow Export() const override;
};
