#pragma once
#include "engine/math/Bounds.hpp"
#include "resources/nodes/ExtractableResource_Step.hpp"
#include "resources/nodes/NodeFeedback.hpp"
#include "resources/nodes/ResourceType.hpp"
#include "resources/pickups/ResourceJumpSettings.hpp"
#include "save/ISaveable.hpp"
#include "ui/widgets/IProgressBarValue.hpp"

class Collider;
class FxService;
class ISerializedInventoryItem;
class PickUpResource;
class Sprite;

/// A thing in the world that is broken apart for resources: a tree, a junk pile, a chest, a crop. It consists of steps,
/// each with an equal share of its health. A step that has lost its share breaks and drops pickups. When the last step
/// breaks, the node is felled: it comes back after a while, or is gone for good.
class ExtractableResource final : public NodeFeedback, public IProgressBarValue, public ISaveable {
public:
    DESCRIBED(ExtractableResource);
    enum class ChestType : int { Wood = 2, White = 4, Blue = 8, Green = 16, Gold = 32 };
    /// What one step drops instead of its share of the node's pickups.
    struct ChildPartResources {
        Ref<CommonItem> Element; ///< none = the step drops its share
        int Count = 0;           ///< pickups
        DESCRIBED(ChildPartResources);
    };
    struct SaveData {
        float health = 0;      ///< of a whole node, more than it has
        float restoreTime = 0; ///< seconds since the node was felled
        bool IsSound() const { return restoreTime >= 0; }
        DESCRIBED(SaveData);
    };
    struct DropData {
        int Count = 0; ///< pieces
        Ref<CommonItem> Resource;
    };

    ResourceType resourceType = ResourceType::Junk;
    ChestType chestType = ChestType::Wood;
    /// While any object in `LockExtraction` exists, the node can't be mined. While any object in `LockDrop` exists, it
    /// drops nothing.
    std::vector<Ref<Object>> LockExtraction, LockDrop;

    // Events, in the order in which a hit raises them. `IProgressBarValue::onValueChanged` comes before `onDamaged`.
    SceneEvent<SceneObject*> OnStepEnd; ///< passes the object of the step that broke
    Event<ExtractableResource_Step*> OnStepEnd2;
    SceneEvent<std::string> onElementNameSent; ///< raised for each pickup; passes the display name of its item
    Event<ExtractableResource*> onDamaged;
    Event<ExtractableResource*> onFelledNotLoaded;
    Event<ExtractableResource*> onFelled; ///< also raised when a save restores the node as felled
    SceneEvent<> OnFall;                  ///< raised right after `onFelled`
    SceneEvent<> OnReset;                 ///< raised just before a felled node comes back
    Event<> onLoad;                       ///< raised when the node has read its record, or found none

    // Hits. A felled node ignores them.
    /// Pickups jump towards `worldPosition`. `addDropResources`: extra pickups, spread over all steps of the node.
    /// `multiplier`: multiplies the pieces in each pickup.
    void Extract(float damage, Vector3 worldPosition, int addDropResources = 0, float multiplier = 1);
    /// Hits without making pickups: `onGetDrop` is called for each step that breaks, with what it would have dropped.
    void Extract(float damage, const std::function<void(const DropData&)>& onGetDrop, int addDropResources = 0,
                 float multiplier = 1);
    void ExtractFully();
    /// Lets a felled node come back at once.
    void CompleteFelledState();
    void Destroy() { Owner().Destroy(); }

    // State
    bool IsFelled() const { return _state == State::Felled; }
    bool IsDestructed() const { return IsFelled(); }
    bool IsGoneForGood() const { return IsFelled() && _felledStateDuration <= 0; } ///< felled, and never comes back
    bool IsResourceAvailable() const { return !IsFelled() && !IsLockExtracion() && !_isCantBreak; }
    bool IsLockExtracion() const { return IsHeld(LockExtraction); }
    bool IsCantBreak() const { return _isCantBreak; }
    /// Whether the node will be gone for good once it is felled.
    bool IsGonnaBeFullyDestroyed() const { return _felledStateDuration <= 0 && _destroyAtFellIfPossible; }
    float CurrentHealth() const { return _currentHealth; }
    float GetHealthNormalized() const; ///< 0 to 1; a node that has not woken yet is whole
    float Value() const override { return GetHealthNormalized(); }
    /// The tool level that the next hit needs: the level of the next step or, if the step has none, the level of the
    /// node. 0 = any tool will do; -1 = the level stands in `ResourcesToolsRequirements`.
    int ReqLvl() const;
    int RootReqLvl() const { return _reqLvl; }
    /// The name of the node's object without spaces and number: "BigTree" for "Big Tree (3)".
    /// `ResourcesToolsRequirements` finds the node by this key.
    const std::string& uniqueKey() const;

    // Steps
    ExtractableResource_Step* GetStep(int id) const;
    ExtractableResource_Step* GetFirstAliveStep() const;
    int StepsParentChildsCount() const { return int(_childs.size()); }
    bool HasActiveChilds() const;
    /// The middle of the step's model; the node's place when there is no such step.
    Vector3 GetStepPosition(int id) const;
    /// Plays the effect of a step that breaks.
    void PlayAnimationHit(int stepID, const ExtractableResource_Step& step);

    // Shape
    Vector3 GetClosestPoint(Vector3 point) const;
    Bounds GetBounds() const;
    const std::vector<Ref<Collider>>& Colliders() const { return _colliders; }
    void SetCollidersEnabled(bool isEnabled);

