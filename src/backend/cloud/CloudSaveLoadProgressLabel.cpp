/*
 * Shows on the loading screen what share of the server's copy has been read. Enabling the
 * component either starts the display at once or subscribes it to the storage's start event. From
 * then on a routine polls the storage until the restoring state ends.
 */
#include "backend/cloud/KVN_Storage.hpp"
#include "config/localization/LocalizationString.hpp"
#include "engine/canvas/Text.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include <cmath>

/// On the loading screen: how much of the cloud's copy has come.
class CloudSaveLoadProgressLabel final : public Component {
public:
    DESCRIBED(CloudSaveLoadProgressLabel);

protected:
    void OnWake() override { _storage = DiNodeExternal::TryGet<KVN_Storage>(); }
    void OnEnabled() override
    {
        // A restore that began earlier has already raised its event, so the state is checked
        // before subscribing.
        if (!_storage) return;
        if (_storage->IsReadingCloudStorage())
            EnableProgressLabel();
        else
            _storage->OnStartReadStorageData.Add(this, &CloudSaveLoadProgressLabel::EnableProgressLabel);
    }
    void OnDisabled() override
    {
        if (_storage) _storage->OnStartReadStorageData.Remove(this, &CloudSaveLoadProgressLabel::EnableProgressLabel);
    }

private:
    void EnableProgressLabel()
    {
        _text->Owner().SetActive(true);
        StartRoutine(UpdateText());
    }
    Routine UpdateText()
    {
        while (_storage->IsReadingCloudStorage()) {
            // Rounds to the nearest whole percent: 0.347 gives 35.
            const int percent = int(std::nearbyint(_storage->SyncStorageProgress() * 100));
            _text->SetText(_label.GetText() + ' ' + std::to_string(percent) + '%');
            co_await Seconds{0.1f};
        }
    }

    Ref<Text> _text; ///< switched off until a restore begins
    LocalizationString _label;

    Ref<KVN_Storage> _storage;
};
DESCRIBE(CloudSaveLoadProgressLabel) { FIELDS(_text, _label); }
