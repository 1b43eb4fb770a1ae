/*
 * Keeps a villager's state, mirrors part of it to his blackboard and carries it across saves.
 * `OnWake` fixes the order: find the components, load the record, apply a known rescue, switch the
 * tree, then `Init`, since the later steps read what the earlier ones left. Several setters also
 * raise an event or tell the village. While he waits for help, `OnFrame` switches his tree by his
 * distance from what the camera sees. A saved position is applied after a short delay and a stay
 * in a dorm after the first frame, as both need other objects to be ready.
 */
#include "villagers/people/VillagerState.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/behaviour/BehaviourTreeOwner.hpp"
#include "engine/behaviour/Blackboard.hpp"
#include "engine/behaviour/Properties.hpp"
#include "engine/data/Record.hpp"
#include "engine/math/Random.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "kernel/space/Flat.hpp"
#include "player/character/PlayIdleAnimations.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "save/SaveableExtension.hpp"
#include "save/data/DataContainer.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "villagers/needs/NeedMeters.hpp"
#include "villagers/needs/SickData.hpp"
#include "villagers/people/VillagerCollection.hpp"
#include "villagers/village/Dorm.hpp"
#include "villagers/village/VillageEnter.hpp"
#include "villagers/village/VillageManager.hpp"

DESCRIBE(VillagerState)
{
    FIELDS(_disabled, _isCanHelp, _isCountInVillage, _isNeedToGoInsideDorm, _actionType, _routineType, _availableWork,
           _playIdleAnimations, _villagerStateContainer, _disableRotationOnThisHelpId, OnActionChanged);
    OPERATIONS(SetActivate, SetActionType, SetRoutine, SetIsCanHelp, SetIsDropBT, SetIsInVillage, SetIsInsideDorm,
               SetArrivedToVillage, EnterDorm, AddAvailableWork, RemoveAvailableWork, SetSickState, SetHealingState,
               SetIsNeedDropResourcesToSickbay);
    PROPERTIES(Action, GetRoutine, IsCanHelp, IsDropBT, IsInVillage, IsInsideDorm, ThirstEnabled, StarveEnabled,
               TomatoDesireEnabled, IsSick, IsHealing, IsAddResourceForHealing, IsNeedDropResourcesToSickbay);
}
DESCRIBE(VillagerState::SaveData)
{
    FIELDS(CurrentRoutine, CurrentAction, WorldPosition, WorldRotation, WorkPlaceTag, IsDisabled, IsInsideDorm,
           IsCurrentlySick, IsInVillage, IsNeedDropResourcesToSickbayValue);
}

void VillagerState::OnWake()
{
    _collection = DiNodeExternal::Get<VillagerCollection>();
    _village = DiNodeExternal::Get<VillageManager>();
    _blackboard = GetComponent<Blackboard>();
    _agent = GetComponent<NavigationAgent>();
    _root = GetComponent<VillagerRoot>();
    _tree = Owner().GetComponentInChildren<BehaviourTreeOwner>();
    _dataContainer = GetComponent<DataContainer>();
    // `Ensure` gives him these three needs in any case. Illness is not among them: `GetSickData`
    // just looks for it, so it can be absent.
    _thirst = &_dataContainer->Ensure<ThirstData>();
    _starve = &_dataContainer->Ensure<StarveData>();
    _buyDesire = &_dataContainer->Ensure<BuyDesireData>();

    Load();
    // Comes after `Load`, which may have set the action to `NeedHelp` again, and before `Init`,
    // which enables the agent according to the action.
    if (_isKnownAsRescued && _actionType == ActionType::NeedHelp) RestoreAtEntrance();
    // The flag keeps its value here; the call applies it to the tree and the collection, which
    // were not known before.
    SetActivate(!_disabled);
    Init();
}

void VillagerState::Init()
{
    constexpr int firstPriority = 50, priorities = 10; // so that of two who meet one gives way
    // He may turn if no idle animation of his is on the list. With the list {3, 7} and the key 7
    // he may not; with an empty list he may.
    _canRotate = !_playIdleAnimations ||
                 std::ranges::find_first_of(_disableRotationOnThisHelpId, _playIdleAnimations->GetIntKeys()) ==
                     _disableRotationOnThisHelpId.end();
    _agent->priority = Random::Range(firstPriority, firstPriority + priorities);
    PublishWork();
    // While he waits for help the agent stays off, so that it does not steer him.
    _agent->SetEnabled(_actionType != ActionType::NeedHelp);
    // These are for who waits for help. Otherwise his tree ends them, unless it is off.
    if (_disabled && _playIdleAnimations && _actionType != ActionType::NeedHelp)
        _playIdleAnimations->Owner().SetActive(false);
    // Set before the event, so that its handlers already find `IsInit` true.
    _isInit = true;
    OnInit(*this);
}

