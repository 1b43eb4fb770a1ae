#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "resources/stock/AmountData.hpp"
#include <optional>

class CommonItem;
class PickUpResource;
class ResourcesCargo;

/// Turns a pickup into an object of a stockpile, until the pickup goes back to its pool.
class ResourceCargoObject final : public Component {
public:
    DESCRIBED(ResourceCargoObject);
    static constexpr float resourceHeight = 0.25f; ///< height of one object in a stack, in metres
    using Callback = std::function<void()>;
    AmountData amountData; ///< the units that the pickup gives when it is collected

    /// Makes an object from the item's template "cargo", or from the item's pickup if there is no such template. The
    /// new object has no units yet.
    static ResourceCargoObject& InstantiateCargoObject(CommonItem& element, ResourcesCargo& cargo,
                                                       const std::string& source);
    /// Returns the object to the pool. This component no longer exists after the call.
    void Destroy();

    Ref<CommonItem> Data() const { return _element; }
    void SetCargo(ResourcesCargo& cargo);
    /// True while the object flies to somebody who collects it. The stockpile counts the object's units until the
    /// object arrives.
    bool IsClaimed() const;
    void SetCollectable(bool value);
    void SetOutlined(bool value);
    void ModifyRadius(float radius);

    // A new move replaces the one under way. Positions and rotations are in world space, times in seconds.
    void MoveTo(Vector3 position, const Quaternion& rotation, float time, Callback onComplete = {});
    /// Flies in an arc. `lookAtRotation`: true = looks in the direction of flight, false = turns to `rotation`.
    void MoveToCurved(Vector3 position, const Quaternion& rotation, bool lookAtRotation, float time,
                      Callback onComplete = {});
    /// Flies in an arc, nose first, and turns to `rotation` on its way down. `hide`: switches the object off on
    /// arrival.
    void MoveToCurved(Vector3 position, const Quaternion& rotation, float time, bool hide, Callback onComplete = {});

    void ShowScale(float scale);
    void HideScale(float delay, Callback onComplete = {});
    void KillAllTweens() { Tween::KillAllOf(*this); }

protected:
    void OnDestroyed() override;

private:
    void Init(CommonItem& element, ResourcesCargo& cargo);
    void OnRecycled();
    void Move(float time, std::function<void(float share)> step, Callback onComplete);
    Tween& Scale(float from, float to);

    Ref<CommonItem> _element;
    Ref<ResourcesCargo> _cargo;
    Ref<PickUpResource> _pickUpResource;
    Tween _moveTween, _scaleTween;
    // As authored, if a stockpile has changed them
    std::optional<float> _ownRadius;
    std::optional<bool> _ownOutline;
};
