#pragma once
#include "engine/object/Ref.hpp"

class CommonItem;
class IResourceRecipient;
class SceneObject;

/// Some pieces of an item that lie in the world and can be collected.
class IPickUpResource {
public:
    virtual ~IPickUpResource() = default;

    /// Flies to the target and hands itself over to the player.
    virtual void TweenTo(IResourceRecipient& player, SceneObject& tweenTarget) = 0;
    /// Shows that the player can't take the pieces.
    virtual void IgnorePickUpAnimation_Play() = 0;
    virtual void Destroy() = 0;
    virtual Ref<CommonItem> resourceType() const = 0;
    virtual int resourceAmount() const = 0;
    virtual void SetResourceAmount(int amount) = 0;
};
