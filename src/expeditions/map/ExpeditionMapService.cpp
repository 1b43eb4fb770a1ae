/*
 * Carries the map's start place, the opened places and the state of the announcement window from
 * scene to scene through the prefs. `Init` loads the record and, if the map scene is active and
 * the window is due, opens it. The setters change only memory; the record is written when
 * `onSaveCallback` fires. The window's model is not part of the record, so `LoadModel` builds it
 * anew from the saved expedition name and place.
 */
#include "expeditions/map/ExpeditionMapService.hpp"
#include "engine/platform/Log.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/tutorials/NewFeatureWindow.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "ui/UIElementLoader.hpp"

DESCRIBE(ExpeditionMapService::SaveData)
{
    FIELDS(isNeedShowNewFeatureWindow, resetOnShow, resetOnExit, expeditionName, startLocation, infoLocation,
           openLocations);
}
DESCRIBE(ExpeditionMapService) { FIELDS(_mapScene, _expeditions); }

void ExpeditionMapService::Init()
{
    Load();
    SaveServicePrefs::onSaveCallback.Add(this, &ExpeditionMapService::Save);
    // In other scenes the flag stays set, so that the window still comes when the map opens.
    if (!_state.isNeedShowNewFeatureWindow || !_mapScene.IsActive()) return;

    ShowNewFeatureWindow();
    // `resetOnExit` wins if both flags are set: the window then returns until `OnLand` fires.
    if (_state.resetOnExit)
        UIExpeditionPopup::OnLand.Add(this, &ExpeditionMapService::ResetOnExit);
    else if (_state.resetOnShow)
        _state.isNeedShowNewFeatureWindow = false;
}

// ---- Its record

void ExpeditionMapService::Save() { SaveServicePrefs::SetString(SaveKey, WriteRecord(_state)); }

void ExpeditionMapService::Load()
{
    const std::string text = SaveServicePrefs::GetString(SaveKey);
    if (!text.empty() && SaveDamage::Read(SaveKey, _state, text)) LoadModel();
}

/// Takes the words from the expedition with the saved name, and the pictures from the saved place.
void ExpeditionMapService::LoadModel()
{
    const auto named = std::ranges::find(_expeditions, _state.expeditionName, &ExpeditionData::ExpeditionName);
    if (named != _expeditions.end()) _model = (*named)->InfoData().GetModel();
    // The model is built even if no window is due at once, because the end of the tutorial can
    // still ask for it.
    if (!_state.isNeedShowNewFeatureWindow) return;

    const auto placed = std::ranges::find(_expeditions, _state.infoLocation, &ExpeditionData::GetLocationType);
    if (!_model || placed == _expeditions.end()) {
        _state.isNeedShowNewFeatureWindow = false;
        return Log::Error("Не найдена экспедиция для заполнения окна 'Новая экспедиция'");
    }
    const NewFeatureModel pictures = (*placed)->InfoData().GetModel();
    _model->FeatureSprite = pictures.FeatureSprite;
    _model->FeatureBackgroundSprite = pictures.FeatureBackgroundSprite;
    // Copies the smaller of the two counts. With 2 saved pictures for 4 slots, the first two are
    // replaced and the last two keep their own; the number of slots never changes.
    std::copy_n(pictures.iconSlots.begin(), std::min(pictures.iconSlots.size(), _model->iconSlots.size()),
                _model->iconSlots.begin());
}

// ---- Places

void ExpeditionMapService::SetStartLocationCurrentExpedition(const std::vector<std::string>& expeditionPaths,
                                                             const std::vector<LocationType>& locationTypes)
{
    if (expeditionPaths.size() != locationTypes.size())
        return Log::Error("ExpeditionMapService: Число путей экспедиций не равно числу типов экспедиций!");
    // Home is set first, so a scene that is not in the list ends there. The loop does not stop at
    // a match; if two paths give the same name, the later one counts.
    _state.startLocation = LocationType::Home;
    for (std::size_t i = 0; i < expeditionPaths.size(); ++i)
        if (SceneLoadUtility::FormatPathToName(expeditionPaths[i]) == SceneLoadUtility::GetSceneName())
            _state.startLocation = locationTypes[i];
}

void ExpeditionMapService::AddOpenLocation(LocationType type)
{
    // A place that is already listed keeps its position, so the list stays free of duplicates
    // added here.
    if (std::ranges::count(_state.openLocations, type) == 0) _state.openLocations.push_back(type);
}

void ExpeditionMapService::AddOpenLocations(const std::vector<LocationType>& list)
{
    for (LocationType type : list) AddOpenLocation(type);
}

// ---- The window

void ExpeditionMapService::SetNewFeatureModel(bool enable, bool resetOnShow, NewFeatureModel model, bool resetOnExit,
                                              std::string expeditionName)
{
    _state.isNeedShowNewFeatureWindow = enable;
    _state.resetOnShow = resetOnShow;
    _state.resetOnExit = resetOnExit;
    _state.expeditionName = std::move(expeditionName);
    // This model serves only the present scene. The next one rebuilds it from `expeditionName` and
    // from the place given to `SetInfoLocation`, which this method does not touch.
    _model = std::move(model);
}

void ExpeditionMapService::ShowNewFeatureWindow()
{
    const Ref loader = DiNodeExternal::Get<UIElementLoader>();
    if (!loader || !_model) return;
    // Loaded hidden, because `ShowWindow` first needs the model. When the method returns early
    // without a model, `IsProcess` reports no new window and the map does not wait for one.
    _newFeatureWindow = loader->Load<NewFeatureWindow>({}, /*show*/ false);
    _newFeatureWindow->ShowWindow(*_model);
}

bool ExpeditionMapService::IsProcess() const { return _newFeatureWindow && _newFeatureWindow->IsShow(); }

// Clears both flags in memory and takes itself off `OnLand`, as one landing is enough.
void ExpeditionMapService::ResetOnExit()
{
    _state.resetOnExit = _state.isNeedShowNewFeatureWindow = false;
    UIExpeditionPopup::OnLand.Remove(this, &ExpeditionMapService::ResetOnExit);
}
