/*
 * Drives the stations of a scene by passing ticks, time spent away and save requests on to each of
 * them. `Init` has to come first: it loads the stations and attaches the handlers. `OnDisable`
 * then saves and detaches from the save and time events, and `OnDestroy` disposes of the stations.
 * The static `ShowPopup` needs no station service, only the record of the station to show.
 */
#include "crafting/stations/CraftStationBehaviour.hpp"
#include "crafting/stations/window/UICraftStationPopup.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/time/TickService.hpp"
#include "save/user/TimestepService.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "ui/UIElementLoader.hpp"
#include <algorithm>

DESCRIBE(CraftStationBehaviour) { FIELDS(_data); }

// ---- Life

void CraftStationBehaviour::Init()
{
    // All stations are loaded before a handler is attached, so that no save can write out a
    // station whose record has not been read yet.
    for (const auto& station : _data) {
        station->Init();
        station->Save().Load();
    }
    // Without this service the crafts still run by the tick, but do not catch up on time spent
    // away.
    if (const Ref timestep = DiNodeExternal::Get<TimestepService>()) {
        timestep->onLoad.Add(this, &CraftStationBehaviour::CatchUp);
        timestep->onUnPause.Add(this, &CraftStationBehaviour::CatchUp);
    }
    User::GetData().onDataSaved.Add(this, &CraftStationBehaviour::Save);
    TickService::Instance().onUpdate.Add(this, &CraftStationBehaviour::UpdateProcess);
    _isInit = true;
    onInit();
}

void CraftStationBehaviour::UpdateProcess()
{
    for (const auto& station : _data) station->Process().UpdateProcess();
}

void CraftStationBehaviour::CatchUp(float seconds)
{
    for (const auto& station : _data) station->Process().RemoveLostTimeAllSlots(seconds);
}

void CraftStationBehaviour::Save()
{
    for (const auto& station : _data) station->Save().Save();
}

void CraftStationBehaviour::OnDisable()
{
    // Before `Init` there is nothing to detach, and saving would replace the stored progress with
    // stations that were never loaded.
    if (!_isInit) return;
    Save(); // the next scene counts its time away from this moment
    User::GetData().onDataSaved.Remove(this, &CraftStationBehaviour::Save);
    if (auto* const timestep = DiNodeExternal::TryGet<TimestepService>()) {
        timestep->onLoad.Remove(this, &CraftStationBehaviour::CatchUp);
        timestep->onUnPause.Remove(this, &CraftStationBehaviour::CatchUp);
    }
}

void CraftStationBehaviour::OnDestroy()
{
    for (const auto& station : _data) station->Dispose();
}

// ---- Its stations

CraftStationInstanceData* CraftStationBehaviour::TryGetData(CraftStationEnumType type) const
{
    const auto found = std::ranges::find(_data, type, &CraftStationInstanceData::Type);
    return found != _data.end() ? found->get() : nullptr;
}

CraftStationInstanceData* CraftStationBehaviour::GetData(CraftStationEnumType type) const
{
    CraftStationInstanceData* const station = TryGetData(type);
    if (!station) Log::Error("Get data = null, " + GetName(type));
    return station;
}

CraftStationInstanceData* CraftStationBehaviour::Find(CraftStationEnumType type)
{
    const Ref service = DiNodeExternal::Get<CraftStationBehaviour>();
    return service ? service->GetData(type) : nullptr;
}

// Data for a type that the scene lacks is dropped, with an error in the log.
void CraftStationBehaviour::SetData(CraftStationEnumType type, CraftStationBehaviourSave::SaveData saveData)
{
    if (CraftStationInstanceData* const station = TryGetData(type))
        station->Save().Apply(std::move(saveData));
    else
        Log::Error("Set data = null, " + GetName(type));
}

UICraftStationPopup* CraftStationBehaviour::ShowPopup(CraftStationInstanceData& data, bool enableRadioImage,
                                                      std::optional<float> overrideShowTime,
                                                      std::optional<float> overrideShowScaleFromValue)
{
    const Ref loader = DiNodeExternal::Get<UIElementLoader>();
    if (!loader) return nullptr;
    // The trader's window and the common one are loaded as the same class, so this one call makes
    // room for either.
    loader->Unload<UICraftStationPopup>({}, /*hide*/ false);

    const CraftStationEnumType type = data.Type();
    const char* const name = type == CraftStationEnumType::TraderShop ? "UI Trader Popup" : "UI Craft Station Popup";
    // Loaded without being shown, because the changes to the show animation must be in place
    // before `Show` starts it.
    auto* const window = loader->Load<UICraftStationPopup>(name, /*show*/ false);
    if (!window) return nullptr;

    window->Owner().SetSiblingIndex(1); // over the list of all stations, and under everything else
    window->OverrideShowAnimation(overrideShowTime, overrideShowScaleFromValue);
    window->Show(data, enableRadioImage);
    // Captures a copy of the type rather than `data`, so the handler does not depend on how long
    // the station's record lives.
    window->onScreenClose.Add(window, [type] { onCloseCraftStation(type); });
    return window;
}
