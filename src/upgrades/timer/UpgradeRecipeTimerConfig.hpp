#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"

/// How much time one skip takes off a timer.
class UpgradeRecipeTimerConfig final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(UpgradeRecipeTimerConfig);
    // What one skip takes off, in seconds; -1 = all the time that is left
    float CalculateTimer() const { return ToSeconds(_hour, _min, _sec); } ///< when he skips by watching a video
    float CalculateTimerVIP() const; ///< as a VIP; as much as for a video, unless that is set
    /// True: the workshop works on one craft at a time. False: on all at once.
    bool UseOrderCraft() const { return _useOrderCraft; }

    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    float ToSeconds(float hours, float minutes, float seconds) const;
    template <class Self, class Visit> static void VisitColumns(Self& self, const Visit& visit);

    bool _useOrderCraft = false;
    bool _overrideSkipValue = false; ///< true: a skip takes off the times below; false: all the time
    float _hour = 0, _min = 0, _sec = 0;
    float _vipHour = 0, _vipMin = 0, _vipSec = 0;
};
