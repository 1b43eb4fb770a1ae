#include "expeditions/levels/spawns/MainGoalSpawn.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quest_kinds/resources/FellingCondition.hpp"
#include "quests/conditions/IConditionHasSprite.hpp"
#include "quests/conditions/IConditionHasTarget.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "world/World.hpp"

/// Waits until the player has felled a group of resource nodes that stand in the scene.
class OnResorcesExtract final : public FellingCondition<ExtractableResource>,
                                public IConditionHasSprite,
                                public IConditionHasTarget {
public:
    DESCRIBED(OnResorcesExtract);

    Ref<SceneObject> target() const override { return FindFirstStanding(); }
    std::vector<SceneObject*> FindOpenTargets() const override { return FindStanding(); }
    Ref<Sprite> sprite() const override
    {
        for (const auto& node : All())
            if (node) return node->Icon();
        return nullptr;
    }

private:
    void SetUp() override
    {
        if (_useParent && _resourcesParent && !_findInGeneratedChunk) {
            _resources = FindBelow<ExtractableResource>(*_resourcesParent);
        } else if (_useKey) {
            if (!FindParent()) return CompleteCondition();
            _resources = FindBelow<ExtractableResource>(*FindParent());
        }
        if (_findInGeneratedChunk) _resources = FindMainGoal();
        if (_findChests) _resources = FindChests();
        Watch(std::move(_resources));
    }

    static Nodes FindMainGoal()
    {
        auto* const node = MainGoalSpawn::FindGoal<ExtractableResource>();
        return node ? Nodes{node} : Nodes();
    }

    Nodes FindChests() const
    {
        const Ref world = DiNodeExternal::Get<World>();
        Nodes chests = world ? world->chests() : Nodes();
        if (_findChestType)
            std::erase_if(chests, [this](const auto& chest) { return !chest || chest->chestType != _chestType; });
        return chests;
    }

    bool IsStanding(ExtractableResource& node) const override
    {
        return !node.IsDestructed() && (!_findChests || node.Owner().IsActive());
    }
    float GetHealth(ExtractableResource& node) const override { return node.GetHealthNormalized(); }
    void Subscribe(ExtractableResource& node) override
    {
        node.onDamaged.Add(this, [this](ExtractableResource* hit) { OnHit(*hit, _removeBlinkOnAllGroup); });
        node.onFelled.Add(this, [this](ExtractableResource* felled) { OnFall(*felled); });
        node.onLoad.Add(this, [this] { UpdateProgress(); }); // the first step of a line begins before that
    }
    void SetBlinking(ExtractableResource& node, bool blinks) const override
    {
        blinks ? node.SetBlinkTutorial() : node.KillTweens();
    }
    void Fell(ExtractableResource& node) const override { node.ExtractFully(); }

    Nodes _resources;                   ///< the nodes to watch; ignored when a switch names others
    bool _findInGeneratedChunk = false; ///< watches the node that is the main goal of the expedition
    bool _findChests = false;           ///< watches the chests of the scene
    bool _findChestType = false;        ///< with `_findChests`: only those of `_chestType`
    ExtractableResource::ChestType _chestType = ExtractableResource::ChestType::Wood;
    /// Stops all of them blinking at the first hit on one; false: each at its own first hit.
    bool _removeBlinkOnAllGroup = false;
};
DESCRIBE(OnResorcesExtract)
{
    FIELDS(_resources, _findInGeneratedChunk, _findChests, _findChestType, _chestType, _useBlinkTutorial,
           _removeBlinkOnAllGroup, _useInitDelay, _initDelay);
}
