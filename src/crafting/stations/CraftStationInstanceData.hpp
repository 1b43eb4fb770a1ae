#pragma once
#include "crafting/radio/RadioSlotModel.hpp"
#include "crafting/shared/IShopObject.hpp"
#include "crafting/stations/CraftStationBehaviourSave.hpp"
#include "upgrades/UPEnumType.hpp"

class UICraftStationPopup;

/// One station: its crafts, its record, and its row in the list of all places to craft at.
class CraftStationInstanceData final : public Object, public IShopObject {
public:
    DESCRIBED(CraftStationInstanceData);

    void Init(); ///< called once, by `CraftStationBehaviour`
    void Dispose();

    CraftStationEnumType Type() const { return _type; }
    const ICraftConfig& Config() const;
    CraftStationBehaviourProcess& Process() { return _process; }
    CraftStationBehaviourSave& Save() { return _save; }

    std::string KeyName() const override { return GetName(_type); }
    /// True once the station's house stands or the player has crafted there. Also true if he has found one of its
    /// recipes and has come far enough in the quests.
    bool IsUnlock() override;
    ShopObjectCollection Collection() const override;
    RadioSlotModel& GetRadioSlotModel() override;

private:
    void OpenFromRadio();
    void CloseFromRadio();
    void UpdateEnablePointAnimation();

    // Authored
    CraftStationEnumType _type{};
    UPEnumType _panelType{}; ///< the kind of panel that its house has
    RadioSlotModel _radioSlotModel;
    Ref<ICraftConfig> _config;
    /// The number of the main quest from which a found recipe opens the station; -1 = never.
    int _openFromGlobalEventLevelID = -1;
    bool _isNeedRadioInitTutor = false; ///< lets a hand point at the station's row when the player first sees it
    CraftStationBehaviourProcess _process;

    CraftStationBehaviourSave _save;
    Ref<UICraftStationPopup> _popup; ///< the window that was last opened from its row
};
