#include "camera/RoomImpact.hpp"
#include "kernel/assets/AssetDictionary.hpp"
#include "kernel/assets/RootDatabase.hpp"

SceneObject& RoomImpact::Place(Vector3 position)
{
    const Ref<SceneObjectDictionarySO> templates = RootDatabase::Get<SceneObjectDictionarySO>();
    SceneObject& dummy = (*templates)["Dummy_RoomImpact"].Copy();
    dummy.SetPosition(position);
    return dummy;
}

/// Moves the dummy far away, and ends it only when the rooms have noticed that it left them.
void RoomImpact::Remove(SceneObject* dummy)
{
    if (!dummy) return;
    dummy->SetPosition(dummy->GetPosition() + Vector3::up * 1000);
    dummy->DestroyAfter(0.15f);
}
