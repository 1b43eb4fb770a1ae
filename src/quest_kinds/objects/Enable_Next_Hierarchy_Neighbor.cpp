#include "engine/Engine.hpp"
#include "engine/object/SceneObject.hpp"
#include "quests/actions/GameAction.hpp"

/// When the step is passed, switches on the object that follows the step's own. So steps form a chain without a quest
/// line.
class Enable_Next_Hierarchy_Neighbor final : public GameAction {
public:
    DESCRIBED(Enable_Next_Hierarchy_Neighbor);

    void OnStartAction(SceneObject& owner) override
    {
        const SceneObject* parent = owner.GetParent();
        for (const auto& scene : Engine::Get().Root().GetChildren())
            if (!parent && owner.IsChildOf(*scene)) parent = scene.get();
        const std::size_t next = owner.GetSiblingIndex() + 1;
        if (parent && next < parent->GetChildren().size()) _neighbor = parent->GetChildren()[next].get();
    }

    void FireAction() override
    {
        if (_neighbor) _neighbor->SetActive(true);
    }

private:
    Ref<SceneObject> _neighbor;
};
DESCRIBE(Enable_Next_Hierarchy_Neighbor) {}
