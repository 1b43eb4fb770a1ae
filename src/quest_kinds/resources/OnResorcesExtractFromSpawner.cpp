#include "quest_kinds/resources/FellingCondition.hpp"
#include "resources/nodes/ExtractableResourceSpawn.hpp"

/// Waits until the player has felled the nodes of a group of spawn points, whether or not they have been made yet.
class OnResorcesExtractFromSpawner final : public FellingCondition<ExtractableResourceSpawn> {
public:
    DESCRIBED(OnResorcesExtractFromSpawner);

private:
    void SetUp() override
    {
        if (_useParent && !FindParent()) return CompleteCondition();
        Watch(_useParent ? FindBelow<ExtractableResourceSpawn>(*FindParent()) : _resourcesSpawn);
        if (_isAny && currentCount() > 0) CompleteCondition();
    }

    bool IsStanding(ExtractableResourceSpawn& spawn) const override { return !spawn.IsDestroyed(); }
    float GetHealth(ExtractableResourceSpawn& spawn) const override { return spawn.NormalizedHealth(); }
    void Subscribe(ExtractableResourceSpawn& spawn) override
    {
        spawn.OnDamagedEvent.Add(this, [this, &spawn](ExtractableResource*) { OnHit(spawn, true); });
        spawn.OnDestroyEvent.Add(this, [this](ExtractableResource*, ExtractableResourceSpawn* own) { OnFall(*own); });
    }
    void SetBlinking(ExtractableResourceSpawn& spawn, bool blinks) const override { spawn.SetBlinkTutorial(blinks); }
    void Fell(ExtractableResourceSpawn& spawn) const override { spawn.ExtractResourceFully(); }

    Nodes _resourcesSpawn; ///< the spawn points to watch, without `_useParent`
};
DESCRIBE(OnResorcesExtractFromSpawner) { FIELDS(_resourcesSpawn, _useBlinkTutorial, _useInitDelay, _initDelay); }
