#pragma once
#include "engine/object/Component.hpp"

/// Puts a prefix in front of the save keys of all template copies below its object, so that they differ from those of
/// other groups.
class SaveKeysGroup final : public Component {
public:
    DESCRIBED(SaveKeysGroup);
    static constexpr int order = -110;

    void Init();
    /// Does the same as `Init` for one copy that is still switched off. `Init` leaves such copies out.
    void Bind(const SceneObject& copy) const;
    void AddPrefix(const std::string& prefix) { _groupKey.insert(0, prefix); }

protected:
    void OnWake() override;

private:
    std::string _groupKey;
    bool _manualInit = false; ///< true = other code calls `Init`, false = the component calls it on waking
};
