#pragma once
#include "expeditions/LocationType.hpp"
#include "kernel/services/IService.hpp"
#include "quests/tutorials/NewFeatureModel.hpp"
#include "save/scenes/SceneReference.hpp"

class ExpeditionData;
class NewFeatureWindow;

/// What the world map has to know when it opens: where its camera starts, which places quests have opened, and whether
/// a new expedition is to be announced. Each game scene has its own in the locator; they meet only through the save.
class ExpeditionMapService final : public IService, public IServiceInit {
public:
    DESCRIBED(ExpeditionMapService);
    static constexpr std::string_view SaveKey = "expedition_map_service";
    struct SaveData {
        bool isNeedShowNewFeatureWindow = false;
        bool resetOnShow = false;   ///< the window comes once
        bool resetOnExit = false;   ///< it comes until he travels; with neither, at every opening of the map
        std::string expeditionName; ///< that it describes
        LocationType startLocation = LocationType::Home;
        LocationType infoLocation = LocationType::Home; ///< whose pictures it shows
        std::vector<LocationType> openLocations;
        DESCRIBED(SaveData);
    };

    void Init() override;

    LocationType StartLocation() const { return _state.startLocation; }
    void SetStartLocation(LocationType type) { _state.startLocation = type; }
    /// Starts at the place whose scene is the active one; at home when none is.
    void SetStartLocationCurrentExpedition(const std::vector<std::string>& expeditionPaths,
                                           const std::vector<LocationType>& locationTypes);

    /// The places that quests have opened, in the order in which that happened.
    const std::vector<LocationType>& OpenLocations() const { return _state.openLocations; }
    void AddOpenLocation(LocationType type);
    void AddOpenLocations(const std::vector<LocationType>& list);

    // ---- The window "new expedition"
    void SetNewFeatureModel(bool enable, bool resetOnShow, NewFeatureModel model, bool resetOnExit,
                            std::string expeditionName);
    void SetInfoLocation(LocationType type) { _state.infoLocation = type; }
    void ShowNewFeatureWindow();
    bool IsProcess() const; ///< it is shown

private:
    void Load();
    void LoadModel();
    void Save();
    void ResetOnExit();

    SceneReference _mapScene;
    std::vector<Ref<ExpeditionData>> _expeditions;

    SaveData _state;
    std::optional<NewFeatureModel> _model;
    Ref<NewFeatureWindow> _newFeatureWindow;
};
