#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Routine.hpp"

class Animator;
class CharacterEquipment;
class CharacterInventory;
class EquipmentItem;
class GameplayAttributes;
class IDiNode;
class PriorityTools;

/// The gesture of picking something up: the player stops, empties his hand, stoops, and takes a tool again.
class PlayPlayerPickupAnimation final : public Object {
public:
    DESCRIBED(PlayPlayerPickupAnimation);
    enum class PlayType : int { CrossFade, Trigger };

    void Init(const IDiNode& node);
    /// `item`: what he holds afterwards; none = what he held before.
    Routine Play(Ref<EquipmentItem> item);
    bool IsRunning() const { return _isRunning; }
    /// Lets the player move again if the gesture has stopped him.
    void Reset();

private:
    void TakeControl();
    Routine Animate();
    void OnAnimEnd(const std::string& name);

    // Authored
    PlayType _playType = PlayType::CrossFade;
    std::string _animKey;     ///< animator state to fade to
    std::string _triggerName; ///< animator trigger to set; the clip has to pass this name to `OnAnimEnd`

    bool _isRunning = false;
    bool _isAnimationEnd = false;
    Ref<Animator> _animator;
    Ref<CharacterEquipment> _equipment;
    Ref<CharacterInventory> _inventory;
    Ref<GameplayAttributes> _attributes;
    Ref<PriorityTools> _priorityTools;
};
ENUM_NAMES(PlayPlayerPickupAnimation::PlayType, CrossFade, Trigger)
