/*
 * Runs a list of panels whose effects are scene events. `Init` ties each module's events to its
 * panel; a bought level comes back through `OnUpgrade`, which raises the event and, outside a
 * replay, runs the recipe's actions. On the first frame, `Load` gives panels their saved levels as
 * bare data and puts off each replay until its panel is bound. `_openReplays` counts the replays
 * still to come, and `Save` returns an empty text until the count reaches 0, so that a
 * half-restored state is not written.
 */
#include "upgrades/UpgradePanelModule.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "save/SaveableExtension.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"
#include "upgrades/slots/UP_ResourcesPanel.hpp"

DESCRIBE(UpgradePanelModule::UP_ModuleInfoLevel)
{
    FIELDS(upgradeTitleText, popupTitleText, popupLevelText, popupTitleKey, popupLevelKey, icon);
}
DESCRIBE(UpgradePanelModule::UP_ModuleInfo) { FIELDS(_addLevel, _settings, _InfoLevels); }
DESCRIBE(UpgradePanelModule::UP_Module)
{
    FIELDS(_type, _panel, _resourceSlot, _recipe, _uP_ModuleInfo, disableEvents, onShowEvent, onHideEvent, onInitEvent,
           onUpgradeEvent, onMaxEvent);
}
DESCRIBE(UpgradePanelModule::SaveData) { FIELDS(levels); }
DESCRIBE(UpgradePanelModule) { FIELDS(_modules, _disableLoad, _debug); }

// ---- One module

UpgradePanelModule::UP_ModuleInfoLevel UpgradePanelModule::UP_ModuleInfo::GetLevel(int level) const
{
    // `AtLevel` needs a filled list, so an empty one gives the default texts.
    return _InfoLevels.empty() ? UP_ModuleInfoLevel() : AtLevel(_InfoLevels, level);
}

void UpgradePanelModule::UP_Module::Init()
{
    if (!disableEvents) {
        onMax.Add(this, [this] { onMaxEvent(); });
        onUpgrade.Add(this, [this] { onUpgradeEvent(); });
        onInit.Add(this, [this] { onInitEvent(); });
        _panel->onShow.Add(this, [this] { onShowEvent(); });
        _panel->onHide.Add(this, [this] { onHideEvent(); });
    }
    // These two are tied even when `disableEvents` is set, so code that listens to `onMax` or
    // `onInit` still hears them.
    _panel->onMaxUpgrade.Add(this, [this] { onMax(); });
    _panel->onInit.Add(this, [this] { onInit(); });
    if (_resourceSlot) _panel->RequiredResource()->SetSlot(_resourceSlot.Get());
    _panel->SetType(_type);
    // Has to be read before `SetSettings` replaces the panel's settings, or the panel's own
    // `popupSlot` would be lost.
    if (!_uP_ModuleInfo._settings.popupSlot) _uP_ModuleInfo._settings.popupSlot = _panel->Settings().popupSlot;
    _panel->SetSettings(_uP_ModuleInfo._settings);
}

void UpgradePanelModule::UP_Module::SetRecipe(UpgradeRecipe* recipe) { _recipe = recipe; }

int UpgradePanelModule::UP_Module::CountLevels() const { return int(_recipe->Slots().size()); }

std::vector<LevelInfo> UpgradePanelModule::UP_Module::GetLevelsInfo() const
{
    std::vector<Ref<Sprite>> icons;
    for (const UP_ModuleInfoLevel& level : _uP_ModuleInfo._InfoLevels) icons.push_back(level.icon);
    std::vector<LevelInfo> levels = _recipe->GetLevelsInfo("", icons, _uP_ModuleInfo._addLevel);
    // `GetLevel` repeats its last entry: with 2 entries and 4 recipe levels, indices 1 to 3 share
    // the second title.
    for (int i = 0; i < int(levels.size()); ++i) levels[i].labelName = _uP_ModuleInfo.GetLevel(i).upgradeTitleText;
    return levels;
}

PopupInfo UpgradePanelModule::UP_Module::GetPopupInfo() const
{
    // Asked before the level rises, so `CurrentLevel` is the index of the level being bought: at
    // level 2 this takes the third entry.
    const UP_ModuleInfoLevel info = _uP_ModuleInfo.GetLevel(_panel->CurrentLevel());
    return _recipe->GetPopupInfo(_panel->CurrentLevel(), Localized(info.popupTitleKey, info.popupTitleText),
                                 Localized(info.popupLevelKey, info.popupLevelText), info.icon);
}

