#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

namespace Switches {
/// Remembers whether its object is switched on. Its scene gives it a save key.
class GOActiveStateSave final : public Component, public ISaveable {
public:
    DESCRIBED(GOActiveStateSave);
    static constexpr int order = -10;
    struct SaveData {
        bool IsActive = false;
        DESCRIBED(SaveData);
    };

    /// Once, when it wakes. An object that is off in its scene does not wake: for that one, somebody has to call this.
    void Load();
    bool IsStateLoaded() const { return _isStateLoaded; } ///< there was a record
    bool IsActive() const { return Owner().IsActive(); }
    std::string Save() override;

protected:
    void OnWake() override;
    void OnPlaceChanged() override;

private:
    bool _isLoaded = false, _isStateLoaded = false;
    bool _hasKey = false;
};
} // namespace Switches
