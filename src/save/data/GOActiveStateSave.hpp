#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

/// Remembers whether its object is switched on. Its scene gives it a save key.
class ActiveStateSave : public Component, public ISaveable {
public:
    DESCRIBED(ActiveStateSave);
    static constexpr int order = -10;
    struct SaveData {
        bool IsActive = false;
        DESCRIBED(SaveData);
    };

    /// Reads the record once, when it wakes. An object that is off in its scene does not wake: somebody must call this.
    void Load();
    /// Its object stays as it is now, but is on at the next start.
    void ResetSave();
    bool IsStateLoaded() const { return _isStateLoaded; } ///< there was a record
    /// What the record says.
    bool IsActive() const { return _isReset || Owner().IsActive(); }
    std::string Save() override;

protected:
    void OnWake() override;
    void OnEnabled() override { _isReset = false; }
    void OnPlaceChanged() override;

private:
    bool _isLoaded = false, _isStateLoaded = false;
    bool _hasKey = false;
    bool _isReset = false;
};

// Two kinds, whose writes are told apart by their categories.

class GOActiveStateSave final : public ActiveStateSave {
public:
    DESCRIBED(GOActiveStateSave);
    std::string Category() const override { return "go_active_state"; }
};

namespace Switches {
class GOActiveStateSave final : public ActiveStateSave {
public:
    DESCRIBED(GOActiveStateSave);
};
} // namespace Switches
