/*
 * Hands the keys of one template copy over to the `SceneSaveKeysContainer`, which from then on
 * saves these components like the others of the scene.
 */
#include "save/keys/TemplateSaveKeysContainer.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/keys/AuthoredSaveKey.hpp"
#include "save/keys/SceneSaveKeysContainer.hpp"

DESCRIBE(TemplateSaveKeysContainer) { FIELDS(_keyComponentBinding, _manualInit); }

void TemplateSaveKeysContainer::OnWake()
{
    if (!_manualInit && !_isInited) Init();
}

void TemplateSaveKeysContainer::Init(const std::string& dynamicKey)
{
    if (!IsEnabled()) return;
    const Ref sceneKeys = DiNodeExternal::Get<SceneSaveKeysContainer>();
    // `_isInited` stays false here, so a later call can still register the keys.
    if (!sceneKeys) return;
    std::vector<AuthoredSaveKey> keys = AuthoredSaveKey::FindAll(Owner());
    for (const Ref<ISaveable>& component : _keyComponentBinding.Keys())
        keys.push_back({component.Get(), *_keyComponentBinding.Find(component)});
    for (const auto& [saveable, authoredKey] : keys) {
        const std::string key = dynamicKey.empty() ? authoredKey : dynamicKey + "-" + authoredKey;
        // Has to come before `AddKey`, or it would find the component's own binding and warn each
        // time.
        if (sceneKeys->TryGetComponent(key)) SceneSaveKeysContainer::WarnOfSharedKey(key, *saveable);
        sceneKeys->AddKey(key, *saveable);
    }
    _isInited = true;
}
