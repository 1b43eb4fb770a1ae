#pragma once
#include "engine/object/Component.hpp"
#include "upgrades/UPEnumType.hpp"

class Sprite;
class UpgradePanel;

/// Remembers the highest level that each kind of panel has ever reached. Scenes without such a panel ask here. Found
/// through `DiNodeExternal`.
class UpgradePanelInfos final : public Component {
public:
    DESCRIBED(UpgradePanelInfos);
    static constexpr int order = -20; ///< wakes and loads before those who ask it for levels
    static constexpr const char* SaveKey = "upgrade_panel_infos";
    struct UpgradePanelInstanceData {
        UPEnumType type = UPEnumType::None;
        Ref<Sprite> sprite;
        std::string label = "???"; ///< title of the panel that was the last to report its level
        int level = -1;            ///< the highest level; -1 = no panel of this kind has reported one
        DESCRIBED(UpgradePanelInstanceData);
    };
    struct SaveData {
        std::vector<UpgradePanelInstanceData> data;
        DESCRIBED(SaveData);
    };

    Event<> onSetData; ///< raised when a panel has reported its level
    Event<> onLoad;    ///< raised when the record has been read; not raised in a new game

    void SetData(const UpgradePanel& upgradePanel);
    UpgradePanelInstanceData GetData(UPEnumType type) const;

    void Save();
    void Load();
    /// Logs an error for each kind of panel that is neither in `_data` nor in `_excludeTypes`.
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
