#pragma once
#include "expeditions/LocationType.hpp"
#include "kernel/services/IService.hpp"
#include "quests/tutorials/NewFeatureModel.hpp"
#include "save/scenes/SceneReference.hpp"

class ExpeditionData;
class NewFeatureWindow;

/// Tells the world map where its camera starts, which places quests have opened, and whether to announce a new
/// expedition. Found through `DiNodeExternal`. Each game scene has a service of its own; they share data only through
/// the save.
class ExpeditionMapService final : public IService, public IServiceInit {
public:
    DESCRIBED(ExpeditionMapService);
    static constexpr std::string_view SaveKey = "expedition_map_service";
    struct SaveData {
        bool isNeedShowNewFeatureWindow = false;
        bool resetOnShow = false; ///< shows the window only once
        /// Shows the window each time that the map opens, until the player has travelled. If neither this nor
        /// `resetOnShow` is set, the window comes each time for ever.
        bool resetOnExit = false;
        std::string expeditionName; ///< the expedition that the window describes
        LocationType startLocation = LocationType::Home;
        LocationType infoLocation = LocationType::Home; ///< the place whose pictures the window shows
        std::vector<LocationType> openLocations;
        DESCRIBED(SaveData);
    };

    void Init() override;

    LocationType StartLocation() const { return _state.startLocation; }
    void SetStartLocation(LocationType type) { _state.startLocation = type; }
    /// Lets the map start at the place where the player is now. `locationTypes` names the place of each scene in
    /// `expeditionPaths`; any other scene counts as home.
    void SetStartLocationCurrentExpedition(const std::vector<std::string>& expeditionPaths,
                                           const std::vector<LocationType>& locationTypes);

    /// The places that quests have opened, in the order of their opening.
    const std::vector<LocationType>& OpenLocations() const { return _state.openLocations; }
    void AddOpenLocation(LocationType type);
    void AddOpenLocations(const std::vector<LocationType>& list);

    // ---- The window "new expedition"
    void SetNewFeatureModel(bool enable, bool resetOnShow, NewFeatureModel model, bool resetOnExit,
                            std::string expeditionName);
    void SetInfoLocation(LocationType type) { _state.infoLocation = type; }
    void ShowNewFeatureWindow();
    bool IsProcess() const; ///< whether the window is open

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
