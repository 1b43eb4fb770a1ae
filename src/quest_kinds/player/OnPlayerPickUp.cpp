/*
 * Keeps a list of the pickups still to be taken and completes the step once it is empty. The start
 * drops those that are already gone and listens to the rest, and each take removes its pickup.
 * Both paths end in the same report, which derives the progress from the length of the list and
 * the total fixed at the start.
 */
#include "items/elements/CommonItem.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "player/PlayerRoot.hpp"
#include "quest_kinds/shared/MissingItems.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include <algorithm>

/// Waits until the player has taken certain pickups. One that is off or gone counts as taken, so it saves nothing.
class OnPlayerPickUp final : public Condition,
                             public IConditionTutorial,
                             public IConditionProgressCount,
                             public IConditionQuestPanelRequirement {
public:
    DESCRIBED(OnPlayerPickUp);

    void InitCondition(SceneObject&) override
    {
        if (_useKey) {
            _resources.clear();
            for (const auto& key : _resourceKeys) _resources.push_back(key.Reference());
        }
        // Must come before the next line drops what is gone, so that this counts as done: of 5
        // pickups with 2 gone, the progress begins at 2 of 5.
        _needCount = int(_resources.size());
        std::erase_if(_resources, [](const auto& pickup) { return !pickup || !pickup->Owner().IsActive(); });
        // The handler holds its own copy of the reference, since `OnTake` erases the matching
        // element from the list while it compares with it.
        for (const auto& pickup : _resources) pickup->onTake.Add(this, [this, pickup] { OnTake(pickup); });
        // Completes the step at once if nothing is left to take, also when the list was empty from
        // the beginning.
        Report();
    }

    void ShowTutorial() override
    {
        const Ref player = PlayerRoot::Find();
        if (!player) return;
        const auto distance = [player](const Ref<PickUpResource>& pickup) {
            // A pickup that no longer exists sorts last. If none exists, the nearest is still an
            // empty reference, hence the second check below.
            return pickup ? Distance(pickup->Owner().GetPosition(), player->GetPosition()) : INFINITY;
        };
        const auto nearest = std::ranges::min_element(_resources, {}, distance);
        if (nearest != _resources.end() && *nearest) CameraStaticService::ShowTutorCamera(&(*nearest)->Owner());
    }

    int currentCount() const override { return _needCount - int(_resources.size()); }
    int maxCount() const override { return _needCount; }
    std::shared_ptr<IRequirement> GetRequirements() override
    {
        return _missing.Follow(_requirement.Get(), _requirementCount);
    }

private:
    void OnTake(const Ref<PickUpResource>& pickup)
    {
        std::erase(_resources, pickup);
        Report();
    }

    void Report()
    {
        SetProgress(currentCount(), _needCount);
        if (_resources.empty()) CompleteCondition();
    }

    std::vector<Ref<PickUpResource>> _resources; ///< the pickups that he has to take
    bool _useKey = false;                        ///< takes the pickups from `_resourceKeys`, not from `_resources`
    std::vector<KeyReferenceObject<PickUpResource>> _resourceKeys;
    Ref<CommonItem> _requirement; ///< listed below the quest panel, `_requirementCount` of it; may be none
    int _requirementCount = 0;

    int _needCount = 0;
    MissingItems _missing;
};
DESCRIBE(OnPlayerPickUp) { FIELDS(_resources, _useKey, _resourceKeys, _requirement, _requirementCount); }
