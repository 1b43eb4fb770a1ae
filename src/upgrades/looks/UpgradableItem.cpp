/*
 * Takes an item through its levels one step at a time and switches, copies or removes the graphics
 * that show them. Waking and `Reach` both go through `Init`, which clears the starting look;
 * `Reach` then runs `Step` at once or some frames later. `Step` settles the level's object, has
 * `SwapGraphics` hide the old look and show the new one, and raises the events last. During the
 * swap `_currentLevel` is the index of the level being shown; after it, the number of levels
 * reached.
 */
#include "upgrades/looks/UpgradableItem.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/effects/FxServiceSpawn.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "upgrades/LevelReplay.hpp"
#include <algorithm>
#include <span>

DESCRIBE(UpgradableItem::UpgradeLevel)
{
    FIELDS(typeShow, isReplaceGraphic, showTime, delayStep, hideTime, isShowAndHideInParallel, levelTemplate,
           graphicsFindByName, useAction, action);
}

DESCRIBE(UpgradableItem)
{
    FIELDS(_isUpLevelOnInit, _isBounceOnUpgrade, _isDestroyOldLevels, _isNotDisableOnInit,
           _needSkipFramesBeforeUpgradeCount, _parentGraphic, _fxServiceSpawn, _onInit, _onAnyUpgrade, _onBuilt,
           _upgradeLevels);
    OPERATIONS(UpLevel);
}

void UpgradableItem::Init()
{
    // The flag is set before the work, because `UpLevel` below comes back here through `Reach` and
    // must return at once.
    if (std::exchange(_isPrepared, true)) return;
    std::vector<SceneObject*> named; // only switched off, as no template would bring them back
    // No level has its `lastLevelObject` yet, so `GetGraphic` yields only objects found by name
    // here.
    for (int level = 0; level < CountLevels(); ++level)
        for (SceneObject* graphic : GetGraphic(level)) named.emplace_back(graphic)->SetActive(false);
    // Runs from the last child to the first, so that a child leaving the list does not shift those
    // still to be visited.
    if (CountLevels() > 0 && _parentGraphic && (_isDestroyOldLevels || !_isNotDisableOnInit))
        for (std::size_t i = _parentGraphic->GetChildren().size(); i-- > 0;)
            if (SceneObject* child = _parentGraphic->GetChildren()[i].get(); !std::ranges::count(named, child))
                Remove(*child);
    if (_isUpLevelOnInit) UpLevel(true);

    _isInit = true;
    _onInit();
    onInitAction();
}

// ---- Levels

void UpgradableItem::Reach(Arrival arrival)
{
    // With `_isUpLevelOnInit`, this may itself reach the first level, and the call then goes on to
    // the second.
    Init();
    if (LevelReplay::IsUnderWay()) arrival = Arrival::Restored;
    if (_needSkipFramesBeforeUpgradeCount < 1)
        Step(arrival);
    else
        ::StartRoutine(*this, ReachLater(arrival));
}

Routine UpgradableItem::ReachLater(Arrival arrival)
{
    // The level is picked in `Step`, after the wait, so `Level` keeps its old value until then.
    for (int i = 0; i < _needSkipFramesBeforeUpgradeCount; ++i) co_await NextFrame{};
    Step(arrival);
}

void UpgradableItem::Step(Arrival arrival)
{
    _lastArrival = arrival;
    const bool isAnimated = arrival == Arrival::Animated;
    // With three levels, the fourth call lowers the count from 3 to 2. The fifth then finds 2
    // below 3, and only `_isMax` keeps the last level from being built again.
    if (IsMaxLevel()) {
        Log::Warning("Max Level " + std::to_string(_currentLevel - 1), this);
        _isMax = true;
        _currentLevel = CountLevels() - 1;
    }
    if (!_isMax) {
        UpgradeLevel& level = _upgradeLevels[_currentLevel];
        const bool isCopied = _isDestroyOldLevels && level.levelTemplate;
        // Has to be set before the swap, since `GetGraphic` finds the new object through this
        // field.
        level.lastLevelObject = isCopied ? &level.levelTemplate->Copy(_parentGraphic.Get()) : level.levelTemplate.Get();
        SwapGraphics(isAnimated);
        // Raised after the swap, which uses it as an index, and before the action, which thus sees
        // the new `Level`.
        ++_currentLevel;
        if (level.useAction) level.action();
    } else if (CountLevels() > 0 && _upgradeLevels.back().useAction) {
        // Calls past the end repeat the last level's action.
        _upgradeLevels.back().action();
    }

    if (isAnimated && _fxServiceSpawn) _fxServiceSpawn->Spawn();
    onUpgradeAction(_currentLevel);
    _onAnyUpgrade();
}

// ---- Graphics

