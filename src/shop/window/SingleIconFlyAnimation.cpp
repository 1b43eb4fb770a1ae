/*
 * Plays the swap of two shop cards as one tween sequence, while a copy of the icon travels between
 * them. Both `Animate` overloads pack their arguments into a `Flight` for `Fly`, which ends an
 * earlier flight of the same shrinking card and builds the new sequence. The copy follows two
 * curves, to a middle point and then to the target icon, in positions local to `_iconRoot`. The
 * real icons are transparent while the copy stands in for them.
 */
#include "shop/window/SingleIconFlyAnimation.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/layout/Layout.hpp"
#include "shop/packs/gold/UiGoldPackView.hpp"
#include <algorithm>

DESCRIBE(SingleIconFlyAnimation::Smoothing) { FIELDS(start, finish); }
DESCRIBE(SingleIconFlyAnimation)
{
    FIELDS(_iconRoot, _rootToRebuild, _iconTemplate, _startDelay, _hideDuration, _hideEase, _hideOvershoot,
           _showDuration, _showEase, _showOvershoot, _iconPathHorizontalOffset, _smoothOnHide, _iconHideDuration,
           _iconEaseOnHide, _smoothOnShow, _iconShowDuration, _iconEaseOnShow, _iconBounceValue, _iconBounceDuration,
           _iconBounceEase);
}

void SingleIconFlyAnimation::Animate(UiGoldPackView& view, std::function<void()> onHidden)
{
    // Reads the current state anew at every call, so once `onHidden` has turned the card, the icon
    // heads for the face that is then shown.
    const auto getFinish = [this, card = Ref(&view)] { return GetFinishPosition(card->CurrentState().Icon()); };
    Fly({&view.ViewRoot(),
         &view.ViewRoot(),
         &view.CurrentState().Icon(),
         &view.GetStateData(!view.IsActivated()).Icon(),
         {_iconPathHorizontalOffset, 0},
         getFinish,
         std::move(onHidden)});
}

void SingleIconFlyAnimation::Animate(Element& startViewRect, Element& finishViewRect, Image& currentIcon,
                                     Image& targetIcon, std::function<void()> onHidden)
{
    const Vector2 start = GetFinishPosition(currentIcon);
    // The first leg keeps its x and covers half the height: from (100, 400) to a target at y 200,
    // the middle is (100, 300).
    const Vector2 middle{start.x, (start.y + GetFinishPosition(targetIcon).y) / 2};
    // Flat from the start, since `Fly` scales this card up from whatever scale it has.
    finishViewRect.Owner().SetLocalScale({1, 0, 1});
    const auto getFinish = [this, icon = Ref(&targetIcon)] { return GetFinishPosition(*icon); };
    Fly({&startViewRect, &finishViewRect, &currentIcon, &targetIcon, middle, getFinish, std::move(onHidden)});
}

void SingleIconFlyAnimation::Fly(const Flight& flight)
{
    Tween& running = _activeTweens[flight.from->GetId()];
    running.Kill();
    const Ref<Image> icon = &CopyIcon(*flight.fromIcon);
    const Vector2 start = icon->GetAnchoredPosition(), startSize = icon->GetSize();
    // `flight` is captured by value: the tweens still run when the caller's temporary is gone.
    const auto leave = [=, this](float value) {
        icon->SetAnchoredPosition(CalculateLocalPosition(value, start, flight.middle, _smoothOnHide));
    };
    const auto land = [=, this](float value) {
        icon->SetAnchoredPosition(CalculateLocalPosition(value, flight.middle, flight.getFinish(), _smoothOnShow));
        // An ease that overshoots can pass values beyond 0 to 1. The size is clamped against that,
        // while the position may swing past its end.
        icon->SetSize(startSize + (flight.toIcon->GetSize() - startSize) * std::clamp(value, 0.0f, 1.0f));
    };

    Sequence all(flight.from->Owner());
    all.Wait(_startDelay).Then([flight] { flight.fromIcon->SetAlpha(0); });
    all.Append(Tween::Scale(flight.from->Owner(), 0, _hideDuration).Ease(_hideEase, _hideOvershoot));
    all.Join(Tween::Value(*icon, 0, 1, _iconHideDuration, leave).Ease(_iconEaseOnHide));
    // The order matters: the callback swaps the cards, the layout then moves them to their places,
    // and the second leg aims at those places.
    all.Then([flight, this] {
        if (flight.onHidden) flight.onHidden();
        if (_rootToRebuild) Layout::ArrangeNow(*_rootToRebuild);
        flight.toIcon->SetAlpha(0);
    });
    all.Append(Tween::Value(*icon, 0, 1, _iconShowDuration, land).Ease(_iconEaseOnShow));
    all.Join(Tween::Scale(flight.to->Owner(), 1, _showDuration).Ease(_showEase, _showOvershoot));
    all.Join(Tween::Rotation(icon->Owner(), flight.toIcon->Owner().GetRotation(), _showDuration)
                 .Ease(_showEase, _showOvershoot));
    all.Append(Tween::PunchScale(icon->Owner(), Vector3::one * _iconBounceValue, _iconBounceDuration, 0, 0)
                   .Ease(_iconBounceEase));
    all.Then([flight] {
        for (const auto& image : {flight.fromIcon, flight.toIcon}) image->SetAlpha(1);
    });
    running = all.Unscaled().EndWith(*this).EndWith(*flight.to).OnEnd([icon] { icon->Owner().Destroy(); });
}

Image& SingleIconFlyAnimation::CopyIcon(const Image& original) const
{
    Image& icon = _iconTemplate->Owner().Copy(&_iconRoot->Owner()).Require<Image>();
    icon.Owner().SetActive(true);
    icon.SetSprite(original.GetSprite());
    icon.SetSize(original.GetSize());
    icon.SetAnchoredPosition(GetFinishPosition(original));
    icon.Owner().SetRotation(original.Owner().GetRotation());
    return icon;
}

// Goes through world space, so that icons under different parents can be compared.
Vector2 SingleIconFlyAnimation::GetFinishPosition(const Image& icon) const
{
    const Vector3 place = _iconRoot->Owner().ToLocal(icon.Owner().GetPosition());
    return {place.x, place.y};
}

// A cubic Bezier curve. Its two inner control points are moved from one end towards the other by a
// share for each axis. From (0, 0) to (100, 200) with the shares (1, 0) and (0, 0) they are (100,
// 0) and (100, 200), so the value 0.5 gives (87.5, 100).
Vector2 SingleIconFlyAnimation::CalculateLocalPosition(float value, Vector2 start, Vector2 finish,
                                                       const Smoothing& smoothing)
{
    const auto towards = [](Vector2 from, Vector2 to, Vector2 share) {
        return Vector2{from.x + std::clamp(share.x, 0.0f, 1.0f) * (to.x - from.x),
                       from.y + std::clamp(share.y, 0.0f, 1.0f) * (to.y - from.y)};
    };
    const float t = value, u = 1 - value;
    return start * (u * u * u) + towards(start, finish, smoothing.start) * (3 * u * u * t) +
           towards(finish, start, smoothing.finish) * (3 * u * t * t) + finish * (t * t * t);
}
