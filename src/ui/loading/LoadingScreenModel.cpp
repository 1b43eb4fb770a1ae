/*
 * Connects the scene loader's events to the loading screen and remembers which picture to show. On
 * waking, the model restores the saved choice and then subscribes to the `AsyncLoadScene`: its
 * start shows the picture, its updates move the bar and its cancel hides the screen. Without a
 * loader in the scene, the choice is still kept and saved.
 */
#include "ui/loading/LoadingScreenModel.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveableExtension.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include "ui/loading/LoadingScreenView.hpp"

DESCRIBE(LoadingScreenViewConfig) { FIELDS(ViewTemplate); }
DESCRIBE(LoadingScreenViewCollection) { FIELDS(_collection); }
DESCRIBE(LoadingScreenModel::SaveData) { FIELDS(needSaveConfig, saveConfigName); }
DESCRIBE(LoadingScreenModel) { FIELDS(_viewDefault, _viewCollection, _loadingScreenView, _viewSave); }

LoadingScreenViewConfig* LoadingScreenViewCollection::GetElement(const std::string& nameKey) const
{
    for (const auto& view : _collection)
        if (view->name == nameKey) return view.Get();
    Log::Error("Не найден LoadingScreenViewConfig: " + nameKey, this);
    return nullptr;
}

void LoadingScreenModel::OnWake()
{
    // The key must be set before `Load`, which looks up the record of this component.
    SaveableExtension::SetKey(*this, "loading_screen_model");
    Load(); // now, for a step may choose a picture before the first frame of this component

    const Ref loader = DiNodeExternal::Get<AsyncLoadScene>();
    if (!loader) return;
    loader->onStart.Add(this, &LoadingScreenModel::ShowView);
    loader->onUpdate.Add(this, [this](float bar) { _loadingScreenView->SetSliderValue(bar); });
    loader->onCancel.Add(this, [this] { _loadingScreenView->Hide(); });
}

void LoadingScreenModel::SetConfig(LoadingScreenViewConfig* config, bool needSaveConfig)
{
    // A null config leaves the earlier choice and its save flag as they were.
    if (!config) return Log::Error("Попытка установить null конфиг", this);
    _viewSave = config;
    _needSaveConfig = needSaveConfig;
}

void LoadingScreenModel::ShowView()
{
    SceneObject& parent = _loadingScreenView->ViewParent();
    while (parent.GetChildren().size() > 1) parent.GetChildren().back()->DestroyNow();
    (_viewSave ? _viewSave : _viewDefault)->ViewTemplate->Copy(&parent);
    _loadingScreenView->Show();
    _loadingScreenView->SetSliderValue(0);
}

void LoadingScreenModel::Load()
{
    SaveData saved;
    if (!SaveableExtension::LoadData(*this, saved) || saved.saveConfigName.empty()) return;
    _needSaveConfig = saved.needSaveConfig;
    if (LoadingScreenViewConfig* const view = _viewCollection->GetElement(saved.saveConfigName)) _viewSave = view;
}

std::string LoadingScreenModel::Save()
{
    SaveData record{_needSaveConfig, {}};
    if (_needSaveConfig && _viewSave) record.saveConfigName = _viewSave->name;
    return WriteRecord(record);
}
