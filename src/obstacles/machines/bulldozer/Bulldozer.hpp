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

/// The bulldozer has two panels: one sells repairs, the other sells moves. Only one of them is open at a time, and none
/// before the garage is built. Each move that he buys plays the next stage, such as a drive. Saves the levels of both
/// panels. At later starts of the game, everything stands where the stages have left it. Switch this object on before
/// the garage is built.
///
/// The stages have a .cpp file of their own.
class Bulldozer final : public Component,
                        public IUpgradePanelHolder,
                        public ISaveable,
                        public IActorBulldozerWorkPlace {
public:
    DESCRIBED(Bulldozer);
    /// The levels of both panels at which the next thing to buy is a move. At all others it is a repair.
    struct EnableMovePanelSettings {
        int upgradePanelLevel = 0, movePanelLevel = 0;
        DESCRIBED(EnableMovePanelSettings);
    };
    struct SaveData {
        int level = 0, moveLevel = 0;
        DESCRIBED(SaveData);

        bool IsSound() const { return level >= 0 && moveLevel >= 0; }
    };
    Event<bool> IsMoving; ///< true when a drive along a spline begins, false when the last one ends

    // Called by scenes and animation clips
    void UpMoveLevel(); ///< plays the next stage, even if nobody has paid for it
    void EndSpline();   ///< to be called when the spline follower has reached the end
    void StartFrontTool(int animId);
    void StopFrontTool() { StartFrontTool(-1); }
    void SetProcessState(bool state) { _isProcess = state; }
    void PlayCameraShake(float strength);

    Ref<UpgradePanel> upgradePanel() const override { return _upgradePanel; }
    PopupInfo GetPopupInfo() const override { return {}; }
    void SetInfo(IInventory* inventory) override;
    std::vector<LevelInfo> GetLevelsInfo() const override;
    std::vector<LevelInfo> GetMoveLevelsInfo() const;
    void OnUpgrade() override { UpLevel(false); }

    std::string Save() override;

    // For the driver
    void SetActive(SceneObject*) override {}
    bool InProgress() const override { return _isProcess; }
    bool IsComplete() const override { return false; }
    bool IsBuilded() const override;
    bool IsBuilding() const override;
    bool IsBackward() const override { return _isBackward; }
    bool IsUsingCrane() const override { return _isUsingCrane; }
    Ref<SceneObject> HeadTarget() const override { return _headTarget; }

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
    const Stage* CurrentStage() const; ///< none before the first stage and after the last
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

    std::string _key = "Bulldozer"; ///< both panels show this label
    Ref<UpgradePanel> _upgradePanel, _moveUpgradePanel;
    Ref<UpgradeRecipe> _recipe, _moveRecipe;
    Ref<UpgradableItem> _upgradableItem;
    Ref<Building> _building; ///< the garage
    Ref<AnimatedEdges> _animatedEdges;
    Ref<SplineFollower> _splineFollower;
    std::vector<EnableMovePanelSettings> _enableMovePanelSettings;
    std::vector<Stage> _bulldozerMoveStages;
    /// One icon for each level; both panels use this list. The first move has the first icon, but the first repair has
    /// the second.
    std::vector<Ref<Sprite>> _levelIcons;

    int _level = 0, _moveLevel = 0;
    Ref<Animator> _animator; ///< animator of the present model; may be none
    std::size_t _stepIndex = 0;
    Tween _acceleration;
    bool _isInStage = false;
    bool _isProcess = false, _isBackward = false, _isUsingCrane = false;
    Ref<SceneObject> _headTarget;
};
