#pragma once
#include "config/tables/ITableDataSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "engine/object/Component.hpp"

class ValidatorsSequence;

/// The gems that each step of the quest line gives.
class QuestsGemsConfig final : public Asset, public ITableDataSource<TableDataRow> {
public:
    DESCRIBED(QuestsGemsConfig);
    struct QuestData {
        std::string QuestName; ///< names the step's row in the table
        int GemsCount = 0;
        DESCRIBED(QuestData);
    };

    std::vector<QuestData> QuestsData; ///< one entry for each step, in the order of the quest line

    void Import(const ITableData<TableDataRow>& data) override;
    void Export(ITableData<TableDataRow>& data, InsertType type) const override;
};

/// Gives the player the gems of each step that he passes. He has them at once; the counter shows them when the flying
/// gems arrive.
class QuestsGemsGiver final : public Component {
public:
    DESCRIBED(QuestsGemsGiver);

protected:
    void OnWake() override;

private:
    void OnQuestComplete();
    void GiveGems(int count);
    Routine ShowGems(int count);

    Ref<QuestsGemsConfig> _config;
    Ref<ValidatorsSequence> _sequence; ///< none = the one on the same object
};