std::vector<SceneObject*> UpgradableItem::GetGraphic(int level) const
{
    std::vector<SceneObject*> graphics;
    if (level >= CountLevels()) {
        Log::Error("Не найден уровень UpgradableItem " + std::to_string(level), this);
        return graphics;
    }
    const UpgradeLevel& found = _upgradeLevels[std::max(level, 0)];
    if (!found.graphicsFindByName.empty())
        Owner().VisitSubtree(SceneObject::Search::All, [&](const SceneObject& object) {
            if (object.name == found.graphicsFindByName) graphics.push_back(const_cast<SceneObject*>(&object));
            return !graphics.empty();
        });
    if (found.lastLevelObject) graphics.push_back(found.lastLevelObject.Get());
    return graphics;
}

void UpgradableItem::SwapGraphics(bool isAnimated)
{
    if (isAnimated && _isBounceOnUpgrade) {
        // Running tweens are completed before the size is read. Otherwise a bounce caught at 0.9
        // would make 0.9 the new resting size, and the item would shrink with each interrupted
        // bounce.
        Tween::CompleteAllOf(Owner());
        const Vector3 size = Owner().GetLocalScale();
        Tween::Scale(Owner(), size, 0.25f).From(size * 0.9f).Ease(OutBack);
    }
    const UpgradeLevel& level = _upgradeLevels[_currentLevel];
    const std::vector<SceneObject*> graphics = GetGraphic(_currentLevel);
    // A level without graphics leaves the previous look standing, even with `isReplaceGraphic`.
    if (graphics.empty()) return;
    if (level.isReplaceGraphic && _currentLevel >= 1) HideOld(level, graphics, isAnimated);

    for (SceneObject* graphic : graphics) graphic->SetActive(true);
    if (!isAnimated) return;
    // With the default times, the new graphics wait 0.15 seconds for the old ones to shrink and
    // are full-grown after 0.4.
    const float delay = level.isReplaceGraphic && !level.isShowAndHideInParallel ? level.hideTime : 0;
    if (level.typeShow == TypeShow::Childs) return ShowChildren(graphics, level, delay);
    for (SceneObject* graphic : graphics) ShowWhole(*graphic, level, delay);
}

void UpgradableItem::HideOld(const UpgradeLevel& level, const std::vector<SceneObject*>& shown, bool isAnimated)
{
    const auto reached = std::span(_upgradeLevels).first(_currentLevel + 1); // the looks of some have left already
    // Unless two levels up to this one have a `levelTemplate`, nothing is hidden, not even a
    // graphic found by name.
    if (std::ranges::count_if(reached, [](const auto& any) { return bool(any.levelTemplate); }) < 2) return;
    // The old look shrinks the way its own level grew, whatever the new level uses.
    const bool byChildren = _upgradeLevels[_currentLevel - 1].typeShow == TypeShow::Childs;
    for (SceneObject* old : GetGraphic(_currentLevel - 1)) {
        // An object that shows both levels must stay.
        if (std::ranges::count(shown, old)) continue;
        if (!isAnimated) {
            Remove(*old);
            continue;
        }
        Tween::Call(*old, level.hideTime, [this, old] { Remove(*old); }).EndWith(*this);
        const auto shrink = [&](SceneObject& part) {
            const auto restore = [&part, size = part.GetLocalScale()] { part.SetLocalScale(size); };
            Tween::Scale(part, 0, level.hideTime).Ease(Linear).OnComplete(restore); // a later level may show it again
        };
        if (byChildren)
            for (const auto& child : old->GetChildren()) shrink(*child);
        else
            shrink(*old);
    }
}

void UpgradableItem::ShowWhole(SceneObject& graphic, const UpgradeLevel& level, float delay)
{
    // A graphic met at scale 0 has no size to grow to, so it takes the last one seen on this item.
    if (graphic.GetLocalScale() != Vector3()) _lastLocalScale = graphic.GetLocalScale();
    Tween::Scale(graphic, _lastLocalScale, level.showTime).From(0).Ease(OutBack).Delay(delay);
    _onBuilt(&graphic);
}

void UpgradableItem::ShowChildren(const std::vector<SceneObject*>& graphics, const UpgradeLevel& level,
                                  float delay) const
{
    for (const SceneObject* graphic : graphics) {
        // If the level also names an object, a graphic with the template's name is passed over, so
        // that the named object's children grow instead of the branch around them.
        const bool onlyHoldsTheNamed =
            !level.graphicsFindByName.empty() && level.levelTemplate &&
            StringUtilities::Replace(graphic->name, "(Clone)", "") == level.levelTemplate->name;
        if (onlyHoldsTheNamed) continue;
        for (const auto& child : graphic->GetChildren()) {
            if (!child->IsActive()) continue;
            Tween::Scale(*child, child->GetLocalScale(), level.showTime).From(0).Ease(OutBack).Delay(delay);
            // The delay runs on from one graphic to the next, and inactive children take no turn:
            // from 0.15 with a step of 0.1, the active ones start at 0.15, 0.25 and 0.35.
            delay += level.delayStep;
        }
    }
}

void UpgradableItem::Remove(SceneObject& graphic) const
{
    // Without `_isDestroyOldLevels` it is only switched off, so a later level can show the same
    // object again.
    graphic.SetActive(false);
    if (_isDestroyOldLevels) graphic.Destroy();
}
