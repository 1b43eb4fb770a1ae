#pragma once
#include "engine/object/Component.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include "save/ISaveable.hpp"

/// Brings the save keys of a template's components into the scene, before these wake: those that stand at their
/// objects (see `AuthoredSaveKey`), and those of its own list.
class TemplateSaveKeysContainer final : public Component {
public:
    DESCRIBED(TemplateSaveKeysContainer);
    static constexpr int order = -100;

    /// A dynamic key comes before each key, as in "chunk1-77", and tells the copies of the template apart.
    void Init(const std::string& dynamicKey = "");
    bool IsInited() const { return _isInited; }

protected:
    void OnWake() override;

private:
    EngineSerializedDictionary<Ref<ISaveable>, std::string> _keyComponentBinding;
    bool _manualInit = false; ///< someone calls `Init`

    bool _isInited = false;
};
