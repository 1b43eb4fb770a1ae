#pragma once
#include "engine/object/Component.hpp"
#include "expeditions/LocationType.hpp"
#include "ui/popups/LockMessage.hpp"

class CameraCutaway;
class Collider;
class IDiNode;
class SmartActionObject;

/// The bike with which the player leaves a scene. At home he rides out of view and the world map opens; in an
/// expedition he is asked whether he wants to leave. The `SmartActionObject` at the bike calls `Enter`. Put the points
/// at which the player arrives out of its reach.
class ExpeditionEnterTrigger final : public Component {
public:
    DESCRIBED(ExpeditionEnterTrigger);
    enum class TypeInteract : int { Enter, Exit };

    /// The trigger of the scene; may be none. One that was found is found again even if it has been switched off.
    static Ref<ExpeditionEnterTrigger> Find();

    void Enter();
    void ShowExpeditionMap();
    void LoadMapScene();
    /// Lets the player walk again.
    void ResetPlayerState();
    void ResetProcess() { _isProcess = false; }
    void SetEnable(bool enable);

    // ---- The lock, which is not saved
    void SetLocked(bool locked, const std::string& msg);
    void SetLockText(const std::string& text) { _lockMessage = text; }
    void SetLocalizationKey(const std::string& key) { _localizationKey = key; }
    /// Shows the lock's message for `duration` seconds: above the bike with `selfPosition`, else above the player.
    void ShowLockMsg(float duration, bool selfPosition);

    void Debug_Enable();
    void Debug_Disable();

protected:
    void OnFirstFrame() override { Init(); }

private:
    void Init();
    void BlockWay(bool isBlocked) const;
    void OnPopupClosed();
    Routine Depart();
    void SetMining(bool canMine) const;

    TypeInteract _typeInteract = TypeInteract::Enter;
    LocationType _startLocation = LocationType::Loneranch; ///< the place that the map shows first when he leaves home
    Ref<SceneObject> _exitSpawnPoint; ///< in an expedition, he starts at this point; may be missing
    bool _showLockMesage = true;      ///< false: who tries a locked bike just gets off again
    Ref<SceneObject> _startPoint;     ///< where he is put down when he decides not to leave
    Ref<SceneObject> _movePoint;      ///< he rides to this point when he leaves home
    Ref<Collider> _collider;          ///< at home, blocks the way while the bike is disabled; may be missing
    Ref<SmartActionObject> _sm;

    Ref<SceneObject> _player;
    Ref<IDiNode> _playerParts;
    bool _isProcess = false;     ///< he is riding off, or is being asked whether he wants to leave
    bool _isEnterPlayer = false; ///< he is at the bike, and is put down at `_startPoint` if he decides not to leave
    std::shared_ptr<const CameraCutaway> _taken; ///< takes controls and camera from him while he rides off
    bool _isLocked = false;
    LockMessage _lockPopup;
    std::string _lockMessage, _localizationKey;
};
ENUM_NAMES(ExpeditionEnterTrigger::TypeInteract, Enter, Exit)
