/*
 * Initialises the template containers below the group's object with `_groupKey`. It has to come
 * before a container's own `OnWake`, which would register the keys without the prefix, and `Init`
 * would then skip that container.
 */
#include "save/keys/SaveKeysGroup.hpp"
#include "save/keys/TemplateSaveKeysContainer.hpp"

DESCRIBE(SaveKeysGroup) { FIELDS(_groupKey, _manualInit); }

void SaveKeysGroup::OnWake()
{
    if (!_manualInit) Init();
}

void SaveKeysGroup::Init()
{
    if (!IsEnabled()) return;
    for (auto* keys : Owner().GetComponentsInChildren<TemplateSaveKeysContainer>(SceneObject::Search::ActiveOnly))
        if (!keys->IsInited()) keys->Init(_groupKey);
}

void SaveKeysGroup::Bind(const SceneObject& copy) const
{
    if (!IsEnabled()) return;
    for (auto* keys : copy.GetComponentsInChildren<TemplateSaveKeysContainer>(SceneObject::Search::All))
        keys->Init(_groupKey);
}
