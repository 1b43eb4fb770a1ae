#pragma once
#include "engine/object/Component.hpp"
#include "upgrades/UPEnumType.hpp"

class Sprite;
class UpgradePanel;

/// The highest level that each kind of panel has ever reached, for scenes without that panel. The locator knows it.
class UpgradePanelInfos final : public Component {
public:
    DESCRIBED(UpgradePanelInfos);
    static constexpr int order = -20; ///< it has loaded before anybody asks
    static constexpr const char* SaveKey = "upgrade_panel_infos";
    struct UpgradePanelInstanceData {
        UPEnumType type = UPEnumType::None;
        Ref<Sprite> sprite;
        std::string label = "???"; ///< as it was reported last
        int level = -1;            ///< -1 = never reported
        DESCRIBED(UpgradePanelInstanceData);
    };
    struct SaveData {
        std::vector<UpgradePanelInstanceData> data;
        DESCRIBED(SaveData);
    };

    Event<> onSetData; ///< a panel has reported
    Event<> onLoad;    ///< not in a new game

    void SetData(const UpgradePanel& upgradePanel);
    UpgradePanelInstanceData GetData(UPEnumType type) const;

    void Save();
    void Load();
    /// Reports the kinds that are neither listed nor excluded.
    void OnValidation() const;

protected:
    void OnWake() override { OnValidation(); }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    std::vector<UPEnumType> _excludeTypes;
    std::vector<UpgradePanelInstanceData> _data;
    bool _isLoaded = false;
    Subscription _saving = 0;
};
