/*
 * After each frame, compares the target's place on the canvas with the screen and shows the
 * indicator only while the target is outside. It is then placed where the line from the middle of
 * the constraint rectangle to the target leaves that rectangle, turned outwards and scaled by
 * distance.
 */
#include "expeditions/map/indicators/UIOffscreenIndicator.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "expeditions/map/indicators/UIOffscreenIndicatorScreen.hpp"
#include "ui/UIManager.hpp"
#include <numbers>

DESCRIBE(UIOffscreenIndicator) { FIELDS(_icon, _pointer, _icon2, _button, _minScale, _maxScale, _distanceMultiplier); }

void UIOffscreenIndicator::SetIcon(const Ref<Sprite>& icon, const Ref<Sprite>& icon2)
{
    _icon->SetSprite(icon);
    _icon2->SetSprite(icon2);
    _icon2->SetAlpha(icon2 ? 1 : 0);
}

void UIOffscreenIndicator::SetButtonAction(std::function<void()> callback)
{
    // An empty callback therefore leaves the button without an action.
    _button->onClick.Clear();
    if (callback) _button->onClick.Add(this, std::move(callback));
}

void UIOffscreenIndicator::OnFirstFrame()
{
    _uiOffscreenIndicatorScreen = UIManager::GetModule<UIOffscreenIndicatorScreen>();
}

void UIOffscreenIndicator::OnAfterFrame()
{
    if (!target) return;
    const Rect screen{{}, UIManager::GetInstance()->mainCanvasRect->GetRect().size};
    const Vector3 seen = CameraHandler::GetInstance().mainCamera->WorldToViewport(target->GetPosition());
    // The viewport runs from 0 to 1, so on a canvas 1000 units wide 0.5 becomes 500, and 1.2
    // becomes 1200, which is outside.
    const Vector2 point{seen.x * screen.size.x, seen.y * screen.size.y};
    SetRenderActive(!screen.Contains(point));
    if (screen.Contains(point)) return;

    const Rect frame = _uiOffscreenIndicatorScreen->ConstraintRect().GetRectInParent();
    const Vector2 place = RaycastPoint(frame, frame.Center(), point - frame.Center());
    const Vector2 beyond = point - place;
    // Zero degrees points up and angles grow anticlockwise: a target straight to the right gives
    // atan2(-1, 0), or -90.
    const float degrees = std::atan2(-beyond.x, beyond.y) * 180 / std::numbers::pi_v<float>;
    Require<Element>().SetAnchoredPosition(place);
    Owner().SetLocalRotation(Quaternion::Euler({0, 0, degrees}));
    _icon->Owner().SetLocalRotation(Quaternion::Euler({0, 0, -degrees}));
    // With the default values, 50 units beyond the edge give 0.5 and so a scale of 0.75.
    const float farness = Clamp01(beyond.Length() * 0.01f * _distanceMultiplier);
    Owner().SetLocalScale(Vector3::one * Lerp(_maxScale, _minScale, farness));
}

void UIOffscreenIndicator::SetRenderActive(bool value)
{
    _icon->SetEnabled(value);
    _icon2->SetEnabled(value);
    if (_pointer) _pointer->SetEnabled(value);
}

Vector2 UIOffscreenIndicator::RaycastPoint(const Rect& rect, Vector2 origin, Vector2 direction)
{
    direction = direction.Normalized();
    const auto wayOut = [](float from, float step, float least, float most) {
        // A ray that runs parallel to a side never reaches it, hence infinity instead of a
        // division by zero.
        return step == 0 ? INFINITY : ((step > 0 ? most : least) - from) / step;
    };
    // The nearer side wins. From the middle of a 100 by 50 rectangle straight to the right, x
    // allows 50 and y is infinite, so the distance is 50. The sum of both sides keeps the result
    // finite if neither axis sets a limit.
    const float distance = std::min({rect.size.x + rect.size.y, //
                                     wayOut(origin.x, direction.x, rect.position.x, rect.Max().x),
                                     wayOut(origin.y, direction.y, rect.position.y, rect.Max().y)});
    return ConstraintPosition(rect, origin + direction * distance);
}

Vector2 UIOffscreenIndicator::ConstraintPosition(const Rect& rect, Vector2 point)
{
    return {std::min(std::max(point.x, rect.position.x), rect.Max().x),
            std::min(std::max(point.y, rect.position.y), rect.Max().y)};
}
