/*
 * Starts and stops the player's watering. `OnFirstFrame` subscribes to the trees that are active
 * in the world at that moment; `onUpgradeStart` then leads to `StartWatering`, which enables the
 * behaviour, and `OnFrame` disables it once it is done.
 */
#include "buildings/tree/TreeOfLife.hpp"
#include "buildings/tree/WateringTreeBehaviour.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/services/IDiNode.hpp"
#include "world/World.hpp"

/// Lets the player water the tree of life whenever one of its levels is bought, unless he is busy with something else.
class PlayerWateringTree final : public Component {
public:
    DESCRIBED(PlayerWateringTree);

    void StartWatering(TreeOfLife& tree)
    {
        if (_wateringTreeBehaviour->IsEnabled() || _attrs->HasTag(GameplayTag::CharacterInAction)) return;
        // Set before the behaviour is enabled, so that it starts with the right tree.
        _wateringTreeBehaviour->SetTarget(tree.Owner());
        _wateringTreeBehaviour->SetEnabled(true);
    }

protected:
    void OnFirstFrame() override
    {
        const IDiNode& node = IDiNode::Of(Owner());
        _wateringTreeBehaviour = node.Get<WateringTreeBehaviour>();
        _attrs = node.Get<GameplayAttributes>();
        const Ref world = World::GetActualWorld();
        // Comes after the two lookups, because `OnFrame` uses the behaviour even without a world.
        if (!world) return;
        for (const Ref<TreeOfLife>& tree : world->All<TreeOfLife>())
            if (tree && tree->Owner().IsActiveInHierarchy())
                tree->onUpgradeStart.Add(this, [this, tree] { StartWatering(*tree); });
    }

    void OnFrame() override
    {
        if (_wateringTreeBehaviour->IsDone()) _wateringTreeBehaviour->SetEnabled(false);
    }

    void OnDisabled() override
    {
        // May still be null if the component is disabled before its first frame.
        if (_wateringTreeBehaviour) _wateringTreeBehaviour->SetEnabled(false);
    }

private:
    Ref<WateringTreeBehaviour> _wateringTreeBehaviour;
    Ref<GameplayAttributes> _attrs;
};
DESCRIBE(PlayerWateringTree) {}
