#pragma once
#include "engine/object/Component.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include "save/ISaveable.hpp"

/// Registers the save keys of a template's components before they wake: those set at the objects (see
/// `AuthoredSaveKey`), and those in its own list.
class TemplateSaveKeysContainer final : public Component {
public:
    DESCRIBED(TemplateSaveKeysContainer);
    static constexpr int order = -100;

    /// `dynamicKey` is put in front of each key, as in "chunk1-77", so that copies of the template have different keys.
    void Init(const std::string& dynamicKey = "");
    bool IsInited() const { return _isInited; }

protected:
    void OnWake() override;

private:
    EngineSerializedDictionary<Ref<ISaveable>, std::string> _keyComponentBinding;
    bool _manualInit = false; ///< true = other code calls `Init`, false = the component calls it on waking

    bool _isInited = false;
};
