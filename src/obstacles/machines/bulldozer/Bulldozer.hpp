#pragma once
#include "engine/time/Tween.hpp"
#include "obstacles/machines/bulldozer/BulldozerMoveStage.hpp"
#include "save/ISaveable.hpp"
#include "spots/IActorWorkPlace.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"

class AnimatedEdges;
class Animator;
class Building;
class SplineFollower;
class UpgradableItem;

/// A machine with two panels, of which one is open at a time once its garage stands: the first repairs it, the second
/// pays for its moves. Each move plays the next stage. It saves both levels; at each start it puts everything where
/// those stages have left it. Switch it on before its garage is built.
///
/// The stages have a .cpp file of their own.
class Bulldozer final : public Component,
                        public IUpgradePanelHolder,
                        public ISaveable,
                        public IActorBulldozerWorkPlace {
public:
    DESCRIBED(Bulldozer);
    /// Levels of both panels at which the one for moves is open.
    struct EnableMovePanelSettings {
        int upgradePanelLevel = 0, movePanelLevel = 0;
        DESCRIBED(EnableMovePanelSettings);
    };
    struct SaveData {
        int level = 0, moveLevel = 0;
        DESCRIBED(SaveData);

        bool IsSound() const { return level >= 0 && moveLevel >= 0; }
    };
    Event<bool> IsMoving; ///< along splines

    // For scenes and clips
    void UpMoveLevel(); ///< the next stage, paid or not
    void EndSpline();   ///< bind it to the end of the follower
    void StartFrontTool(int animId);
    void StopFrontTool() { StartFrontTool(-1); }
    void SetProcessState(bool state) { _isProcess = state; }
    void PlayCameraShake(float strength);

    UpgradePanel* upgradePanel() const override { return _upgradePanel.Get(); }
    PopupInfo GetPopupInfo() const override { return {}; }
    void SetInfo(IInventory* inventory) override;
    std::vector<LevelInfo> GetLevelsInfo() const override;
    std::vector<LevelInfo> GetMoveLevelsInfo() const;
    void OnUpgrade() override { UpLevel(false); }

    std::string Save() override;

    // As its driver sees it
    void SetActive(SceneObject*) override {}
    bool InProgress() const override { return _isProcess; }
    bool IsComplete() const override { return false; }
    bool IsBuilded() const override;
    bool IsBuilding() const override;
    bool IsBackward() const override { return _isBackward; }
    bool IsUsingCrane() const override { return _isUsingCrane; }
    SceneObject* HeadTarget() const override { return _headTarget.Get(); }

protected:
    void OnFirstFrame() override;

private:
    using Stage = BulldozerMoveStage;

    // Bulldozer.cpp
    void Load();
    void OnPanelLoaded();
    void UpLevel(bool disableAnimation);
    void EnableMovePanel();

    // BulldozerStages.cpp
    const Stage* CurrentStage() const; ///< none before the first, and beyond the last
    void SetMove();
    void EndStage();
    void Teleport(const Stage& stage);
    void Animate(const char* state) const;
    Routine DriveThroughPoints(const Stage* stage);
    void MoveBySpline();
    void PutOnSpline(const BulldozerSplineMove& step, float percent) const;
    void StartSpline(const BulldozerSplineMove& step);
    Routine WorkCrane(const Stage* stage);
    void RunActionStage(const Stage& stage);
    void MoveStagesLoad();
    void LoadStage(const Stage& stage);

    std::string _key = "Bulldozer"; ///< on both panels
    Ref<UpgradePanel> _upgradePanel, _moveUpgradePanel;
    Ref<UpgradeRecipe> _recipe, _moveRecipe;
    Ref<UpgradableItem> _upgradableItem;
    Ref<Building> _building; ///< its garage
    Ref<AnimatedEdges> _animatedEdges;
    Ref<SplineFollower> _splineFollower;
    std::vector<EnableMovePanelSettings> _enableMovePanelSettings;
    std::vector<Stage> _bulldozerMoveStages;
    std::vector<Ref<Sprite>> _levelIcons; ///< of the moves; the repairs begin with the second

    int _level = 0, _moveLevel = 0;
    Ref<Animator> _animator; ///< of its model; may be none
    std::size_t _stepIndex = 0;
    Tween _acceleration;
    bool _isInStage = false;
    bool _isProcess = false, _isBackward = false, _isUsingCrane = false;
    Ref<SceneObject> _headTarget;
};
