#include "cutscenes/bike/BikeCutscene.hpp"
#include "cutscenes/bike/BikeCutsceneAnimations.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "expeditions/map/ExpeditionMapService.hpp"
#include "expeditions/travel/ExpeditionService.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "sounds/UISounds.hpp"
#include "ui/UIManager.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include "villagers/village/BikeQueue.hpp"

/// He starts the bike and rides off. At its end the scene changes, so it gives nothing back. When no scene can be
/// loaded, he comes back.
class PlayerBikeExitCutscene final : public BikeCutscene {
public:
    DESCRIBED(PlayerBikeExitCutscene);
    void OnPlay() override;
    void SetEnable(bool enable) override { enable ? RideOff() : Leave(); }
    void LoadMapScene();

private:
    void RideOff();
    void Leave();
    void ComeBack();

    bool _exitInExpedition = true; ///< leaves an expedition; false: rides to the map, or home with a villager on board
    bool _stopOnDelay = false;
    float _delayStop = 2;      ///< seconds
    Ref<BikeQueue> _bikeQueue; ///< may be missing
    Ref<BaseCutscene> _return; ///< the ride on which he comes back
    Ref<SceneObject> _bike;
    Vector3 _bikePosition{-1.028f, 0.324f, -1.298f}, _bikeAngles{94.90399f, 168.5f, 90}; ///< local, at the start

    bool _hasLeft = false;
};
DESCRIBE(PlayerBikeExitCutscene)
{
    FIELDS(_exitInExpedition, _stopOnDelay, _delayStop, _bikeQueue, _return, _bike, _bikePosition, _bikeAngles);
    OPERATIONS(LoadMapScene);
}

void PlayerBikeExitCutscene::OnPlay()
{
    if (_isPlaying) return;
    Begin("Cutscene bike exit");
    UISounds::Instance().PlayBikeExitCutsceneSound();
}

void PlayerBikeExitCutscene::RideOff()
{
    constexpr float startingTime = 2.5f; // seconds until the engine catches
    if (_isPlaying) return;
    _bike->SetLocalPosition(_bikePosition);
    _bike->SetLocalRotation(Quaternion::Euler(_bikeAngles));
    Animate("exit", "bike_cutscene_exit", 0.25f);
    SetRiding(true);
    DelayCall(startingTime, [this] { _bikeAnimations->SetWheelAnimation(true); });
    if (_stopOnDelay) DelayCall(_delayStop, [this] { Leave(); });
}

/// Changes the scene. The player stays on the seat until it is gone.
void PlayerBikeExitCutscene::Leave()
{
    if (std::exchange(_hasLeft, true)) return;
    DiNodeExternal::Get<AsyncLoadScene>()->onCancel.Add(this, &PlayerBikeExitCutscene::ComeBack);
    _fxTrail->Stop();
    SetVisiblePlayerViews(true);
    UIExpeditionPopup& popup = *UIManager::GetModule<UIExpeditionPopup>();
    if (_exitInExpedition)
        popup.InstantLeave();
    else if (_bikeQueue && _bikeQueue->IsVillagerEndPath())
        popup.LeaveHome();
    else
        LoadMapScene();
}

void PlayerBikeExitCutscene::ComeBack()
{
    DiNodeExternal::Get<AsyncLoadScene>()->onCancel.Remove(this, &PlayerBikeExitCutscene::ComeBack);
    _hasLeft = false;
    SetRiding(false);
    _return->OnPlay();
}

void PlayerBikeExitCutscene::LoadMapScene()
{
    const auto& expeditions = *DiNodeExternal::Get<ExpeditionService>();
    DiNodeExternal::Get<ExpeditionMapService>()->SetStartLocationCurrentExpedition(expeditions.GetExpeditionPaths(),
                                                                                   expeditions.GetExpeditionTypes());
    DiNodeExternal::Get<AsyncLoadScene>()->LoadScene(AsyncLoadScene::MapScene);
}
