/*
 * Switches its child objects on once the player's distance meets a limit, and saves that this has
 * happened. Waking either restores the active state from the save or switches the children off and
 * finds the player; after that, enabling and each frame run the same check. Once active, the check
 * returns at once, so the player's later moves change nothing.
 */
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "save/SaveableExtension.hpp"

/// Keeps its children off until the player has once been near enough, or far enough.
class ActivateByDistanceToPlayer final : public Component, public ISaveable {
public:
    DESCRIBED(ActivateByDistanceToPlayer);
    enum class TypeActivate : int { Near, Far };
    struct SaveData {
        bool isActivate = false;
        DESCRIBED(SaveData);
    };

    std::string Save() override { return WriteRecord(SaveData{_isActivate}); }

protected:
    void OnWake() override
    {
        SaveData saved;
        SaveableExtension::LoadData(*this, saved);
        // Returns before the player is looked up; the check needs no player once the children are
        // on.
        if (_isNeedSave && saved.isActivate) return SetActivated(true);
        _playerRoot = DiNodeExternal::TryGet<PlayerRoot>();
        if (_playerRoot) return SetActivated(false);
        Log::Error("PlayerRoot не найден", this);
        // Without a player there is no distance to measure, so the frame checks are switched off.
        SetEnabled(false);
    }
    void OnEnabled() override { Check(); }
    void OnFrame() override { Check(); }

private:
    void Check()
    {
        if (_isActivate || !_playerRoot) return;
        const float distance = Distance(_playerRoot->Owner().GetPosition(), Owner().GetPosition());
        // Both limits include the distance itself: at a limit of 5, exactly 5 metres meets either
        // type, and 4 metres only Near.
        if (_typeActivate == TypeActivate::Near ? distance <= _distance : distance >= _distance) SetActivated(true);
    }

    void SetActivated(bool isActivated)
    {
        _isActivate = isActivated;
        // Only the children are switched. Its own object stays as it is, so that the frame checks
        // can go on.
        for (const auto& child : Owner().GetChildren()) child->SetActive(isActivated);
    }

    bool _isNeedSave = true; ///< otherwise they are off again at each start
    float _distance = 5;     ///< metres
    TypeActivate _typeActivate = TypeActivate::Near;

    bool _isActivate = false;
    Ref<PlayerRoot> _playerRoot;
};
ENUM_NAMES(ActivateByDistanceToPlayer::TypeActivate, Near, Far)
DESCRIBE(ActivateByDistanceToPlayer::SaveData) { FIELDS(isActivate); }
DESCRIBE(ActivateByDistanceToPlayer) { FIELDS(_isNeedSave, _distance, _typeActivate); }
