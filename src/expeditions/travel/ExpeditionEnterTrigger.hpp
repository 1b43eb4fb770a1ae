#pragma once
#include "engine/object/Component.hpp"
#include "expeditions/LocationType.hpp"
#include "ui/popups/LockMessage.hpp"

class CameraCutaway;
class Collider;
class IDiNode;
class SmartActionObject;

/// The bike as a way out. At home the player rides out of the picture and the world map opens; in an expedition he is
/// asked whether he leaves. The spot at the bike calls `Enter`. Wherever it puts him down must be out of that spot's
/// reach.
class ExpeditionEnterTrigger final : public Component {
public:
    DESCRIBED(ExpeditionEnterTrigger);
    enum class TypeInteract : int { Enter, Exit };

    /// The trigger of the scene, switched on or off; may be none.
    static ExpeditionEnterTrigger* Find();

    void Enter();
    void ShowExpeditionMap();
    void LoadMapScene();
    /// Gives him back to the stick.
    void ResetPlayerState();
    void ResetProcess() { _isProcess = false; }
    void SetEnable(bool enable);

    // ---- The lock. Nothing saves it.
    void SetLocked(bool locked, const std::string& msg);
    void SetLockText(const std::string& text) { _lockMessage = text; }
    void SetLocalizationKey(const std::string& key) { _localizationKey = key; }
    /// Shows the lock's message for so many seconds, above the bike or above the player.
    void ShowLockMsg(float duration, bool selfPosition);

    void Debug_Enable();
    void Debug_Disable();

protected:
    void OnFirstFrame() override { Init(); }

private:
    void Init();
    void OnPopupClosed();
    Routine Depart();
    void SetMining(bool canMine) const;

    TypeInteract _typeInteract = TypeInteract::Enter;
    LocationType _startLocation = LocationType::Loneranch; ///< where the map's camera starts
    Ref<SceneObject> _exitSpawnPoint;                      ///< in an expedition: where he arrives; may be missing
    bool _showLockMesage = true;
    Ref<SceneObject> _startPoint; ///< where he stands when he stays after all
    Ref<SceneObject> _movePoint;  ///< at home: where he rides
    Ref<Collider> _collider;      ///< at home: bars the way while the spot is off; may be missing
    Ref<SmartActionObject> _sm;

    Ref<SceneObject> _player;
    Ref<IDiNode> _playerParts;
    bool _isProcess = false;                     ///< he rides off, or is being asked
    bool _isEnterPlayer = false;                 ///< he has to be put back
    std::shared_ptr<const CameraCutaway> _taken; ///< while he rides off
    bool _isLocked = false;
    LockMessage _lockPopup;
    std::string _lockMessage, _localizationKey;
};
ENUM_NAMES(ExpeditionEnterTrigger::TypeInteract, Enter, Exit)
