#pragma once
#include "engine/object/Asset.hpp"

/// The global switches for developers: the asset "Global Game Settings". Each counts only while `isDebug` is set.
class Settings final : public Asset {
public:
    DESCRIBED(Settings);
    bool isDebug = false;
    bool useConsole = false;       ///< shows the developer console
    bool disableIAPPopups = false; ///< keeps purchase offers from opening by themselves
    bool isDevServer = false;      ///< lets the backend client talk to its development host
    bool LoadRemoteInEditor = false;

    static const Settings* GetSettings(); ///< none when the game has no such asset
    static bool IsDebug() { return IsOn(&Settings::isDebug); }
    static bool UseConsole() { return IsOn(&Settings::useConsole); }
    static bool DisableIAPPopups() { return IsOn(&Settings::disableIAPPopups); }
    static bool IsDevServer() { return IsOn(&Settings::isDevServer); }

private:
    static bool IsOn(bool Settings::* option);
};
