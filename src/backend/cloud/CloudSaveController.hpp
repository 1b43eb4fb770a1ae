#pragma once
#include "engine/object/Component.hpp"
#include "save/user/ICurrencyVallet.hpp"

class IGameServiceAuth;
class KVN_Storage;
class UICloudSavePopup;

/// Starts the cloud save when the backend is ready. Asks the player to choose between the local save and the server's
/// copy, if he has to. Uploads each change of his gems at once. The first controller outlives its scene; later ones do
/// nothing.
class CloudSaveController final : public Component {
public:
    DESCRIBED(CloudSaveController);

    /// Asks the player to choose a copy, even if there is no need to.
    void ForceShowPopup();
    static void ForceShowPopupStatic();

protected:
    void OnWake() override;

private:
    void InitController();
    void RequestStart();
    Routine StartCloudSaves();

    void OnMoneysChanged(int amount, MoneyType type, ChangeType change, const std::string& place);
    Routine SendGems();
    void OnSyncStorageData();
    void OnSyncPersistantData();
    void OnSavePresetLoaded();
    Routine UploadPreset();

    Ref<UICloudSavePopup> _popup;

    Ref<KVN_Storage> _storage;
    Ref<IGameServiceAuth> _auth;
    RoutineId _starting = 0;
};
