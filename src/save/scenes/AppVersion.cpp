/*
 * Notes the version of the running game in the preferences after a save. OnFirstFrame hooks
 * SetVersion to the user data's onDataSaved, and the getters read the stored entry.
 */
#include "save/scenes/AppVersion.hpp"
#include "engine/Engine.hpp"
#include "engine/data/GameFile.hpp"
#include "engine/data/Preferences.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

DESCRIBE(AppVersion) {}

namespace {
struct VersionNote {
    Ref<UserData> writer;
};
}

bool AppVersion::first_version() { return !Preferences::Has("AppVersion"); }
std::string AppVersion::app_version() { return Preferences::GetText("AppVersion", "null"); }
void AppVersion::SetVersion() { Preferences::SetText("AppVersion", GameFile::Get().version); }

/// The note outlives this scene: later saves write it, too.
void AppVersion::OnFirstFrame()
{
    UserData& data = User::GetData();
    Ref<UserData>& writer = Engine::Get().Shared<VersionNote>().writer;
    // Coming back to this scene must not add the handler twice; another UserData object gets its
    // own.
    if (writer == &data) return;
    writer = &data;
    data.onDataSaved.Add(&data, &AppVersion::SetVersion);
}
