/*
 * Passes the service's life cycle and the requests for one need on to its modules. `Init` removes
 * empty entries first, so that the later loops can call modules without a check. A request finds
 * its module by `StateType`; if none fits, `GetModuleInterface` logs the error and returns null,
 * and the request does nothing.
 */
#include "villagers/needs/VillagersStateService.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/utilities/KeyText.hpp"

DESCRIBE(VillagersStateService) { FIELDS(_modules); }

void VillagersStateService::Init()
{
    std::erase(_modules, nullptr);
    for (const auto& module : _modules) module->OnInit();
}

void VillagersStateService::Start()
{
    for (const auto& module : _modules) module->OnStart();
}

void VillagersStateService::Update()
{
    for (const auto& module : _modules) module->OnUpdate();
}

void VillagersStateService::OnDisable()
{
    for (const auto& module : _modules) module->OnDisable();
}

void VillagersStateService::InstantActivate(StateType stateType) const
{
    if (auto* const module = GetModuleInterface<IModule>(stateType)) module->InstantActivate();
}

void VillagersStateService::SetEnable(StateType stateType, bool enable) const
{
    if (auto* const module = GetModuleInterface<IModule>(stateType)) module->SetEnable(enable);
}

void VillagersStateService::InstantUpdateUI(StateType stateType) const
{
    if (auto* const module = GetModuleInterface<IModule>(stateType)) module->InstantUpdateUI();
}

// Also reached when a module for the need exists but does not implement the interface asked for.
void VillagersStateService::ReportMissing(StateType stateType)
{
    Log::Error("VillagersStateService: Не найден модуль - " + TextOfKey(stateType));
}