void VillagerState::SetActivate(bool state)
{
    _disabled = !state;
    if (!_tree) return; // he looks at it when he wakes
    if (!state)
        _collection->Remove(*_root);
    else if (_isCountInVillage)
        _collection->Add(*_root);
    // For one who waits for help this holds just until the next check in `OnFrame`, which decides
    // by distance. A disabled villager is skipped there, so his tree stays off.
    _tree->SetEnabled(state);
}

void VillagerState::SetActionType(ActionType type)
{
    _actionType = type;
    OnActionChanged(type);
}

// ---- Waiting for rescue

/// Lets his behaviour tree rest while he is far from the camera.
void VillagerState::OnFrame()
{
    // The reach is compared with a squared length, which saves the root: 12 units away gives 144
    // and is near, 13 gives 169 and is far.
    constexpr float pause = 0.1f, squaredReach = 150;
    if (_disabled || _actionType != ActionType::NeedHelp) return;
    // The delay starts at 0, so the first frame checks at once. With frames of 0.04 s it then runs
    // 0.1, 0.06, 0.02, -0.02, and the check returns in the fourth frame.
    if (_cullDelay > 0) return void(_cullDelay -= Time::Delta());
    _cullDelay = pause;

    const Vector3 seen = CameraExtensions::GetCameraCenterFloorPoint(*CameraHandler::GetInstance().mainCamera, 0);
    const bool isNear = (Owner().GetPosition() - seen).SquaredLength() <= squaredReach;
    // Done just as the tree goes from off to on. Turning him at each check would work against what
    // the tree does with him.
    if (isNear && !_tree->IsEnabled()) TurnToPlayer();
    _tree->SetEnabled(isNear);
}

void VillagerState::TurnToPlayer()
{
    const auto* const rubble = _blackboard->FindValue<std::vector<Ref<ExtractableResource>>>("Target Resource");
    // With anything left in his "Target Resource" list he keeps his rotation, as he does when
    // there is no player yet.
    if (!_canRotate || (rubble && !rubble->empty())) return;
    // Looked up only now: the player wakes after the villagers who are there from the start.
    if (const auto* const player = DiNodeExternal::TryGet<SceneObject>("player-root-go"))
        Owner().SetRotation(Quaternion::Look(Flat(player->GetPosition() - Owner().GetPosition()).Normalized()));
}

// ---- Home and work

void VillagerState::SetArrivedToVillage(bool sendEvents)
{
    // One who does not count in the village is not reported to it, and his flag stays as it was.
    if (!_isCountInVillage) return;
    _isInVillage = true;
    _village->ArriveToVillage(*_root, sendEvents);
}

void VillagerState::SetConnectedDorm(Dorm* dorm)
{
    _dorm = dorm;
    _blackboard->SetObject("Dorm", dorm);
}

void VillagerState::EnterDorm()
{
    // Set before the save, so that the record says he is inside and `Load` puts him back there.
    _isInsideDorm = true;
    SaveableExtension::ForceSave(*this); // saves pass over what is off
    Owner().SetActive(false);
}

void VillagerState::AddAvailableWork(SmartObjectTag tag)
{
    _availableWork.push_back(tag);
    PublishWork();
}

void VillagerState::RemoveAvailableWork(SmartObjectTag tag)
{
    // Erases the first match alone; a tag that is not in the list changes nothing.
    if (const auto found = std::ranges::find(_availableWork, tag); found != _availableWork.end())
        _availableWork.erase(found);
    PublishWork();
}

void VillagerState::PublishWork()
{
    // The blackboard is found in `OnWake`. Work added earlier stays in the list, and `Init`
    // publishes it.
    if (_blackboard) _blackboard->SetValue("Available Work", _availableWork);
}

// ---- Needs

static void SetNeedState(NeedMeter& meter, bool enabled, bool setValue, float value)
{
    meter.Enabled = enabled;
    // Without `setValue` the level is kept, so a need can be switched off and on again without a
    // refill.
    if (setValue) meter.Level = value;
}

bool VillagerState::ThirstEnabled() const { return _thirst && _thirst->Enabled; }
bool VillagerState::StarveEnabled() const { return _starve && _starve->Enabled; }
bool VillagerState::TomatoDesireEnabled() const { return _buyDesire && _buyDesire->Enabled; }

void VillagerState::SetThirstState(bool enabled, bool setValue, float value)
{
    // Needs the meter that `OnWake` provides, unlike the getters above, which answer false without
    // one. The same holds for the next two setters.
    SetNeedState(*_thirst, enabled, setValue, value);
}

void VillagerState::SetStarveState(bool enabled, bool setValue, float value)
{
    SetNeedState(*_starve, enabled, setValue, value);
}

void VillagerState::SetTomatoDesireState(bool enabled, bool setValue, float value)
{
    SetNeedState(*_buyDesire, enabled, setValue, value);
}

SickData* VillagerState::GetSickData() const
{
    return _dataContainer ? _dataContainer->TryGetValue<SickData>() : nullptr;
}

