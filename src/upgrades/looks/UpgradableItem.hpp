#pragma once
#include "engine/object/Component.hpp"

class FxServiceSpawn;

/// Makes a thing look like its level. It saves nothing: at each start its owner raises it again, once for each level.
class UpgradableItem final : public Component {
public:
    DESCRIBED(UpgradableItem);
    enum class TypeShow : int { Parent, Childs };
    /// Times are seconds.
    struct UpgradeLevel {
        TypeShow typeShow = TypeShow::Parent; ///< its graphics grow as a whole, or child after child
        bool isReplaceGraphic = false;        ///< the graphics of the level before it go
        float showTime = 0.25f;
        float delayStep = 0; ///< from child to child
        float hideTime = 0.15f;
        bool isShowAndHideInParallel = false; ///< the new ones do not wait for the old ones to go
        Ref<SceneObject> levelTemplate;       ///< see `_isDestroyOldLevels`; may be missing
        std::string graphicsFindByName;       ///< a further graphic, among the item's active descendants
        bool useAction = false;
        SceneEvent<> action;
        Ref<SceneObject> lastLevelObject; ///< not authored: what stands for it, once it is reached
        DESCRIBED(UpgradeLevel);
    };
    /// How a level comes.
    enum class Arrival { Animated, Plain, Restored };

    Event<> onInitAction;
    Event<int> onUpgradeAction; ///< with `Level`, at each step, also beyond the last level

    /// Called once: when it wakes, or before its first level.
    void Init();
    /// Without animation it counts as restored from a save, as it does during a `LevelReplay`.
    void UpLevel(bool disableAnimation) { Reach(disableAnimation ? Arrival::Restored : Arrival::Animated); }
    void Reach(Arrival arrival);

    int Level() const { return _currentLevel; } ///< how many are reached; one less after a step beyond the last
    int CountLevels() const { return int(_upgradeLevels.size()); }
    bool IsMaxLevel() const { return _currentLevel >= CountLevels(); }
    bool IsInit() const { return _isInit; }
    Arrival LastArrival() const { return _lastArrival; }
    std::vector<SceneObject*> GetGraphic(int level) const;
    SceneObject* FirstLevelTemplate() const
    {
        return CountLevels() > 0 ? _upgradeLevels[0].levelTemplate.Get() : nullptr;
    }

protected:
    void OnWake() override { Init(); }

private:
    Routine ReachLater(Arrival arrival);
    void Step(Arrival arrival);
    void SwapGraphics(bool isAnimated);
    void HideOld(const UpgradeLevel& level, bool isAnimated);
    void ShowWhole(SceneObject& graphic, const UpgradeLevel& level, float delay);
    void ShowChildren(const std::vector<SceneObject*>& graphics, const UpgradeLevel& level, float delay) const;
    void Remove(SceneObject& graphic) const;

    bool _isUpLevelOnInit = false; ///< it begins with its first level
    bool _isBounceOnUpgrade = false;
    bool _isDestroyOldLevels = true;  ///< levels are templates, copied and destroyed; else objects, switched on and off
    bool _isNotDisableOnInit = false; ///< what stands below `_parentGraphic` stays on
    int _needSkipFramesBeforeUpgradeCount = 0;
    Ref<SceneObject> _parentGraphic;
    Ref<FxServiceSpawn> _fxServiceSpawn; ///< may be missing
    SceneEvent<> _onInit, _onAnyUpgrade;
    SceneEvent<SceneObject*> _onBuilt; ///< with each graphic that grows as a whole: for the ceremony
    std::vector<UpgradeLevel> _upgradeLevels;

    int _currentLevel = 0;
    bool _isPrepared = false, _isInit = false, _isMax = false;
    Arrival _lastArrival = Arrival::Restored;
    Vector3 _lastLocalScale;
};
ENUM_NAMES(UpgradableItem::TypeShow, Parent, Childs)
