#pragma once
#include "engine/object/Component.hpp"
#include "save/user/ICurrencyVallet.hpp"

class IGameServiceAuth;
class KVN_Storage;
class UICloudSavePopup;

/// Joins the cloud save to the game: starts it once the backend is ready, has the player choose between two copies,
/// sends gems at once, and has the game read again what came from the server. The first one outlives its scene; later
/// ones do nothing.
class CloudSaveController final : public Component {
public:
    DESCRIBED(CloudSaveController);

    /// Opens the choice, whatever the two copies are.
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
