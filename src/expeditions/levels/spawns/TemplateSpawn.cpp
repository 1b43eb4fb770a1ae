/*
 * Puts copies below a place that is switched off meanwhile, which keeps them asleep until they are
 * set up.
 */
#include "expeditions/levels/spawns/TemplateSpawn.hpp"
#include "kernel/objects/TransformExtensions.hpp"
#include "save/keys/SaveKeysGroup.hpp"

DESCRIBE(TemplateSpawn) {}

void TemplateSpawn::Place(const SceneObject& original)
{
    Owner().SetActive(false);
    SceneObject& copy = original.Copy(&Owner());
    if (const auto* const keys = GetComponent<SaveKeysGroup>()) keys->Bind(copy);
    TransformExtensions::ResetTransform(copy, /*includeScale*/ false);
    // Wakes the copy, and leaves the place switched on even if it was off before.
    Owner().SetActive(true);
}
