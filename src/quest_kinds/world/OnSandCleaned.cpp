#include "kernel/world/KeyReferenceObject.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"

/// Waits until a patch of sand is cleaned. One that is gone counts as cleaned.
class OnSandCleaned final : public Condition, public IConditionTutorial {
public:
    DESCRIBED(OnSandCleaned);

    void InitCondition(SceneObject&) override
    {
        if (!FindSand()) return CompleteCondition();
        _sandPlane->OnCleaned.Add(this, &Condition::CompleteCondition);
        if (_isFailure) return void(_sandPlane->OnFailure.Add(this, &Condition::CompleteCondition));
        ReportProgress();
        _sandPlane->OnCleaning.Add(this, &OnSandCleaned::ReportProgress);
    }

    void ForceCompleteCondition() override
    {
        OverrideTargetsSavesAsComplete();
        CompleteCondition();
    }

    void OverrideTargetsSavesAsComplete() override
    {
        if (!_isFailure && FindSand()) _sandPlane->ForceClean();
    }

    void ShowTutorial() override
    {
        if (_sandPlane) _sandPlane->ShowTutorialToSand();
    }

private:
    /// False when there is none to be cleaned.
    bool FindSand()
    {
        if (_useKey) _sandPlane = _key.Reference();
        return _sandPlane && !_sandPlane->IsCleaned;
    }
    void ReportProgress()
    {
        const float progress = _sandPlane->CleaningProgressNormalized();
        SetProgress(progress);
        if (_isBegun && progress > 0) CompleteCondition();
    }

    bool _useKey = false; ///< takes the patch from `_key`, not from `_sandPlane`
    KeyReferenceObject<SandPlaneGameplay> _key;
    Ref<SandPlaneGameplay> _sandPlane;
    /// Passes also when the sand has blinked, as it does when his gun can't dig it, and after a hint. Has no progress.
    bool _isFailure = false;
    bool _isBegun = false; ///< passes as soon as some of the sand is gone
};
DESCRIBE(OnSandCleaned) { FIELDS(_useKey, _key, _sandPlane, _isFailure, _isBegun); }
