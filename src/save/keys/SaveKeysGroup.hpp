#pragma once
#include "engine/object/Component.hpp"

/// Gives all templates below it one dynamic key.
class SaveKeysGroup final : public Component {
public:
    DESCRIBED(SaveKeysGroup);
    static constexpr int order = -110;

    void Init();
    /// Gives the key to a copy that is put below it while the copy is switched off: `Init` leaves such a copy out.
    void Bind(const SceneObject& copy) const;
    void AddPrefix(const std::string& prefix) { _groupKey.insert(0, prefix); }

protected:
    void OnWake() override;

private:
    std::string _groupKey;
    bool _manualInit = false; ///< someone calls `Init`
};
