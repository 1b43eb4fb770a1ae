#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

class SmartActionObject;
class UpgradePanelModule;
class UpgradeRecipe;

/// Something that nobody can use until its panel is paid, such as a broken bench.
class LockedByRecipeObject final : public Component, public ISaveable {
public:
    DESCRIBED(LockedByRecipeObject);
    /// The thing is unlocked if there is a record.
    struct SaveData {
        DESCRIBED(SaveData);
    };
    Event<> OnUnlocked; ///< also at each later start

    void Unlock();
    bool IsUnlocked() const { return _isUnlocked; }
    UpgradeRecipe* UnlockRecipe() const { return _unlockRecipe.Get(); }

    std::string Save() override;

protected:
    void OnWake() override;

private:
    void UnlockInternal();

    Ref<UpgradeRecipe> _unlockRecipe;
    Ref<UpgradePanelModule> _upgradePanel; ///< may be missing, like the spot
    Ref<SmartActionObject> _connectedSao;  ///< a later start leaves it off, unless `_onUnlockAtLoad` switches it on
    bool _isUnlocked = false;
    SceneEvent<> _onUnlock, _onUnlockAtLoad; ///< at a later start both
};
