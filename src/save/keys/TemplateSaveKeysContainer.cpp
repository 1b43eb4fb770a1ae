#include "save/keys/TemplateSaveKeysContainer.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/keys/SceneSaveKeysContainer.hpp"

DESCRIBE(TemplateSaveKeysContainer) { FIELDS(_keyComponentBinding, _manualInit); }

void TemplateSaveKeysContainer::OnWake()
{
    if (!_manualInit && !_isInited) Init();
}

void TemplateSaveKeysContainer::Init(const std::string& dynamicKey)
{
    if (!IsEnabled()) return;
    auto* const sceneKeys = DiNodeExternal::Get<SceneSaveKeysContainer>();
    if (!sceneKeys) return;
    for (const Ref<ISaveable>& component : _keyComponentBinding.Keys()) {
        const std::string& key = *_keyComponentBinding.Find(component);
        sceneKeys->AddKey(dynamicKey.empty() ? key : dynamicKey + "-" + key, *component);
    }
    _isInited = true;
}
