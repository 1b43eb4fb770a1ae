#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/expeditions/AwayCondition.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include <algorithm>

/// Is met if certain treasures have all been found as the step begins. That is asked again each time the player comes
/// home.
class IsTreasuresComplete final : public AwayCondition, public IConditionProgressCount {
public:
    DESCRIBED(IsTreasuresComplete);

    void InitCondition(SceneObject&) override
    {
        _hasCount = int(std::ranges::count_if(_threasures, [](const auto& one) { return one->IsComplete(); }));
        SetProgress(_hasCount, maxCount());
        if (_hasCount == maxCount()) CompleteCondition();
    }

    void ShowTutorial() override
    {
        CameraStaticService::ShowTutorCamera(_needKey ? _key.Reference() : _tutorTarget.Get());
    }
    int currentCount() const override { return _hasCount; }
    int maxCount() const override { return int(_threasures.size()); }

private:
    std::vector<Ref<ExpeditionTreasureType>> _threasures;
    bool _needKey = false; ///< shows the object of `_key` as hint, not `_tutorTarget`
    KeyReferenceObject<SceneObject> _key;
    Ref<SceneObject> _tutorTarget;

    int _hasCount = 0;
};
DESCRIBE(IsTreasuresComplete) { FIELDS(_threasures, _needKey, _key, _tutorTarget); }
