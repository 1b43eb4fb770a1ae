/*
 * Two conditions on who has arrived in the village: one asks for a number of villagers, the other
 * for a trade. OnInit looks up the services once, and IsMet then reads the current arrivals at
 * each call. ToCell and ReadCell carry a condition to a table cell and back. The number travels in
 * the value and the trade in the type, and each reader ignores the part it does not use.
 */
#include "config/tables/CellText.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "upgrades/conditions/IUP_Condition.hpp"
#include "villagers/people/ConditionVillager.hpp"
#include "villagers/people/VillagerCollection.hpp"
#include "villagers/village/VillageManager.hpp"

/// Met when so many villagers have arrived. A scene without a village has none.
class CheckVillagersCount final : public IUP_Condition {
public:
    DESCRIBED(CheckVillagersCount);
    std::string nameCondition() const override { return "Villagers"; }
    float floatValue() const override { return float(_count); }
    Ref<Sprite> icon() const override { return _village ? _village->Icon() : nullptr; }

protected:
    // TryGet may leave this null, so icon and IsMet test it before use.
    void OnInit() override { _village = DiNodeExternal::TryGet<VillageManager>(); }
    // Without a village the count is 0, so a required count of 0 is still met and 1 is not.
    // Reaching the number is enough: 3 arrivals meet a count of 3.
    bool IsMet() override { return (_village ? _village->ArrivedVillagersCount() : 0) >= _count; }
    ConditionJson ToCell() const override { return {"CheckVillagersCount", "", _count}; }
    void ReadCell(const std::string&, const std::string& value) override
    {
        CellText::Read(value, _count, 0, CellText::Most::count);
    }

private:
    int _count = 0;
    Ref<VillageManager> _village;
};

DESCRIBE(CheckVillagersCount) { FIELDS(_count); }

/// Met when a villager of some trade has arrived.
class CheckVillagerType final : public IUP_Condition {
public:
    DESCRIBED(CheckVillagerType);
    bool IsErrorValidation() const override
    {
        // None is also the start value, so this catches a condition whose trade was never chosen.
        return ReportIf(_villagerType == CustomSMHService::SMHType::None,
                        "Ошибка валидации CheckVillagerType: villager type = none");
    }
    std::string nameCondition() const override { return TextOfKey(_villagerType); }
    std::string localizationKey() const override { return villagerLocalizationKey; }
    std::string stringValue() const override { return nameCondition(); }
    Ref<Sprite> icon() const override { return _pictures ? _pictures->GetInfo(_villagerType).icon : nullptr; }
    CustomSMHService::SMHType customSMH() const override { return _villagerType; }

protected:
    void OnInit() override
    {
        _village = DiNodeExternal::TryGet<VillageManager>();
        _pictures = DiNodeExternal::TryGet<CustomSMHService>();
    }

    bool IsMet() override
    {
        // Without a village there is no list to search, so this is never met, unlike a required
        // count of 0 above.
        if (!_village) return false;
        for (const Ref<VillagerRoot>& villager : _village->ArrivedVillagers()) {
            // A villager who is gone, or who has no trade component, gives null here and is passed
            // over without ending the search.
            const auto* const trade =
                villager ? villager->Owner().GetComponentInChildren<ConditionVillager>() : nullptr;
            if (trade && trade->VillagerType() == _villagerType) return true;
        }
        return false;
    }

    // The same key text serves as the shown name and as the stored type, so changing the keys also
    // affects cells already written. The 0 is a filler, since a trade has no count.
    ConditionJson ToCell() const override { return {"CheckVillagerType", TextOfKey(_villagerType), 0}; }
    void ReadCell(const std::string& type, const std::string&) override { CellText::Read(type, _villagerType); }

private:
    CustomSMHService::SMHType _villagerType = CustomSMHService::SMHType::None;
    std::string villagerLocalizationKey;
    Ref<VillageManager> _village;
    Ref<CustomSMHService> _pictures;
};

DESCRIBE(CheckVillagerType) { FIELDS(_villagerType, villagerLocalizationKey); }
