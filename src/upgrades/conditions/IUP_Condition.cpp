/*
 * Runs the steps that all conditions share: validation before initialisation, and conversion to
 * and from table cells. `Init` stores the verdict that `condition` reads later, so the data is not
 * checked again, or logged again, at each test.
 */
#include "upgrades/conditions/IUP_Condition.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(IUP_Condition::ConditionJson) { FIELDS(conditionType, type, value); }

void IUP_Condition::Init()
{
    _isErrorValidation = IsErrorValidation();
    // `OnInit` can therefore rely on data that has passed validation.
    if (!_isErrorValidation) OnInit();
}

bool IUP_Condition::ReportIf(bool isWrong, const char* message)
{
    if (isWrong) Log::Error(message);
    return isWrong;
}

std::string IUP_Condition::GetJson() const
{
    // Called only for its log; the cell is written even if the data is wrong.
    IsErrorValidation();
    return WriteRecord(ToCell());
}

std::shared_ptr<IUP_Condition> IUP_Condition::FromCell(const std::string& kind, const std::string& type,
                                                       const std::string& value)
{
    // The table comes from outside: it may name these classes and no others.
    static constexpr std::pair<std::string_view, std::string_view> classes[] = {
        {"CheckUpgradePanelLevel", "CheckUpgradePanelLevel"},
        {"CheckVillagersCount", "CheckVillagersCount"},
        {"CheckVillagerType", "CheckVillagerType"},
        {"CheckPlayerHasEquipment", "CheckPlayerHasEquipment"},
        {"CheckPlayerHasCommonItem", "CheckPlayerHasCommonItem"},
        {"CUSTOM", "CustomCondition"}};
    // The first name is the one that `ToCell` writes, the second the class to create; they differ
    // for `CUSTOM`.
    for (const auto& [cellName, className] : classes) {
        if (kind != cellName) continue;
        // The cast is unchecked, so each class in the table must derive from `IUP_Condition`.
        const std::shared_ptr<IUP_Condition> made(static_cast<IUP_Condition*>(TypeInfo::Find(className)->create()),
                                                  EndOwned);
        // If this throws, the shared pointer already owns the object and releases it.
        made->ReadCell(type, value);
        return made;
    }
    return nullptr;
}
