/*
 * Makes world objects for an item from its attached templates. The first template with the wanted
 * interface is found, an object is taken from the pool, prepared and then switched on.
 */
#include "items/elements/CommonItem.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/platform/Log.hpp"
#include "items/elements/IPickUpResource.hpp"
#include "items/elements/IResourceView.hpp"
#include "kernel/pools/PoolService.hpp"

DESCRIBE(CommonItem)
{
    FIELDS(_icon, _displayName, _localizationKeyDisplayName, _maxStackCount, _throwSounds, _attachedTemplates,
           _optionalDataArray);
}

void CommonItem::OnEnabled()
{
    if (_displayName.empty()) Log::Error("У ресурса " + name + " не назначено displayNameWithoutLocalization.", this);
}

/// The object comes out of the pool switched off, and in its own size.
static SceneObject* TakeFromPool(const Component* partOfTemplate)
{
    // Also covers an item without a fitting template: the search gives null, and the cast keeps it
    // null.
    if (!partOfTemplate) return nullptr;
    SceneObject& object = PoolService::Instantiate(partOfTemplate->Owner(), Vector3(), Quaternion());
    object.SetLocalScale(Vector3::one);
    return &object;
}

SceneObject* CommonItem::CreatePickUpObject(int amount) const
{
    SceneObject* const object = TakeFromPool(dynamic_cast<Component*>(FindAttacthedTemplate<IPickUpResource>()));
    if (!object) {
        Log::Error("None of the _attachedTemplates of " + name + " is a pickup, so nothing drops", this);
        return nullptr;
    }
    // The amount is set before the object is switched on, so it is never active with an old one.
    object->Require<IPickUpResource>().SetResourceAmount(amount);
    object->SetActive(true);
    return object;
}

SceneObject* CommonItem::CreateViewObject() const
{
    SceneObject* const object = TakeFromPool(dynamic_cast<Component*>(FindAttacthedTemplate<IResourceView>()));
    // Unlike a missing pickup, a missing view is not logged; the caller just gets null.
    if (object) object->SetActive(true);
    return object;
}
