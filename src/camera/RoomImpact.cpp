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

/// It leaves first, and stays long enough for the rooms to notice that.
void RoomImpact::Remove(SceneObject* dummy)
{
    if (!dummy) return;
    dummy->SetPosition(dummy->GetPosition() + Vector3::up * 1000);
    dummy->DestroyAfter(0.15f);
}
