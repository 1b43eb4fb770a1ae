#pragma once
#include "resources/pickups/IPickUpResourceJumpTween.hpp"
#include "resources/pickups/ItemIdleAnimation.hpp"
#include "resources/pickups/PickUpAnimation.hpp"
#include "resources/pickups/PickUpIgnoreAnimation.hpp"
#include <optional>

class AlivePickablesCollection;
class AudioSource;
class Collider;

/// A pickup: one or more pieces of an item that lie in the world. It jumps out of what dropped it, waits until a
/// collector touches its trigger, and flies to him. If it is switched off during that flight, it delivers nothing and
/// is back where it lay.
class PickUpResource final : public Component, public IPickUpResourceJumpTween {
public:
    DESCRIBED(PickUpResource);
    enum class Tag : int {
        /// The player has earned the pickup: if it still lies there when he leaves the scene, he gets it then.
        IsDrop
    };

    std::string Source;    ///< names where the item comes from, for analytics
    std::vector<Tag> Tags; ///< cleared when the pickup is delivered
    Event<> onTweenStart;  ///< raised when the pickup begins to fly to a collector
    Event<> onTake;        ///< raised when the recipient has the item

    Ref<CommonItem> resourceType() const override { return _resourceType; }
    int resourceAmount() const override { return _resourceAmount; }
    bool HasTag(Tag tag) const;
    /// The recipient to whom it is flying; none while it does not fly.
    Ref<IResourceRecipient> Claimant() const { return _claimant; }

    void SetResourceAmount(int amount) override { _resourceAmount = amount; }
    void SetResourceType(CommonItem* item, bool createView);
    /// Removes the present model and makes the one of the pickup's item.
    void CreateView() { SetResourceType(_resourceType.Get(), true); }
    /// Adds the model of `item` to the pickup. Returns none when the item has no model.
    SceneObject* CreateView(const CommonItem& item, float scaleMultiplier);
    /// Lends it another flight, until it is delivered.
    void SetPickUpAnimation(const PickUpAnimation& animation) { _lentAnimation = animation; }
    void SetIdleGoodRayFx(SceneObject* effect) { _itemIdleAnimation.SetGoodRayFx(effect); }
    void SetTriggerEnable(bool isEnabled);

    /// Switches the pickup on and lets it grow to its full size. Then it can be collected.
    void ShowWithScaleOut();
    void JumpTweenToGround(Vector3 targetPosition, const ResourceJumpSettings& settings) override;
    void IgnorePickUpAnimation_Play() override;
    /// Flies to the target. If the target or the recipient is destroyed meanwhile, it falls back to where it lay.
    void TweenTo(IResourceRecipient& player, SceneObject& tweenTarget) override;
    /// Gives its item to the recipient at once, without a flight.
    void DeliverTo(IResourceRecipient& recipient);
    void Destroy() override;

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Place {
        Vector3 position, scale;
    };

    void StartIdling();
    void StopMoving();
    void BreakOff();
    void LieDownAgain(Place place);

    // Authored
    LayerMask GroundMask;
    Ref<CommonItem> _resourceType;
    int _resourceAmount = 1;
    /// True: a delivered pickup goes back to where it first lay, switched off. False: it goes to the pool.
    bool _disableOnPickup = false;
    bool _interactionAtStart = true; ///< whether it can be collected from the start
    Ref<OutlineEffect> _outline;     ///< may be none
    Ref<SceneObject> _view;          ///< the part of the pickup that turns and bobs
    Ref<SceneObject> _viewInstance;  ///< the model of the item, a child of `_view`
    PickUpAnimation _pickUpAnimation;
    ItemIdleAnimation _itemIdleAnimation;
    Ref<AudioSource> _FlySound; ///< plays when the pickup jumps, not when it flies to a collector; may be none

    Ref<Collider> _collider;
    Ref<AlivePickablesCollection> _pickablesCollection;
    PickUpIgnoreAnimation _ignorePickUpAnimation;
    Vector3 _initialPosition;
    Ref<IResourceRecipient> _claimant;
    std::optional<PickUpAnimation> _lentAnimation;
    std::optional<Place> _takeOff; ///< where its flight began; none while it does not fly
};
ENUM_NAMES(PickUpResource::Tag, IsDrop)
