#pragma once
#include "engine/object/Component.hpp"

class FxServiceSpawn;

/// Makes a thing look like its level. It saves nothing: at each start its owner calls `UpLevel` or `Reach` once for
/// each level that was reached.
class UpgradableItem final : public Component {
public:
    DESCRIBED(UpgradableItem);
    enum class TypeShow : int { Parent, Childs };
    /// Times are seconds.
    struct UpgradeLevel {
        TypeShow typeShow = TypeShow::Parent; ///< lets the graphics grow as a whole, or child after child
        bool isReplaceGraphic = false;        ///< removes the graphics of the previous level
        float showTime = 0.25f;
        float delayStep = 0; ///< seconds from child to child
        float hideTime = 0.15f;
        bool isShowAndHideInParallel = false; ///< shows the new graphics while the old ones are still shrinking
        Ref<SceneObject> levelTemplate;       ///< the graphics, see `_isDestroyOldLevels`; may be missing
        std::string graphicsFindByName;       ///< name of one more object to show; must be active, below the item
        bool useAction = false;
        SceneEvent<> action;
        Ref<SceneObject> lastLevelObject; ///< not authored: the object that shows this level, once reached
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

    /// How many levels are reached. A needless `Reach` after the last level lowers this number by one.
    int Level() const { return _currentLevel; }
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

    bool _isUpLevelOnInit = false; ///< reaches the first level as soon as it wakes
    bool _isBounceOnUpgrade = false;
    bool _isDestroyOldLevels = true;  ///< copies levels from templates; otherwise switches their objects on and off
    bool _isNotDisableOnInit = false; ///< at the start, does not switch off what is below `_parentGraphic`
    int _needSkipFramesBeforeUpgradeCount = 0;
    Ref<SceneObject> _parentGraphic;
    Ref<FxServiceSpawn> _fxServiceSpawn; ///< may be missing
    SceneEvent<> _onInit, _onAnyUpgrade;
    SceneEvent<SceneObject*> _onBuilt; ///< raised for each graphic that begins to grow, except with `TypeShow::Childs`
    std::vector<UpgradeLevel> _upgradeLevels;

    int _currentLevel = 0;
    bool _isPrepared = false, _isInit = false, _isMax = false;
    Arrival _lastArrival = Arrival::Restored;
    Vector3 _lastLocalScale;
};
ENUM_NAMES(UpgradableItem::TypeShow, Parent, Childs)
