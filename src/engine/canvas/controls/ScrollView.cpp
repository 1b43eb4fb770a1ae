/*
 * Moves the content by finger, wheel, bar or code, and lets it glide on afterwards. Drags and
 * wheel steps act at once through `Move`; `OnAfterFrame` then measures the finger's speed or
 * glides on with the last one, and reports a new place to the bars and to `onValueChanged`.
 * `GetWayBack` ties these together: it slows drags that lead out of bounds, corrects wheel steps
 * and pulls the content back. The bars are updated with `Show`, which raises no event, so they do
 * not call back into the view.
 */
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/input/DragSpeed.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>
#include <cmath>

static constexpr float dragBeyondBounds = 0.4f; ///< share of the finger's way
static constexpr float wayBackSeconds = 0.08f;  ///< until a third of the way is left
static constexpr float glideSeconds = 0.5f;     ///< until a third of the speed is left
static constexpr float slowest = 5;             ///< units a second
static constexpr float wheelStep = 80;          ///< units

DESCRIBE(ScrollView)
{
    FIELDS(_content, _horizontalBar, _verticalBar, _isHorizontal, _isVertical, _hasBounds, onValueChanged);
    OPERATIONS(SetHorizontalPosition, SetVerticalPosition, SetHorizontal, SetVertical);
}

void ScrollView::OnWake()
{
    if (_horizontalBar) _horizontalBar->onValueChanged.Add(this, &ScrollView::SetHorizontalPosition);
    if (_verticalBar) _verticalBar->onValueChanged.Add(this, &ScrollView::SetVerticalPosition);
}

// ---- Position

Vector2 ScrollView::GetPosition() const
{
    const Rect view = GetElement().GetRect(), content = _content->GetRectInParent();
    const auto share = [](float hiddenBefore, float hidden, float whenAllIsInView) {
        return hidden > 0 ? hiddenBefore / hidden : whenAllIsInView;
    };
    // With content 1000 high in a view of 400, 600 are hidden; if 150 of them lie below the view,
    // the position is 0.25.
    const Vector2 before = view.position - content.position, hidden = content.size - view.size;
    return {share(before.x, hidden.x, 0), share(before.y, hidden.y, 1)};
}

void ScrollView::SetPosition(Vector2 position)
{
    const Vector2 hidden = _content->GetSize() - GetElement().GetSize();
    // The content moves against the position: going from 0.25 to 0.75 with 600 hidden moves it by
    // -300. An axis with nothing hidden stays put.
    const Vector2 way = (GetPosition() - position) * Vector2{std::max(hidden.x, 0.f), std::max(hidden.y, 0.f)};
    _velocity = {};
    Move(way);
}

void ScrollView::SetVerticalPosition(float position) { SetPosition({GetPosition().x, position}); }
void ScrollView::SetHorizontalPosition(float position) { SetPosition({position, GetPosition().y}); }

void ScrollView::Move(Vector2 way) { _content->SetAnchoredPosition(_content->GetAnchoredPosition() + way); }

Vector2 ScrollView::GetWayBack() const
{
    if (!_hasBounds) return {};
    const Rect view = GetElement().GetRect(), content = _content->GetRectInParent();
    // Short content lies at the left and upper edges.
    const float toLeft = view.position.x - content.position.x, toRight = view.Max().x - content.Max().x;
    const float toTop = view.Max().y - content.Max().y, toBottom = view.position.y - content.position.y;
    // A negative `toLeft` is a gap at the left edge, a positive `toRight` one at the right. With
    // the view from 0 to 400 and content from -650 to 350, `toRight` is 50 and closes the gap.
    // Vertically the signs are reversed.
    const bool startsAtLeft = toLeft < 0 || content.size.x <= view.size.x;
    const bool startsAtTop = toTop > 0 || content.size.y <= view.size.y;
    return {_isHorizontal ? startsAtLeft ? toLeft : std::max(toRight, 0.f) : 0,
            _isVertical ? startsAtTop ? toTop : std::min(toBottom, 0.f) : 0};
}

// ---- The player's finger

void ScrollView::OnDragBegin(const Touch&)
{
    _isDragged = true;
    _velocity = _dragged = {};
}

void ScrollView::OnDrag(const Touch& touch)
{
    const std::optional<Vector2> now = GetElement().FromScreen(touch.position);
    const std::optional<Vector2> before = GetElement().FromScreen(touch.position - touch.movement);
    if (!_content || !now || !before) return;
    Vector2 way = (*now - *before) * Vector2{float(_isHorizontal), float(_isVertical)};
    const Vector2 wayBack = GetWayBack();
    // Opposite signs mean that the finger pulls further out of bounds, so a way of 10 becomes 4.
    if (wayBack.x * way.x < 0) way.x *= dragBeyondBounds;
    if (wayBack.y * way.y < 0) way.y *= dragBeyondBounds;
    Move(way);
    _dragged += way;
}

void ScrollView::OnWheel(float steps)
{
    if (!_content) return;
    Move(_isVertical ? Vector2{0, -steps * wheelStep} : Vector2{steps * wheelStep, 0});
    // Takes back at once whatever the step moved too far, so the wheel does not overshoot as a
    // finger can.
    Move(GetWayBack());
}

void ScrollView::OnDisabled()
{
    // A drag still marked as running would keep the content from gliding once the view is enabled
    // again.
    _isDragged = false;
    _velocity = {};
}

// ---- Each frame

void ScrollView::OnAfterFrame()
{
    if (!_content) return;
    if (_isDragged)
        _velocity = MeasureDragSpeed(_velocity, std::exchange(_dragged, {}), Time::RealDelta());
    else
        Glide(Time::UnscaledDelta());
    Report();
}

void ScrollView::Glide(float seconds)
{
    const Vector2 wayBack = GetWayBack();
    if (_velocity == Vector2{} && wayBack == Vector2{}) return;
    // Out of bounds the speed dies away faster, so that the pull back soon wins.
    _velocity *= std::exp(-seconds / (wayBack == Vector2{} ? glideSeconds : wayBackSeconds));
    // Decay alone comes ever closer to 0; this cut-off brings the glide to an end.
    if (_velocity.Length() < slowest) _velocity = {};
    constexpr float near = 0.5f; // units
    const bool arrives = wayBack.Length() < near;
    // Covers a share of the way back that depends on the time passed, not on the number of frames:
    // 0.016 s covers about 18 of 100 units. The last half unit is taken in one go.
    Move(_velocity * seconds + wayBack * (arrives ? 1 : 1 - std::exp(-seconds / wayBackSeconds)));
}

void ScrollView::Report()
{
    const Rect place = _content->GetRectInParent();
    const Vector2 size = GetElement().GetSize();
    // Comparing places catches moves from any source, and the size catches a view that was resized
    // around resting content.
    if (place == _reported && size == _reportedSize) return;
    _reported = place;
    _reportedSize = size;
    const Vector2 position = GetPosition();
    // The part in view is 0.4 for a view of 400 on content of 1000; the `max` prevents a division
    // by 0 for empty content.
    if (_horizontalBar) _horizontalBar->Show(position.x, size.x / std::max(place.size.x, 1.f));
    if (_verticalBar) _verticalBar->Show(position.y, size.y / std::max(place.size.y, 1.f));
    onValueChanged(position);
}
