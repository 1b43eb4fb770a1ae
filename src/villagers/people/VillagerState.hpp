#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "spots/SmartObjectTag.hpp"
#include "villagers/needs/IVillagerState.hpp"

class BehaviourTreeOwner;
class Blackboard;
class DataContainer;
class Dorm;
class NavigationAgent;
class NeedMeter;
class PlayIdleAnimations;
class SickData;
class VillageManager;
class VillagerCollection;
class VillagerRoot;

/// The state of a villager: rescued or not, his home, his work and his needs. His behaviour tree sets all of this; the
/// rest of the game mostly reads it. Until the component wakes, he has no needs and counts as healthy.
class VillagerState final : public Component, public ISaveable, public IVillagerStateRoot {
public:
    DESCRIBED(VillagerState);
    static constexpr int order = -10;
    /// The phases of his life, in their order.
    enum class ActionType : int { NeedHelp = 0, FollowPlayer = 1, SettleInVillage = 2, Routine = 4 };
    enum class RoutineType : int { Idle = 0, Work = 3 };
    struct SaveData {
        RoutineType CurrentRoutine = RoutineType::Idle;
        ActionType CurrentAction = ActionType::NeedHelp;
        Vector3 WorldPosition;
        Quaternion WorldRotation;
        SmartObjectTag WorkPlaceTag = SmartObjectTag::Default;
        bool IsDisabled = false, IsInsideDorm = false, IsCurrentlySick = false, IsInVillage = false;
        bool IsNeedDropResourcesToSickbayValue = false;
        DESCRIBED(SaveData);

        bool IsSound() const;
    };

    static inline Event<VillagerState&> OnVillagerHealed; ///< also raised for each villager who is loaded as healthy
    Event<bool> OnSickStateChanged, OnHealingStateChanged;
    Event<VillagerState&> OnInit;
    SceneEvent<ActionType> OnActionChanged;

    // ---- His life
    bool IsInit() const { return _isInit; }
    /// Switches his behaviour tree on or off, and adds him to the `VillagerCollection` or removes him.
    void SetActivate(bool state);
    ActionType Action() const { return _actionType; }
    void SetActionType(ActionType type);
    /// Call this before the component wakes, if a passed quest step proves that he was rescued. If his record still
    /// says that he waits for help, he starts at the entrance of the village.
    void RestoreAsRescued() { _isKnownAsRescued = true; }
    RoutineType GetRoutine() const { return _routineType; }
    void SetRoutine(RoutineType type) { _routineType = type; }
    bool IsCanHelp() const { return _isCanHelp; } ///< whether the player can rescue him
    void SetIsCanHelp(bool value) { _isCanHelp = value; }
    bool CanRotate() const { return _canRotate; }
    /// Whether his behaviour tree should stop what he is doing.
    bool IsDropBT() const { return _isDropBT; }
    void SetIsDropBT(bool value) { _isDropBT = value; }

    // ---- His home
    bool IsCountInVillage() const { return _isCountInVillage; }
    bool IsInVillage() const { return _isInVillage; }
    void SetIsInVillage(bool value) { _isInVillage = value; }
    void SetArrivedToVillage(bool sendEvents);
    void SetConnectedDorm(Dorm* dorm);
    bool IsNeedToGoInsideDorm() const { return _isNeedToGoInsideDorm; }
    bool IsInsideDorm() const { return _isInsideDorm; }
    void SetIsInsideDorm(bool value) { _isInsideDorm = value; }
    /// Puts him into his dorm for good: his object is switched off.
    void EnterDorm();

    // ---- His work. A tag that was added twice must be removed twice.
    void AddAvailableWork(SmartObjectTag tag);
    void RemoveAvailableWork(SmartObjectTag tag);

    // ---- His needs
    bool ThirstEnabled() const;
    bool StarveEnabled() const;
    bool TomatoDesireEnabled() const;
    void SetThirstState(bool enabled, bool setValue, float value);
    void SetStarveState(bool enabled, bool setValue, float value);
    void SetTomatoDesireState(bool enabled, bool setValue, float value);

    SickData* GetSickData() const; ///< returns none for a villager who cannot be ill
    bool IsSick() const;
    void SetSickState(bool enable);
    void OnSickStateChangedInvoke(bool enable) { OnSickStateChanged(enable); }
    bool IsHealing() const { return _isHealing; }
    void SetHealingState(bool state);
    bool IsAddResourceForHealing() const;
    /// Whether he still has to bring the sickbay its reward.
    bool IsNeedDropResourcesToSickbay() const { return _isNeedDropResourcesToSickbay; }
    void SetIsNeedDropResourcesToSickbay(bool value) { _isNeedDropResourcesToSickbay = value; }

    SceneObject& Root() const override { return Owner(); }
    Ref<IVillagerStateContainer> GetVillagerStateContainer() const override { return _villagerStateContainer; }
    bool IsCanActivate() const override { return Owner().IsActiveInHierarchy() && Action() == ActionType::Routine; }
    void Activate(bool enable) override { _isDropBT = enable; }

    std::string Save() override;
    std::string Category() const override { return "npc_villager"; }

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    void Init();
    void Load();
    void RestorePosition(Vector3 position);
    void RestoreAtEntrance();
    Routine RestoreInsideDorm();
    void TurnToPlayer();
    void PublishWork();

    // Authored
    bool _disabled = false;
    bool _isCanHelp = true;
    bool _isCountInVillage = true;
    bool _isNeedToGoInsideDorm = false;
    ActionType _actionType = ActionType::NeedHelp;
    RoutineType _routineType = RoutineType::Idle;
    SmartObjectTags _availableWork;
    Ref<PlayIdleAnimations> _playIdleAnimations;
    Ref<IVillagerStateContainer> _villagerStateContainer;
    std::vector<int> _disableRotationOnThisHelpId; ///< idle animations in which he does not turn to the player

    bool _isInit = false, _canRotate = false;
    bool _isHealing = false, _isDropBT = false, _isNeedDropResourcesToSickbay = false;
    bool _isInVillage = false, _isInsideDorm = false, _isKnownAsRescued = false;
    float _cullDelay = 0;
    Ref<BehaviourTreeOwner> _tree;
    Ref<Blackboard> _blackboard;
    Ref<NavigationAgent> _agent;
    Ref<VillagerRoot> _root;
    Ref<DataContainer> _dataContainer;
    Ref<NeedMeter> _thirst, _starve, _buyDesire;
    Ref<VillagerCollection> _collection;
    Ref<VillageManager> _village;
    Ref<Dorm> _dorm;
};
ENUM_NAMES(VillagerState::ActionType, NeedHelp, FollowPlayer, SettleInVillage, Routine)
ENUM_NAMES(VillagerState::RoutineType, Idle, Work)
