/*
 * Parses the remote text first and falls back to the local one when that throws; an error in the
 * local text reaches the caller.
 */
#include "kernel/assets/RemoteExtension.hpp"

Json RemoteExtension::LoadNode(const std::string& localConfigs, const std::string& remoteConfigs, bool forceUseLocal)
{
    if (!forceUseLocal) try {
            return Json::Parse(remoteConfigs);
        } catch (const JsonError& error) {
            Log::Warning(std::string("Json file can't be loaded => loaded debug: ") + error.what());
        }
    return Json::Parse(localConfigs);
}
