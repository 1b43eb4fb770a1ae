/*
 * Carries out the trips that the popup starts. `Land`, `InstantLeave` and `LeaveHome` first ask
 * `BeginTravel`, and do nothing more if the trip is refused. Otherwise they raise their event,
 * save the user's data and let `_trip` ride off. The save comes after the payment or the
 * completion of the level, so that it can include them.
 */
#include "engine/canvas/Group.hpp"
#include "expeditions/map/DragTransform.hpp"
#include "expeditions/map/ExpeditionMap3d.hpp"
#include "expeditions/map/ExpeditionTutorialService.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/progress/ExpeditionEnergy.hpp"
#include "expeditions/travel/SceneService.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "shop/window/OfferMood.hpp"
#include "sounds/UISounds.hpp"

bool UIExpeditionPopup::BeginTravel(const std::string& scene)
{
    if (!_trip.Begin(scene)) return false;
    FindParts();
    canvas->SetInteractive(false);
    // Must come before `Land` spends the energy, or the payment could swap the travel button for
    // the one that offers energy while he is setting out.
    _energy->OnChangeEnergy.Remove(this, &UIExpeditionPopup::UpdateButtons);
    UISounds::Instance().PlayClaimSound();
    return true;
}

void UIExpeditionPopup::Land(bool spendEnergy, float delay)
{
    if (!BeginTravel(_sceneName)) return;
    if (auto* map = DiNodeExternal::TryGet<ExpeditionMap3d>()) map->Rig().SetDisableMove(false);
    DiNodeExternal::Get<ExpeditionTutorialService>()->NoteTrip();
    OnLand();
    if (spendEnergy) _energy->SpendEnergy(PriceOfTrip());
    User::GetData().SaveData();
    OfferMood::LiftCounters(false);
    // Unscaled, so that the ride also starts while the game's time is stopped.
    Tween::Call(*this, delay, [this] { _trip.RideOff(); }).Unscaled();
}

void UIExpeditionPopup::Leave()
{
    OnLeaveButtonClick();
    if (!_disableLeave) InstantLeave();
}

void UIExpeditionPopup::InstantLeave()
{
    const std::string home = DiNodeExternal::Get<SceneService>()->HomeScene();
    if (!BeginTravel(home)) return;
    // `LeaveHome` leaves out this step, the note to the tutorial and the "exit expedition" mark.
    _trip.CompleteLevel();
    DiNodeExternal::Get<ExpeditionTutorialService>()->NoteTrip();
    OnLeave();
    SaveServicePrefs::SetInt("exit expedition", 1);
    User::GetData().SaveData();
    _trip.RideOff();
}

void UIExpeditionPopup::LeaveHome()
{
    const std::string main = DiNodeExternal::Get<SceneService>()->MainScene();
    if (!BeginTravel(main)) return;
    OnLeave();
    User::GetData().SaveData();
    _trip.RideOff();
}
