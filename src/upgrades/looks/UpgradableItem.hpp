#pragma once
#include "engine/object/Component.hpp"

class FxServiceSpawn;

/// Gives a thing, such as a dorm, the look of its level. It saves nothing: at each start its owner calls `UpLevel` or
/// `Reach` once for each level that was reached.
class UpgradableItem final : public Component {
public:
    DESCRIBED(UpgradableItem);
    enum class TypeShow : int { Parent, Childs };
    /// Times are seconds.
    struct UpgradeLevel {
        TypeShow typeShow = TypeShow::Parent; ///< lets the graphics grow as a whole, or child after child
        bool isReplaceGraphic = false;        ///< removes the graphics of the previous level, unless it shows them, too
        float showTime = 0.25f;
        float delayStep = 0; ///< seconds from child to child
        float hideTime = 0.15f;
        bool isShowAndHideInParallel = false; ///< shows the new graphics while the old ones are still shrinking
        /// What this level looks like; may be missing. `_isDestroyOldLevels` says whether it is a template.
        Ref<SceneObject> levelTemplate;
        /// Name of one more object below the item. It is off until this level is reached.
        std::string graphicsFindByName;
        bool useAction = false;
        SceneEvent<> action;
        Ref<SceneObject> lastLevelObject; ///< set by code when the level is reached: the object that shows it
        DESCRIBED(UpgradeLevel);
    };
    /// How a level came: in play, with or without animation, or from a save.
    enum class Arrival { Animated, Plain, Restored };

    Event<> onInitAction;
    Event<int> onUpgradeAction; ///< raised with `Level` at each `Reach`, even after the last level

    /// Called when the item wakes, or by the first `Reach` if that comes earlier. Further calls do nothing.
    void Init();
    /// Reaches the next level. `disableAnimation`: the level counts as restored from a save.
    void UpLevel(bool disableAnimation) { Reach(disableAnimation ? Arrival::Restored : Arrival::Animated); }
    void Reach(Arrival arrival);

    /// How many levels are reached. Beware: if `Reach` is called again after the last level, this number is one too low
    /// from then on.
    int Level() const { return _currentLevel; }
    int CountLevels() const { return int(_upgradeLevels.size()); }
    bool IsMaxLevel() const { return _currentLevel >= CountLevels(); }
    bool IsInit() const { return _isInit; }
    Arrival LastArrival() const { return _lastArrival; }
    std::vector<SceneObject*> GetGraphic(int level) const;
    Ref<SceneObject> FirstLevelTemplate() const
    {
        return CountLevels() > 0 ? _upgradeLevels[0].levelTemplate : nullptr;
    }

protected:
    void OnWake() override { Init(); }

private:
    Routine ReachLater(Arrival arrival);
    void Step(Arrival arrival);
    void SwapGraphics(bool isAnimated);
    void HideOld(const UpgradeLevel& level, const std::vector<SceneObject*>& shown, bool isAnimated);
    void ShowWhole(SceneObject& graphic, const UpgradeLevel& level, float delay);
    void ShowChildren(const std::vector<SceneObject*>& graphics, const UpgradeLevel& level, float delay) const;
    void Remove(SceneObject& graphic) const;

    bool _isUpLevelOnInit = false; ///< reaches the first level as soon as it wakes
    bool _isBounceOnUpgrade = false;
    /// True: a level's object is copied from a template, and destroyed when it is replaced. False: it stands in the
    /// scene, and is switched on and off.
    bool _isDestroyOldLevels = true;
    bool _isNotDisableOnInit = false; ///< what is below `_parentGraphic` is not switched off at the start
    int _needSkipFramesBeforeUpgradeCount = 0;
    Ref<SceneObject> _parentGraphic;
    Ref<FxServiceSpawn> _fxServiceSpawn; ///< may be missing
    SceneEvent<> _onInit, _onAnyUpgrade;
    /// Raised for each new graphic when it begins to grow, not when it has grown. Not raised with `TypeShow::Childs`.
    SceneEvent<SceneObject*> _onBuilt;
    std::vector<UpgradeLevel> _upgradeLevels;

    int _currentLevel = 0;
    bool _isPrepared = false, _isInit = false, _isMax = false;
    Arrival _lastArrival = Arrival::Restored;
    Vector3 _lastLocalScale;
};
ENUM_NAMES(UpgradableItem::TypeShow, Parent, Childs)