bool VillagerState::IsSick() const { return GetSickData() && GetSickData()->IsActivate(); }
bool VillagerState::IsAddResourceForHealing() const { return GetSickData() && GetSickData()->IsAddResourceForHealing; }

void VillagerState::SetSickState(bool enable)
{
    if (SickData* const sickness = GetSickData()) sickness->SetActivate(enable);
    // Passes on `IsSick()` and not `enable`: without `SickData` a call with true changes nothing,
    // and the listeners get false.
    OnSickStateChanged(IsSick());
    if (!enable) OnVillagerHealed(*this);
}

void VillagerState::SetHealingState(bool state)
{
    _isHealing = state;
    OnHealingStateChanged(state);
}

// ---- The record

static constexpr float untilTheMeshIsThere = 0.01f; // seconds

bool VillagerState::SaveData::IsSound() const
{
    // The values are 0, 1, 2 and 4, so a check of the range alone would accept a 3. Comparing with
    // the named values rejects it.
    return std::ranges::count(NamesOf(CurrentAction), int(CurrentAction), &EnumName::value) > 0;
}

std::string VillagerState::Save()
{
    // The blackboard holds this tag, not a field here; if none was set, the default is written.
    const auto* const workPlace = _blackboard->FindValue<SmartObjectTag>("Work Place Tag");
    return WriteRecord(SaveData{_routineType, _actionType, Owner().GetPosition(), Owner().GetRotation(),
                                workPlace ? *workPlace : SmartObjectTag::Default, _disabled, _isInsideDorm, IsSick(),
                                _isInVillage, _isNeedDropResourcesToSickbay});
}

void VillagerState::Load()
{
    constexpr float unitTolerance = 0.1f;
    SaveData saved;
    // Without a record the authored values stay.
    if (!SaveableExtension::LoadData(*this, saved)) return;
    // Goes through the setter so that listeners hear of the saved action. They are called before
    // the fields below are filled.
    SetActionType(saved.CurrentAction);
    _routineType = saved.CurrentRoutine;
    SetSickState(saved.IsCurrentlySick);
    _disabled = saved.IsDisabled;
    _isInsideDorm = saved.IsInsideDorm;
    _isNeedDropResourcesToSickbay = saved.IsNeedDropResourcesToSickbayValue;
    if (_isInsideDorm) StartRoutine(RestoreInsideDorm());

    // The dot product of a rotation with itself is its squared length, 1 for a valid one. An
    // all-zero rotation gives |0 - 1| = 1, fails the test and leaves him as the scene placed him.
    if (std::abs(Dot(saved.WorldRotation, saved.WorldRotation) - 1) < unitTolerance)
        Owner().SetRotation(saved.WorldRotation);
    // One who still waits for help stays where the scene has him. The position is copied into the
    // call, as `saved` is gone by then.
    if (saved.CurrentAction != ActionType::NeedHelp)
        DelayCall(untilTheMeshIsThere, [this, position = saved.WorldPosition] { RestorePosition(position); });

    if (saved.IsInVillage) SetArrivedToVillage(/*sendEvents*/ false); // no news
    _blackboard->SetValue("Work Place Tag", saved.WorkPlaceTag);
}

void VillagerState::RestorePosition(Vector3 position)
{
    constexpr float beyondAnyScene = 10000;
    const auto* const actions = Owner().GetComponentInChildren<CharacterSmartActionSystem>();
    if (actions && actions->IsLoadedObjectClaimed()) return; // he is at his spot already
    // Written as a negation so that a NaN is refused too: each comparison with it is false.
    if (!(position.Length() < beyondAnyScene)) return;
    // If the mesh has no point near, he is not moved.
    if (const std::optional<Vector3> point = Navigation::NearestPoint(position)) _agent->Warp(*point);
}

void VillagerState::RestoreAtEntrance()
{
    // The saved action was `NeedHelp`, or there was no record, so `Load` has not scheduled a move
    // that could compete with this one.
    SetActionType(ActionType::SettleInVillage);
    DelayCall(untilTheMeshIsThere, [this] {
        if (const auto& entrances = _village->VillageEnters(); !entrances.empty())
            RestorePosition(entrances.front()->Owner().GetPosition());
    });
}

Routine VillagerState::RestoreInsideDorm()
{
    co_await NextFrame{}; // in the first frame the dorms read their records
    co_await EndOfFrame{};
    // `Load` reports him only if the record has `IsInVillage`; here the saved stay in a dorm is
    // enough.
    if (_isCountInVillage) _village->ArriveToVillage(*_root, false);
    // If the dorms' records do not name him, he gets any free dorm with an entrance.
    if (!_village->IsVillagerSettled(*_root))
        if (Dorm* const dorm = _village->GetAnyFreeDormWithEnter()) dorm->SettleVillager(*_root);
    // The saved flag gives way to the facts: if no dorm could take him, he counts as outside and
    // his object stays on.
    _isInsideDorm = _village->IsVillagerSettled(*_root);
    if (_isInsideDorm) Owner().SetActive(false);
}
