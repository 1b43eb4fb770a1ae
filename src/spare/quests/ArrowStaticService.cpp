/*
 * Keeps one shared arrow, which is created when first needed and afterwards only moved, shown and
 * hidden. `_isRunning` tells whether it is in use.
 */
#include "spare/quests/ArrowStaticService.hpp"
#include "engine/Engine.hpp"
#include "engine/object/SceneObject.hpp"
#include "kernel/assets/AssetDictionary.hpp"
#include "kernel/assets/RootDatabase.hpp"

ArrowStaticService& ArrowStaticService::Get() { return Engine::Get().Shared<ArrowStaticService>(); }

void ArrowStaticService::ShowTutorArrow(const SceneObject& target, float yOffset)
{
    if (std::exchange(Get()._isRunning, true)) return;
    Ref<SceneObject>& arrow = Get()._arrow;
    // Also makes a new copy if the old arrow has been destroyed.
    if (!arrow) arrow = &(*RootDatabase::Get<SceneObjectDictionarySO>())["tutorial_arrow_3D"].Copy();
    arrow->SetRotation(target.GetRotation());
    arrow->SetPosition(target.GetPosition() + Vector3::up * yOffset);
    arrow->SetActive(true);
}

void ArrowStaticService::DisableArrow()
{
    // Cleared even if the arrow is gone; otherwise `ShowTutorArrow` would go on returning early.
    Get()._isRunning = false;
    if (Get()._arrow) Get()._arrow->SetActive(false);
}
