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

/// A thing in the world that is broken apart for resources: a tree, a junk pile, a chest, a crop. Each of its steps
/// stands for an equal share of its health and drops pickups when that is lost. With the last one it is felled: it
/// comes back after a while, or ends.
class ExtractableResource final : public NodeFeedback, public IProgressBarValue, public ISaveable {
public:
    DESCRIBED(ExtractableResource);
    enum class ChestType : int { Wood = 2, White = 4, Blue = 8, Green = 16, Gold = 32 };
    /// What one step drops in place of its share.
    struct ChildPartResources {
        Ref<CommonItem> Element; ///< none = its share after all
        int Count = 0;           ///< pickups
        DESCRIBED(ChildPartResources);
    };
    struct SaveData {
        float health = 0;
        float restoreTime = 0; ///< seconds that it has been felled
        bool IsSound() const { return restoreTime >= 0; }
        DESCRIBED(SaveData);
    };
    struct DropData {
        int Count = 0; ///< pieces
        Ref<CommonItem> Resource;
    };

    ResourceType resourceType = ResourceType::Junk;
    ChestType chestType = ChestType::Wood;
    /// Whoever stands in one of them keeps it from being mined, or from dropping, as long as he lives.
    std::vector<Ref<Object>> LockExtraction, LockDrop;

    // In the order in which a hit raises them. `onValueChanged` comes before `onDamaged`.
    SceneEvent<SceneObject*> OnStepEnd; ///< with the object of the step that broke
    Event<ExtractableResource_Step*> OnStepEnd2;
    SceneEvent<std::string> onElementNameSent; ///< for each pickup, with the display name of its item
    Event<ExtractableResource*> onDamaged;
    Event<ExtractableResource*> onFelledNotLoaded;
    Event<ExtractableResource*> onFelled; ///< also when its record says so, like `OnFall`
    SceneEvent<> OnFall;
    SceneEvent<> OnReset; ///< just before it stands again
    Event<> onLoad;       ///< it has read its record, or found none

    // Hits. A node that does not stand ignores them.
    /// Pickups jump towards `worldPosition`. `addDropResources`: more pickups over the whole node; `multiplier`: of the
    /// pieces in each.
    void Extract(float damage, Vector3 worldPosition, int addDropResources = 0, float multiplier = 1);
    /// Makes no pickups, but tells what each step that breaks would drop.
    void Extract(float damage, const std::function<void(const DropData&)>& onGetDrop, int addDropResources = 0,
                 float multiplier = 1);
    void ExtractFully();
    /// A felled node comes back at once.
    void CompleteFelledState();
    void Destroy() { Owner().Destroy(); }

    // State
    bool IsFelled() const { return _state == State::Felled; }
    bool IsDestructed() const { return IsFelled(); }
    bool IsResourceAvailable() const { return !IsFelled() && !IsLockExtracion() && !_isCantBreak; }
    bool IsLockExtracion() const { return IsHeld(LockExtraction); }
    bool IsCantBreak() const { return _isCantBreak; }
    /// Whether it ends soon after it is felled.
    bool IsGonnaBeFullyDestroyed() const { return _felledStateDuration <= 0 && _destroyAtFellIfPossible; }
    float CurrentHealth() const { return _currentHealth; }
    float GetHealthNormalized() const;
    float Value() const override { return GetHealthNormalized(); }
    /// Tool level of the next step, or else its own: -1 = not set, 0 = free for all.
    int ReqLvl() const;
    int RootReqLvl() const { return _reqLvl; }
    /// "Big Tree (3)" → "BigTree": by it the table of tools knows the node.
    const std::string& uniqueKey() const;

    // Steps
    ExtractableResource_Step* GetStep(int id) const; ///< none when there is no such step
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
    /// A random place beside the node, roughly towards that point.
    Vector3 GetResourceGroundPosition(Vector3 worldPosition) const;
    /// Lets one pickup jump to such a place; none when the item has no pickup.
    PickUpResource* ThrowPickUp(const CommonItem& item, int amount, Vector3 from, Vector3 towards) const;

    // What was authored
    CommonItem* Item() const { return _element.Get(); }
    Sprite* Icon() const { return _icon.Get(); }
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

    void SetHP(float health) { _currentHealth = health; }
    void SetTotalHealth(float health) { _totalHealth = health; }
    void SetDurability(float durability) { _durability = durability; }
    void SetReqLevel(int level) { _reqLvl = level; }
    void SetCantBreak(bool isCantBreak) { _isCantBreak = isCantBreak; }
    void SetLockByItem(bool isLocked) { _blockByItem = isLocked; }
    void SetFelledStateDuration(float seconds) { _felledStateDuration = seconds; }
    void SetResourceType(CommonItem* item);
    void SetDropCount(int stackPerDrop) { _stackPerDrop = stackPerDrop; }
    void SetTotalAmount(int totalDropCount) { _totalDropCount = totalDropCount; }
    /// Multiplies the pieces in each pickup; 0 or less takes the last multiplier back.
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
    CommonItem* GetStepItem(int id) const;

    // Authored: what it gives
    Ref<CommonItem> _element;
    Ref<Sprite> _icon;             ///< for quests
    int _totalDropCount = 0;       ///< pickups over the whole node
    int _stackPerDrop = 1;         ///< pieces in each
    float _lastHitDropPercent = 0; ///< the last step's share of them, 0 to 1; the others share the rest
    bool _dropOnlyAtLast = false;  ///< the last step drops them all
    bool _usePartResourceSettings = false;
    std::vector<ChildPartResources> _partResources; ///< for each step
    bool _useResourcesFromConfig = false;           ///< a `DropFromConfig` drops in its place
    ResourceJumpSettings _jumpSettings;

    // Authored: what it takes
    float _totalHealth = 10;
    float _durability = 1; ///< damage is divided by this
    int _reqLvl = -1;
    int _targetPriority = 0; ///< the player turns to the highest in reach
    bool _isCantBreak = false;
    bool _blockByItem = false; ///< until the player holds `_item`; he is told `_lockMsg`
    std::shared_ptr<ISerializedInventoryItem> _item;
    std::string _lockMsg, _lockMsgLocalization;
    bool _isAnObstacleToExtraction = true; ///< nodes behind it can't be mined
    float _felledStateDuration = 0;        ///< seconds until it comes back; 0 = never
    bool _destroyAtFellIfPossible = true;  ///< one that never comes back ends
    Ref<Collider> _navmeshObstacle;        ///< on a child, for agents only: there while it stands
    bool _useAnimationOnBreak = false;     ///< a broken step stays for a moment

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
