/*
 * Names both settings' fields, so that the engine knows them.
 */
#include "save/user/UserSessionSettings.hpp"

DESCRIBE(UserSessionSettings) { FIELDS(autoLoggingSettings, autoSessionLogout); }
