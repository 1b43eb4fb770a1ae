/*
 * Lists the settings' members for the engine's description of the type, and finds the asset by its
 * fixed name.
 */
#include "backend/account/BackendSettings.hpp"
#include "engine/data/Assets.hpp"

DESCRIBE(BackendSettings)
{
    FIELDS(appKey, local_scheme, local_host, local_port, local_serverKey);
    FIELDS(prod_scheme, dev_host, prod_host, prod_port, serverKey, certificateFile);
}

BackendSettings* BackendSettings::Find() { return Assets::Find<BackendSettings>("Backend Settings"); }
