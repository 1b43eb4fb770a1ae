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
        std::string QuestName; ///< its row in the table
        int GemsCount = 0;
        DESCRIBED(QuestData);
    };

    std::vector<QuestData> QuestsData; ///< in the order of the line

    void Import(const ITableData<TableDataRow>& data) override;
    void Export(ITableData<TableDataRow>& data, InsertType type) const override;
};

/// Gives these gems. They are in the wallet as soon as the step is passed; its counter follows when they have flown.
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
    Ref<ValidatorsSequence> _sequence; ///< none = the one beside it
};
