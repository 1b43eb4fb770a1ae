#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "resources/stock/AmountData.hpp"

class CommonItem;
class PickUpResource;
class ResourcesCargo;

/// Added to a pickup from the pool to make it an object of a stockpile. It is removed when the pickup goes back to the
/// pool: when the stockpile no longer needs the pickup, or when somebody has collected it.
class ResourceCargoObject final : public Component {
public:
    DESCRIBED(ResourceCargoObject);
    static constexpr float resourceHeight = 0.25f; ///< height of one object in a stack, in metres
    using Callback = std::function<void()>;
    AmountData amountData; ///< the units that somebody gets who collects the pickup

    /// Makes an object without units, from the item's template "cargo" or else from its ordinary pickup. Throws when
    /// the item has neither.
    static ResourceCargoObject& InstantiateCargoObject(CommonItem& element, ResourcesCargo& cargo,
                                                       const std::string& source);
    /// Returns the object to the pool. This component no longer exists after the call.
    void Destroy();

    CommonItem* Data() const { return _element.Get(); }
    void SetCargo(ResourcesCargo& cargo);
    /// Whether it is flying to somebody who collects it. Its units count for the stockpile until it arrives.
    bool IsClaimed() const;
    void SetCollectable(bool value);
    void SetOutlined(bool value);
    void ModifyRadius(float radius);

    // Each move replaces the one before. Positions and rotations are those in the world, times are seconds. A move goes
    // on while the object is switched off, and ends when somebody collects the object.
    void MoveTo(Vector3 position, const Quaternion& rotation, float time, Callback onComplete = {});
    /// Flies in an arc and turns to `rotation` on the way. With `lookAtRotation`, it looks in the direction of its
    /// flight instead.
    void MoveToCurved(Vector3 position, const Quaternion& rotation, bool lookAtRotation, float time,
                      Callback onComplete = {});
    /// Flies in an arc, nose first, and turns to `rotation` on its way down.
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
};
