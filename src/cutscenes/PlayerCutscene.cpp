#include "camera/CameraHandler.hpp"
#include "cutscenes/BaseCutscene.hpp"
#include "expeditions/arrival/Player_Saves.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "obstacles/barriers/StartGates.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "save/SaveServicePrefs.hpp"
#include "ui/haptics/TapticBehaviour.hpp"

/// The opening of a new game: he walks up to the closed gate, kicks it open and goes in; then the quests begin. It
/// stands after the player and before the quest line in its scene. One that is cut short does not come again.
class PlayerCutscene final : public Component {
public:
    DESCRIBED(PlayerCutscene);
    static constexpr int order = -1;

protected:
    void OnWake() override;

private:
    Routine Play();

    Ref<SceneObject> _startPoint;     ///< where the player stands at first
    Ref<SceneObject> _startLookPoint; ///< where the camera looks at first
    Ref<PlayerCameraPoint> _playerCameraPoint;
    Ref<StartGates> _startGates;
    Ref<SceneObject> _destinationPoint, _secondDestinationPoint; ///< before the gate, and behind it
    Ref<SceneObject> _questParent;                               ///< switched off until the end
    SceneEvent<> _onKick;

    std::shared_ptr<const CameraCutaway> _control, _frames; ///< none while the player has them
};
DESCRIBE(PlayerCutscene)
{
    FIELDS(_startPoint, _startLookPoint, _playerCameraPoint, _startGates, _destinationPoint, _secondDestinationPoint,
           _questParent, _onKick);
}

void PlayerCutscene::OnWake()
{
    constexpr std::string_view doneKey = "Cutscene01_done";
    // Saves from before there was an opening do not know the key.
    if (SaveServicePrefs::GetInt(doneKey) == 1 || !DiNodeExternal::Get<Player_Saves>()->IsFirstLaunch())
        return SetEnabled(false);

    SaveServicePrefs::SetInt(doneKey, 1);
    _control = CameraCutaway::Take({.player = true, .hud = true});
    _frames = CameraCutaway::Take({.frames = true, .areFramesSudden = true});
    BaseCutscene::GetPlayer().SetPosition(_startPoint->GetPosition());
    _playerCameraPoint->SetEnabled(false);
    CameraHandler::GetInstance().mainCameraFollower->SetEnabled(true);
    BaseCutscene::SetCameraTarget(*_startLookPoint, /*instant*/ true, /*disableSetTarget*/ false);
    _questParent->SetActive(false);
    _startGates->InstaCloseGate();
    StartRoutine(Play());
}

Routine PlayerCutscene::Play()
{
    co_await Seconds{1};
    co_await BaseCutscene::WalkPlayerTo(_destinationPoint->GetPosition());
    co_await Seconds{0.5f};

    BaseCutscene::PlayPlayerAnimation("kick", 0.2f);
    co_await Seconds{0.5f};
    _startGates->OpenGates();
    TapticBehaviour(TapticType::Default, HapticType::LightImpact, /*instanceSingle*/ true, /*manualTimer*/ false)
        .RunTaptic();
    _onKick();
    co_await Seconds{0.5f};

    co_await BaseCutscene::RunPlayerToPoint(_secondDestinationPoint->GetPosition());
    co_await Seconds{0.5f};
    BaseCutscene::SetCameraTargetToPlayer();
    _frames.reset();
    _questParent->SetActive(true);
    co_await Seconds{0.6f};

    SetEnabled(false);
    _playerCameraPoint->SetEnabled(true);
    _control.reset();
}
