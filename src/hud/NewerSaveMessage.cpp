#include "hud/coming_soon/ComingSoonWindow.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/document/SaveVersion.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

/// Tells the player why things are missing after he has gone back to an older version of the game, and that his save
/// was put aside.
class NewerSaveMessage final : public Component {
public:
    DESCRIBED(NewerSaveMessage);

protected:
    void OnFirstFrame() override
    {
        if (SaveVersion::IsNewer(SaveServicePrefs::GetString(SaveVersion::UntoldKey))) StartRoutine(Tell());
    }

private:
    Routine Tell()
    {
        while (!SaveService::IsSceneRead() || !PopupQueueElement::IsScreenFree()) co_await NextFrame{};
        ComingSoonWindow::LoadAndShow(_message->Data());
        SaveServicePrefs::SetString(SaveVersion::UntoldKey, "", "cloud_ignore!");
        User::GetData().SaveDataAsync(); // or he would be told again after a kill
    }

    Ref<ComingSoonConfig> _message;
};
DESCRIBE(NewerSaveMessage) { FIELDS(_message); }
