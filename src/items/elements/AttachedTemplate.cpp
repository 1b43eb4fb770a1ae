/*
 * Looks up an item's template by exact name, passing over entries whose reference is empty.
 */
#include "items/elements/AttachedTemplate.hpp"

DESCRIBE(AttachedTemplate) { FIELDS(name, reference); }

SceneObject* AttachedTemplate::GetTemplate(const List& templates, std::string_view keyTemplate)
{
    for (const AttachedTemplate& entry : templates)
        if (entry.reference && entry.name == keyTemplate) return entry.reference.Get();
    return nullptr;
}