void UpgradePanelModule::UP_Module::OnUpgrade()
{
    onUpgrade();
    // By now the level has risen, hence the - 1. A replay repeats the events, but not the recipe's
    // actions.
    if (!LevelReplay::IsUnderWay()) _recipe->OnRecipeActions(_panel->Owner(), _panel->CurrentLevel() - 1);
}

void UpgradePanelModule::UP_Module::Upgrade() { _panel->SetLevel(_panel->CurrentLevel() + 1, true, true); }

// ---- All of them

void UpgradePanelModule::Init()
{
    // Sets the flag and tests its old value in one step, so a second call does not add the
    // listeners again.
    if (std::exchange(_isInit, true)) return;
    for (const auto& module : _modules) module->Init();
}

std::vector<IUpgradePanelHolder*> UpgradePanelModule::GetHolders() const
{
    std::vector<IUpgradePanelHolder*> holders;
    for (const auto& module : _modules) holders.push_back(module.get());
    return holders;
}

UpgradePanelModule::UP_Module* UpgradePanelModule::FindModule(UPEnumType type) const
{
    const auto fits = [&](const auto& module) { return module->Type() == type; };
    // With several modules of one kind, the error is logged and the first in the list is used.
    if (std::ranges::count_if(_modules, fits) > 1) Log::Error("Несколько модулей с типом " + TextOfKey(type), this);
    if (const auto first = std::ranges::find_if(_modules, fits); first != _modules.end()) return first->get();
    Log::Error("Не найден модуль " + TextOfKey(type), this);
    return nullptr;
}

void UpgradePanelModule::AddOnInitAction(UPEnumType type, const Object* owner, std::function<void()> action)
{
    // With no such module, the action is dropped once `FindModule` has logged the error.
    if (const UP_Module* const module = FindModule(type)) module->Panel()->WhenInit(owner, std::move(action));
}

void UpgradePanelModule::AddOnUpgradeAction(UPEnumType type, const Object* owner, std::function<void()> action)
{
    if (const UP_Module* const module = FindModule(type))
        module->Panel()->onUpgradeEndAction.Add(owner, std::move(action));
}

void UpgradePanelModule::AddOnMaxAction(UPEnumType type, const Object* owner, std::function<void()> action)
{
    if (const UP_Module* const module = FindModule(type)) module->Panel()->onMaxUpgrade.Add(owner, std::move(action));
}

// ---- The record

std::string UpgradePanelModule::Save()
{
    if (!_isLoaded) return {};
    SaveData record;
    for (const auto& module : _modules) record.levels.push_back(module->Panel()->CurrentLevel());
    const std::string text = WriteRecord(record);
    if (_debug) Log::Info("save " + text, this);
    return text;
}

void UpgradePanelModule::OnFirstFrame()
{
    if (!_disableLoad) return Load();
    SaveData unused; // a component can replace its record only after it has asked for it
    SaveableExtension::LoadData(*this, unused);
    // The record was not applied, so later saves write the levels that the panels have in this
    // run.
    _isLoaded = true;
}

void UpgradePanelModule::Load()
{
    SaveData saved;
    if (SaveableExtension::LoadData(*this, saved) && _debug) Log::Info("load", this);
    ++_openReplays; // one for this loop, so that `_isLoaded` is not set before its end
    // A record shorter than the list leaves the remaining modules as they are; surplus entries are
    // ignored.
    for (std::size_t i = 0; i < std::min(saved.levels.size(), _modules.size()); ++i) {
        // A saved 7 becomes 5 if the recipe now has 5 levels.
        const int level = std::min(saved.levels[i], _modules[i]->CountLevels());
        if (level <= 0) continue;
        UpgradePanel& panel = *_modules[i]->Panel();
        panel.SetOnlyDataLevel(level);
        // Counted before `WhenInit`, because a bound panel replays at once and takes its count off
        // again. With one bound and one unbound panel the count runs 1, 2, 1, 2, then 1 after the
        // loop, and 0 once the second panel is bound.
        ++_openReplays;
        panel.WhenInit(this, [this, &panel, level] { Replay(panel, level); });
    }
    CountReplay();
}

void UpgradePanelModule::Replay(UpgradePanel& panel, int savedLevel)
{
    const LevelReplay replay;
    // Steps through each level instead of jumping to the last: a saved 3 sets 1, 2 and 3, so what
    // each level shows is built up in order.
    for (int level = 1; level <= savedLevel; ++level) panel.SetLevel(level, true, true);
    CountReplay();
}

void UpgradePanelModule::CountReplay()
{
    if (--_openReplays > 0) return;
    if (_debug) Log::Info("load finish", this);
    _isLoaded = true;
}
