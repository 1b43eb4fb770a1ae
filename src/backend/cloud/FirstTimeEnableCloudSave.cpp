/*
 * Leaves a flag in the save's external data, and uploads nothing itself.
 */
#include "backend/cloud/FirstTimeEnableCloudSave.hpp"

MigrationAction::MigrationStatus FirstTimeEnableCloudSave::Run(Json& document, Result&)
{
    GetExternalSavesToken(document).Set("cloud_saves_need_force_track", 1);
    return MigrationStatus::APPLY;
}
