/*
 * Looks up a sprite by its exact name, skipping empty entries; of several with one name, the first
 * wins.
 */
#include "quests/panel/snapshot/QuestIconsCollection.hpp"
#include "engine/canvas/drawing/Sprite.hpp"

DESCRIBE(QuestIconsCollection) { FIELDS(Icons); }

Sprite* QuestIconsCollection::FindIcon(std::string_view iconName) const
{
    for (const Ref<Sprite>& icon : Icons)
        if (icon && icon->name == iconName) return icon.Get();
    return nullptr;
}
