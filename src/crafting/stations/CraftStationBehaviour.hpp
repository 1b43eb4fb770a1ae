#pragma once
#include "crafting/stations/CraftStationInstanceData.hpp"
#include "kernel/services/IService.hpp"
#include <optional>

/// Runs the crafts of all stations but the workshop. After a start, the crafts catch up on the time for which the game
/// was closed. Found through `DiNodeExternal`.
class CraftStationBehaviour final : public IService, public IServiceInit, public IServiceDisable {
public:
    DESCRIBED(CraftStationBehaviour);

    Event<> onInit;
    /// Raised each time the window of a station has gone out of view.
    static inline Event<CraftStationEnumType> onCloseCraftStation;

    bool IsInit() const { return _isInit; }
    /// None, with an error in the log, when the scene has no such station.
    CraftStationInstanceData* GetData(CraftStationEnumType type) const;
    /// Like `GetData`, but finds the service of the current scene by itself.
    static CraftStationInstanceData* Find(CraftStationEnumType type);
    void SetData(CraftStationEnumType type, CraftStationBehaviourSave::SaveData saveData);

    /// Opens a station's window in place of one that is already open. Returns none in a scene without such windows.
    /// `enableRadioImage`: the player has opened the window from the list of all stations.
    static UICraftStationPopup* ShowPopup(CraftStationInstanceData& data, bool enableRadioImage,
                                          std::optional<float> overrideShowTime = {},
                                          std::optional<float> overrideShowScaleFromValue = {});

    void Init() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    CraftStationInstanceData* TryGetData(CraftStationEnumType type) const;
    void UpdateProcess();
    void CatchUp(float seconds);
    void Save();

    std::vector<std::shared_ptr<CraftStationInstanceData>> _data;

    bool _isInit = false;
};
