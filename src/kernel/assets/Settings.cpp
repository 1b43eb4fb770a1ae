/*
 * Reads the switches from one asset, found by its path.
 */
#include "kernel/assets/Settings.hpp"
#include "engine/data/Assets.hpp"

DESCRIBE(Settings) { FIELDS(isDebug, useConsole, disableIAPPopups, isDevServer, LoadRemoteInEditor); }

const Settings* Settings::GetSettings() { return Assets::Find<Settings>("Core Configurations/Global Game Settings"); }

bool Settings::IsOn(bool Settings::* option)
{
    const Settings* settings = GetSettings();
    // A missing asset counts as off, and so does useConsole = true while isDebug is false.
    return settings && settings->isDebug && settings->*option;
}
