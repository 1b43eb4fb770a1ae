#pragma once
#include "engine/math/Vector3.hpp"
#include "engine/object/Event.hpp"
#include "engine/time/Sequence.hpp"
#include "kernel/services/Behaviour.hpp"
#include "ui/haptics/TapticBehaviour.hpp"
#include "ui/popups/LockMessage.hpp"
#include <optional>

class Animator;
class CharacterEquipment;
class CharacterInventory;
class EquipmentItem;
class EquipmentItemSlot;
class ExtractableResource;
class GameplayAttributes;
class MovementEngine;
class PlayerAnimationEvents;
class Player_ResourceTrigger;
class ResourcesToolsRequirements;
class SceneObject;
enum class ResourceType : int;

/// Lets the player mine while his tool is out. He turns to the nodes in front of him and swings. Each swing hits the
/// nodes, or a message says why his tool cannot break them.
class ExtractionBehaviour final : public Behaviour {
public:
    DESCRIBED(ExtractionBehaviour);

    Event<ResourceType> OnBlow;              ///< raised after each hit
    Event<Vector3, ResourceType> OnBlowLast; ///< raised when a node is used up, with its position and type

    void Awake(Ref<IDiNode> injector) override;
    void Enter() override;
    void Update() override;
    void Exit() override;

    /// The swing animation calls this at the moment of the hit.
    void OnAnimVoxelExtraction();
    /// How far he reaches from now on, in metres; 0 = as his attribute says.
    void SetInteractRange(float value);
    /// Whether there is something to mine for who stands before nodes that he can't break.
    bool HasNewWork() const;
    /// The best pickaxe that he owns, if any.
    Ref<EquipmentItem> GetEquipmentItem() const;
    Ref<ResourcesToolsRequirements> resourcesToolsRequirements() const { return _resourcesToolsRequirements; }

private:
    using Nodes = std::vector<Ref<ExtractableResource>>;

    void ApplyAttributes();
    void SelectTool();
    std::shared_ptr<EquipmentItemSlot> FindSuperPickaxe() const;
    std::shared_ptr<EquipmentItemSlot> FindPickaxe() const;
    void StartSwinging();

    bool TryFindNotLockedTarget();
    Nodes GetAllNotLockedTargets() const;
    bool IsToolGoodEnough(ExtractableResource& node) const;
    bool IsResourceLockedByItem(const ExtractableResource& node) const;
    Vector3 FindAimPoint() const;

    void HitAllInSplashArea();
    void ExtractResource(ExtractableResource& node);
    void StopExtraction(ExtractableResource& node) const;
    void StopExtractionByItem(ExtractableResource& node);

    // Authored
    /// Animator parameter that is true while he swings; empty = he hits once, without an animation, for testing.
    std::string _extractionKey;
    bool _extractAllInRadius = true; ///< lets a swing hit all targets in the splash area, not only the first
    Ref<ResourcesToolsRequirements> _resourcesToolsRequirements;

    float _interactRange = 0;             ///< set by `SetInteractRange`
    bool _canMine = false;                ///< he swings at nodes that he can break
    Ref<ExtractableResource> _foundedRes; ///< the node at which he works
    Ref<SceneObject> _lookAtTarget;
    float _updateLookAtTarget = 0; ///< seconds until he aims again
    Sequence _testSequence;
    std::optional<TapticBehaviour> _tapticBehaviour;
    LockMessage _lockPopup;

    Ref<SceneObject> _root;
    Ref<Animator> _animator;
    Ref<PlayerAnimationEvents> _animationEvents;
    Ref<Player_ResourceTrigger> _resourceTrigger;
    Ref<MovementEngine> _movementEngine;
    Ref<GameplayAttributes> _attributes;
    Ref<CharacterEquipment> _equipment;
    Ref<CharacterInventory> _inventory;
};