    // Drops
    /// A random place on the ground near the node, roughly in the direction of `worldPosition`.
    Vector3 GetResourceGroundPosition(Vector3 worldPosition) const;
    /// Throws one pickup onto the ground near the node. Returns none when the item has no pickup.
    PickUpResource* ThrowPickUp(const CommonItem& item, int amount, Vector3 from, Vector3 towards) const;

    // What was authored
    Ref<CommonItem> Item() const { return _element; }
    Ref<Sprite> Icon() const { return _icon; }
    int TotalDropCount() const { return _totalDropCount; }
    int TargetPriority() const { return _targetPriority; }
    float TotalHealth() const { return _totalHealth; }
    float Durability() const { return _durability; }
    const ResourceJumpSettings& jumpSettings() const { return _jumpSettings; }
    bool UsePartResourceSettings() const { return _usePartResourceSettings; }
    const std::vector<ChildPartResources>& PartResources() const { return _partResources; }
    bool blockByItem() const { return _blockByItem; }
    const ISerializedInventoryItem* neededItem() const { return _item.get(); }
    const std::string& lockMsg() const { return _lockMsg; }
    const std::string& lockMsgLocaliztion() const { return _lockMsgLocalization; }

    void SetHP(float health);
    void SetTotalHealth(float health);
    void SetDurability(float durability) { _durability = durability; }
    void SetReqLevel(int level) { _reqLvl = level; }
    void SetCantBreak(bool isCantBreak) { _isCantBreak = isCantBreak; }
    void SetLockByItem(bool isLocked) { _blockByItem = isLocked; }
    void SetFelledStateDuration(float seconds) { _felledStateDuration = seconds; }
    void SetResourceType(CommonItem* item);
    void SetDropCount(int stackPerDrop) { _stackPerDrop = stackPerDrop; }
    void SetTotalAmount(int totalDropCount) { _totalDropCount = totalDropCount; }
    /// Multiplies the pieces in each pickup. 0 or less undoes the last multiplication.
    void SetTotalMultiplier(float multiplier);

    std::string Save() override;
    std::string Category() const override;

protected:
    void OnWake() override;
    void OnFirstFrame() override { LoadOnce(); }

private:
    enum class State : int { None, Default, Felled };
    using StepAction = std::function<void(int id)>;
    static bool IsHeld(const std::vector<Ref<Object>>& lock);

    // ExtractableResource.cpp
    void CollectSteps();
    void CollectColliders();
    void LoadOnce();
    void Hit(float damage, const StepAction& drop);
    void SetStepsHealth(const StepAction& onBreak);
    void BreakStep(int id, const StepAction& drop);
    void Stand();
    void Fall(bool isLoaded);
    void CountDown();

    // ExtractableResourceDrops.cpp
    void DropResources(int id, Vector3 worldPosition, int addDropResources, float multiplier);
    DropData GetDrop(int id, int addDropResources, float multiplier) const;
    int GetDropsCount(int totalCount, int id) const;
    int GetStack(float multiplier) const;
    Ref<CommonItem> GetStepItem(int id) const;

    // Authored: what it gives
    Ref<CommonItem> _element;
    Ref<Sprite> _icon;             ///< the picture of the node that quests show
    int _totalDropCount = 0;       ///< pickups that all steps drop together
    int _stackPerDrop = 1;         ///< pieces in each pickup
    float _lastHitDropPercent = 0; ///< the last step's share of all pickups, 0 to 1; the other steps share the rest
    bool _dropOnlyAtLast = false;  ///< lets the last step drop all pickups
    bool _usePartResourceSettings = false;
    std::vector<ChildPartResources> _partResources; ///< one entry for each step
    bool _useResourcesFromConfig = false;           ///< the node drops nothing itself, but its `DropFromConfig` does
    ResourceJumpSettings _jumpSettings;

    // Authored: what it takes
    float _totalHealth = 10;
    float _durability = 1; ///< damage is divided by this
    int _reqLvl = -1;
    int _targetPriority = 0; ///< the player turns to the node in reach with the highest value
    bool _isCantBreak = false;
    bool _blockByItem = false; ///< lets nobody mine it without `_item`; `_lockMsg` tells the player why
    std::shared_ptr<ISerializedInventoryItem> _item;
    std::string _lockMsg, _lockMsgLocalization;
    bool _isAnObstacleToExtraction = true; ///< keeps the player from mining nodes behind it
    float _felledStateDuration = 0;        ///< seconds until it comes back; 0 = never
    bool _destroyAtFellIfPossible = true;  ///< destroys the node once it is felled, unless it comes back
    Ref<Collider> _navmeshObstacle;    ///< must stand on a child object; villagers walk around it while the node stands
    bool _useAnimationOnBreak = false; ///< hides a broken step a moment later, not at once

    State _state = State::None;
    bool _isLoaded = false;
    float _currentHealth = 0;
    float _stateTime = 0;       ///< seconds since it was felled
    float _totalMultiplier = 0; ///< 0 = none was set
    std::vector<Ref<ExtractableResource_Step>> _childsSteps;
    std::vector<Ref<Collider>> _colliders;
    mutable std::string _uniqueKey, _nameOfUniqueKey;
    Ref<FxService> _fxService;
};
ENUM_NAMES(ExtractableResource::ChestType, Wood, White, Blue, Green, Gold)
