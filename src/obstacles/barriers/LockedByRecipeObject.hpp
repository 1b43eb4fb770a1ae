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
    /// Has no members: the thing is unlocked if the save contains this record.
    struct SaveData {
        DESCRIBED(SaveData);
    };
    Event<> OnUnlocked; ///< also raised at each later start of the game

    void Unlock();
    bool IsUnlocked() const { return _isUnlocked; }
    Ref<UpgradeRecipe> UnlockRecipe() const { return _unlockRecipe; }

    std::string Save() override;

protected:
    void OnWake() override;

private:
    void UnlockInternal();

    Ref<UpgradeRecipe> _unlockRecipe;
    Ref<UpgradePanelModule> _upgradePanel; ///< may be missing, like `_connectedSao`
    /// The spot at which the player uses the thing. The payment switches it on. It is off again at each later start of
    /// the game, so `_onUnlockAtLoad` has to switch it on.
    Ref<SmartActionObject> _connectedSao;
    bool _isUnlocked = false; ///< set by a scene, nobody has to pay
    /// The payment raises only `_onUnlock`. Each start of the game that finds the thing unlocked raises both.
    SceneEvent<> _onUnlock, _onUnlockAtLoad;
};
