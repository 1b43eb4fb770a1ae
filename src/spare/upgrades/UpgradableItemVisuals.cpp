/*
 * On the first frame, or once the item is initialised if that is later, the decorations for the
 * levels already reached are built without animation; after that, upgrades add the next ones. A
 * step first removes pieces of earlier decorations, then copies its template under the root. The
 * length of `_spawnedVisuals` is the number of steps done, so a step runs once and in order, and a
 * repeated or lower level changes nothing.
 */
#include "engine/time/Sequence.hpp"
#include "upgrades/looks/UpgradableItem.hpp"

/// Decorates an item further at each of its levels, and clears pieces of the earlier decorations away. Times are
/// seconds.
class UpgradableItemVisuals final : public Component {
public:
    DESCRIBED(UpgradableItemVisuals);
    static constexpr int order = 9999;
    enum class ObjectNameCompareType : int { Strict, ContainsName };
    enum class DestroyObjectType : int { FirstOnly, All };
    /// An object, or children of the earlier decorations by their name.
    struct DestroyObjectData {
        bool _useObjectReference = false;
        Ref<SceneObject> _objectToDestroy;
        std::string _objectName;
        ObjectNameCompareType _nameCompareType = ObjectNameCompareType::Strict;
        DestroyObjectType _destroyType = DestroyObjectType::FirstOnly;
        DESCRIBED(DestroyObjectData);
    };
    struct VisualsData {
        std::vector<DestroyObjectData> _objectsToDestroy;
        Ref<SceneObject> _visualsTemplate; ///< may be missing
        bool _animateEveryChild = true;
        float _delayBetweenChilds = 0.1f;
        // Holds back only the new decoration; the clearing of old pieces starts after
        // `_startAnimationsDelay` alone.
        float _startStepDelay = 0;
        DESCRIBED(VisualsData);
    };

    void UpdateVisuals(int level, bool useAnimation);

protected:
    void OnFirstFrame() override;

private:
    void FollowItem();
    void FindPieces(const DestroyObjectData& wanted, std::vector<SceneObject*>& pieces) const;
    void RemovePieces(const VisualsData& level, bool useAnimation) const;
    void Spawn(const VisualsData& level, bool useAnimation);
    void PopIn(SceneObject& piece, float delay) const;

    Ref<UpgradableItem> _upgradableItem;
    Ref<SceneObject> _visualsRoot; ///< none = its own object
    int _levelOffset = 1;          ///< the item's level at which the first decoration comes
    std::vector<VisualsData> _levels;
    float _startAnimationsDelay = 0;
    float _showTime = 0.25f;
    Ease _showEase = OutBack;
    float _showEaseValue = usualOvershoot;
    bool _useJumpAnimation = true; ///< pieces appear in the air and drop into place
    float _jumpValue = 1.5f;       ///< metres
    Ease _jumpEase = InSine;
    // When off, old pieces vanish at once even if the new ones are animated.
    bool _useHideAnimation = true;
    float _hideTime = 0.15f;
    Ease _hideEase = InBack;

    std::vector<Ref<SceneObject>> _spawnedVisuals; ///< one for each decoration reached; none where it has no template
};
ENUM_NAMES(UpgradableItemVisuals::ObjectNameCompareType, Strict, ContainsName)
ENUM_NAMES(UpgradableItemVisuals::DestroyObjectType, FirstOnly, All)

DESCRIBE(UpgradableItemVisuals::DestroyObjectData)
{
    FIELDS(_useObjectReference, _objectToDestroy, _objectName, _nameCompareType, _destroyType);
}
DESCRIBE(UpgradableItemVisuals::VisualsData)
{
    FIELDS(_objectsToDestroy, _visualsTemplate, _animateEveryChild, _delayBetweenChilds, _startStepDelay);
}
DESCRIBE(UpgradableItemVisuals)
{
    FIELDS(_upgradableItem, _visualsRoot, _levelOffset, _levels, _startAnimationsDelay, _showTime, _showEase,
           _showEaseValue, _useJumpAnimation, _jumpValue, _jumpEase, _useHideAnimation, _hideTime, _hideEase);
}

void UpgradableItemVisuals::OnFirstFrame()
{
    // An item that is already initialised is followed directly, because its event may have been
    // raised before this frame.
    if (_upgradableItem->IsInit())
        FollowItem();
    else
        _upgradableItem->onInitAction.Add(this, &UpgradableItemVisuals::FollowItem);
}

void UpgradableItemVisuals::FollowItem()
{
    // Catches up before listening, so the upgrades heard later continue from the decorations that
    // already stand.
    UpdateVisuals(_upgradableItem->Level(), false);
    _upgradableItem->onUpgradeAction.Add(this, [this](int level) {
        UpdateVisuals(level, _upgradableItem->LastArrival() != UpgradableItem::Arrival::Restored);
    });
}

