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

    /// Switches the object on or off, as it was saved. This happens by itself when the object wakes, so only an object
    /// that is switched off in its scene needs the call.
    void Load();
    /// Saves the object as switched on, even while it is off.
    void ResetSave();
    bool IsStateLoaded() const { return _isStateLoaded; } ///< whether `Load` has found a record
    /// What the next save will record.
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

// These two classes differ only in the category of their records.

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
