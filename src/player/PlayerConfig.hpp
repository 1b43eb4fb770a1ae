#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"

/// How far the player's tool reaches before any effect changes that. A row of a balance table may say otherwise.
class PlayerConfig final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(PlayerConfig);
    float extractionBaseRadius = 0;         ///< metres
    float extractionBaseTriggerAngle = 0;   ///< degrees; whole width of the cone in which he picks his target
    float extractionBaseHitSplashAngle = 0; ///< degrees; of the cone in which a swing hits others, too

    /// A value that is missing or unreadable in the row stays as it is.
    void Import(const TableDataRow& values) override;
    TableDataRow Export() const override;
};
