#pragma once
#include "resources/pickups/IPickUpResourceJumpTween.hpp"
#include "resources/pickups/ItemIdleAnimation.hpp"
#include "resources/pickups/PickUpAnimation.hpp"
#include "resources/pickups/PickUpIgnoreAnimation.hpp"
#include <optional>

class AlivePickablesCollection;
class AudioSource;
class Collider;

/// Some pieces of an item that lie in the world. It jumps out of what dropped it, waits for a collector to touch the
/// trigger beside this component, and flies to him. Switched off on the way, it delivers nothing and
/// is back where it lay.
class PickUpResource final : public Component, public IPickUpResourceJumpTween {
public:
    DESCRIBED(PickUpResource);
    enum class Tag : int {
        IsDrop ///< earned by the player: it is his even if he leaves it lying
    };

    std::string Source;    ///< where it comes from, as the recipient is told
    std::vector<Tag> Tags; ///< until it is delivered
    Event<> onTweenStart;  ///< a collector has claimed it
    Event<> onTake;        ///< the recipient has the item

    CommonItem* resourceType() const override { return _resourceType.Get(); }
    int resourceAmount() const override { return _resourceAmount; }
    bool HasTag(Tag tag) const;
    /// The one to whom it flies; none while it does not.
    IResourceRecipient* Claimant() const { return _claimant.Get(); }

    void SetResourceAmount(int amount) override { _resourceAmount = amount; }
    void SetResourceType(CommonItem* item, bool createView);
    /// Shows the model of its item in place of the present one.
    void CreateView() { SetResourceType(resourceType(), true); }
    /// A further model under the view; none when the item has none.
    SceneObject* CreateView(const CommonItem& item, float scaleMultiplier);
    void SetPickUpAnimation(const PickUpAnimation& animation) { _pickUpAnimation = animation; }
    void SetIdleGoodRayFx(SceneObject* effect) { _itemIdleAnimation.SetGoodRayFx(effect); }
    void SetTriggerEnable(bool isEnabled);

    /// Switches it on and lets it grow; then it can be collected.
    void ShowWithScaleOut();
    void JumpTweenToGround(Vector3 targetPosition, const ResourceJumpSettings& settings) override;
    void IgnorePickUpAnimation_Play() override;
    /// When the recipient or the target ends on the way, it falls back to where it lay.
    void TweenTo(IResourceRecipient& player, SceneObject& tweenTarget) override;
    /// Hands itself over at once, wherever it is.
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
    bool _disableOnPickup = false;   ///< once delivered it hides at its first place, in place of going to the pool
    bool _interactionAtStart = true; ///< whether it can be collected from the start
    Ref<OutlineEffect> _outline;     ///< may be none
    Ref<SceneObject> _view;          ///< turns and bobs
    Ref<SceneObject> _viewInstance;  ///< the item's model below it
    PickUpAnimation _pickUpAnimation;
    ItemIdleAnimation _itemIdleAnimation;
    Ref<AudioSource> _FlySound; ///< as it jumps out; may be none

    Ref<Collider> _collider;
    Ref<AlivePickablesCollection> _pickablesCollection; ///< none in a scene without one
    PickUpIgnoreAnimation _ignorePickUpAnimation;
    Vector3 _initialPosition;
    Ref<IResourceRecipient> _claimant;
    std::optional<Place> _takeOff; ///< while it flies
};
ENUM_NAMES(PickUpResource::Tag, IsDrop)
