/*
 * Defines the choices for the start and the end of a session, and an asset that holds one of each.
 * By default a session begins at the first call and ends with the scene.
 */
#pragma once
#include "engine/object/Asset.hpp"

enum class AutoLoggingSettings : int { logAtFirstCall, logAtApplicationLoaded };
ENUM_NAMES(AutoLoggingSettings, logAtFirstCall, logAtApplicationLoaded)
enum class AutoSessionLogout : int { logoutWhenSceneChanged, never };
ENUM_NAMES(AutoSessionLogout, logoutWhenSceneChanged, never)

/// When the player's session begins and ends.
class UserSessionSettings final : public Asset {
public:
    DESCRIBED(UserSessionSettings);
    AutoLoggingSettings autoLoggingSettings = AutoLoggingSettings::logAtFirstCall;
    AutoSessionLogout autoSessionLogout = AutoSessionLogout::logoutWhenSceneChanged;
};