void UpgradableItemVisuals::UpdateVisuals(int level, bool useAnimation)
{
    // With an offset of 1 and three entries, level 2 runs entries 0 and 1 and stops at entry 2, as
    // 2 + 1 is above 2. A jump over several levels runs the steps in between too.
    for (int next = int(_spawnedVisuals.size()); next < int(_levels.size()) && next + _levelOffset <= level; ++next) {
        // Must come before the spawning: the search by name then sees only earlier decorations,
        // and pieces of the new one with the same name stay.
        RemovePieces(_levels[next], useAnimation && _useHideAnimation);
        Spawn(_levels[next], useAnimation);
    }
}

// ---- Clearing away

void UpgradableItemVisuals::FindPieces(const DestroyObjectData& wanted, std::vector<SceneObject*>& pieces) const
{
    // If the reference is wanted but empty, the search by name below is used instead.
    if (wanted._useObjectReference && wanted._objectToDestroy) return pieces.push_back(wanted._objectToDestroy.Get());
    const bool isStrict = wanted._nameCompareType == ObjectNameCompareType::Strict;
    // Goes from the oldest decoration to the newest and looks at direct children only. `FirstOnly`
    // ends the whole search at its first match, not the search in one decoration.
    for (const Ref<SceneObject>& decoration : _spawnedVisuals) {
        if (!decoration) continue;
        for (const auto& child : decoration->GetChildren()) {
            // True for a child that does not match. For the name "Ram", `Strict` passes over
            // "Ramp" while `ContainsName` takes it.
            if (isStrict ? child->name != wanted._objectName
                         : child->name.find(wanted._objectName) == std::string::npos)
                continue;
            pieces.push_back(child.get());
            if (wanted._destroyType == DestroyObjectType::FirstOnly) return;
        }
    }
}

void UpgradableItemVisuals::RemovePieces(const VisualsData& level, bool useAnimation) const
{
    std::vector<SceneObject*> pieces;
    // The pieces are gathered before any is destroyed, so no list of children changes while it is
    // being walked.
    for (const DestroyObjectData& wanted : level._objectsToDestroy) FindPieces(wanted, pieces);
    float delay = _startAnimationsDelay;
    for (SceneObject* piece : pieces) {
        if (!useAnimation) {
            piece->DestroyNow();
            continue;
        }
        // A piece may still be popping in; its tweens are brought to their end first, so that they
        // do not work on the scale against the shrinking.
        Tween::CompleteAllOf(*piece);
        Tween::Scale(*piece, 0, _hideTime).Ease(_hideEase).Delay(delay).OnComplete([piece] { piece->Destroy(); });
        // Pieces leave one after another: with a start delay of 0.2 and a step of 0.1 they begin
        // to shrink at 0.2, 0.3 and 0.4.
        delay += level._delayBetweenChilds;
    }
}

// ---- Decorating

void UpgradableItemVisuals::Spawn(const VisualsData& level, bool useAnimation)
{
    SceneObject* const root = _visualsRoot ? _visualsRoot.Get() : &Owner();
    SceneObject* const decoration = level._visualsTemplate ? &level._visualsTemplate->Copy(root) : nullptr;
    // A missing template is stored as null too. Without that entry the count of steps done would
    // fall behind, and the next update would run this step again.
    _spawnedVisuals.push_back(decoration);
    if (!decoration || !useAnimation) return;

    float delay = level._startStepDelay + _startAnimationsDelay;
    // The decoration pops in as one piece, or else its direct children follow each other at
    // intervals of `_delayBetweenChilds`.
    if (!level._animateEveryChild) return PopIn(*decoration, delay);
    for (const auto& child : decoration->GetChildren()) {
        PopIn(*child, delay);
        delay += level._delayBetweenChilds;
    }
}

void UpgradableItemVisuals::PopIn(SceneObject& piece, float delay) const
{
    constexpr float hoverTime = 0.3f;
    // The scale that the piece has now is the goal, so a template of any size grows to its own
    // scale and not to one.
    Tween::Scale(piece, piece.GetLocalScale(), _showTime).From(0).Ease(_showEase, _showEaseValue).Delay(delay);
    if (!_useJumpAnimation) return;
    const Vector3 place = piece.GetLocalPosition();
    // The fall starts `hoverTime` after the growth. With no delay and a show time of 0.25, the
    // piece grows from 0 to 0.25 and falls from 0.3 to 0.55, ending where the template had it.
    Tween::LocalPosition(piece, place, _showTime)
        .From(place + Vector3::up * _jumpValue)
        .Ease(_jumpEase)
        .Delay(delay + hoverTime);
}
