#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "resources/stock/AmountData.hpp"

class CommonItem;
class PickUpResource;
class ResourcesCargo;

/// Makes a pooled pickup one object of a stockpile, until it goes back to the pool: because the stockpile is done with
/// it, or because somebody has collected it.
class ResourceCargoObject final : public Component {
public:
    DESCRIBED(ResourceCargoObject);
    static constexpr float resourceHeight = 0.25f; ///< metres that each counts in a stack
    using Callback = std::function<void()>;
    AmountData amountData; ///< its pickup gives as many

    /// An empty one from the item's template "cargo", or else from its ordinary pickup. Throws when it has neither.
    static ResourceCargoObject& InstantiateCargoObject(CommonItem& element, ResourcesCargo& cargo,
                                                       const std::string& source);
    /// Goes back to the pool; this component ends inside the call.
    void Destroy();

    CommonItem* Data() const { return _element.Get(); }
    void SetCargo(ResourcesCargo& cargo);
    /// Whether it is flying to somebody; its units leave the stockpile when he has them.
    bool IsClaimed() const;
    void SetCollectable(bool value);
    void SetOutlined(bool value);
    void ModifyRadius(float radius);

    // Each move takes the place of the one before. Poses are those in the world, times are seconds. They go on
    // while it is switched off, and end when it is claimed.
    void MoveTo(Vector3 position, const Quaternion& rotation, float time, Callback onComplete = {});
    /// Flies in an arc; with `lookAtRotation` it turns to where it flies instead of to `rotation`.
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
