#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/expeditions/AwayCondition.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include <algorithm>

/// Asks whether all of some treasures are found. It looks only when its step begins, as that does at each homecoming.
class IsTreasuresComplete final : public AwayCondition, public IConditionProgressCount {
public:
    DESCRIBED(IsTreasuresComplete);

    void InitCondition(SceneObject&) override
    {
        if (_needKey) _tutorTarget = _key.Reference();
        _hasCount = int(std::ranges::count_if(_threasures, [](const auto& one) { return one->IsComplete(); }));
        SetProgress(_hasCount, maxCount());
        if (_hasCount == maxCount()) CompleteCondition();
    }

    void ShowTutorial() override { CameraStaticService::ShowTutorCamera(_tutorTarget.Get()); }
    int currentCount() const override { return _hasCount; }
    int maxCount() const override { return int(_threasures.size()); }

private:
    std::vector<Ref<ExpeditionTreasureType>> _threasures;
    bool _needKey = false; ///< takes the target of the hint from `_key`, not from `_tutorTarget`
    KeyReferenceObject<SceneObject> _key;
    Ref<SceneObject> _tutorTarget;

    int _hasCount = 0;
};
DESCRIBE(IsTreasuresComplete) { FIELDS(_threasures, _needKey, _key, _tutorTarget); }
