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
        keys->Init(_groupKey);
}
