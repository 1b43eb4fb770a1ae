#pragma once
#include "engine/object/Component.hpp"
#include "save/user/ICurrencyVallet.hpp"

class IGameServiceAuth;
class KVN_Storage;
class UICloudSavePopup;

/// Connects the cloud save with the game: starts it when the backend is ready, asks the player whether to go on with
/// the local save or with the server's copy, uploads changes of gems at once, and refreshes the game after data came
/// from the server. The first controller outlives its scene; later ones do nothing.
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
