/*
 * Moves a hand towards the first finger and fades it in on touch and out on release. Each frame
 * looks for the finger and compares the result with the last frame, so the fades start only at the
 * moment of change. Position and speed carry over between frames while the finger stays down.
 */
#include "engine/canvas/Element.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/input/Input.hpp"
#include "engine/time/Time.hpp"
#include "save/user/User.hpp"
#include "save/user/UserSession.hpp"
#include "ui/UIElement.hpp"

/// A hand that follows the player's finger while it is down.
class UICursor final : public UIElement {
public:
    DESCRIBED(UICursor);
    void ShowCursor() { FadeTo(1, 0.2f); }
    void HideCursor() { FadeTo(0, 0.5f); }

protected:
    void OnFirstFrame() override
    {
        // With `enableOnGameStart`, the object switches itself off until the session reports that
        // the game runs; if it already runs, nothing needs to wait.
        if (!enableOnGameStart || User::GetSession().sessionState == SessionStates::running) return;
        User::GetSession().onGameRunned.Add(this, [this] { Owner().SetActive(true); });
        Owner().SetActive(false);
    }
    void OnFrame() override
    {
        const std::optional<Vector2> point = FindFinger();
        const bool wasShowed = std::exchange(cursorShowed, point.has_value());
        if (point && !wasShowed) {
            // A new touch puts the hand straight under the finger with no speed, or it would glide
            // in from where the last touch ended.
            cursor->SetAnchoredPosition(*point);
            velocity = {};
            ShowCursor();
        }
        if (!point && wasShowed) HideCursor();
        // After release the hand fades out where it stopped.
        if (!point) return;
        const Vector2 place = cursor->GetAnchoredPosition();
        const float delta = Time::Delta();
        const float time = std::max(smooth, delta); // with less, the speed limit would hold it back
        // Each axis is damped by itself, so the speed limit also holds for each axis and not for
        // the diagonal.
        const auto follow = [&](float from, float to, float& way) {
            return SmoothDamp(from, to, way, time, delta, speed);
        };
        cursor->SetAnchoredPosition({follow(place.x, point->x, velocity.x), follow(place.y, point->y, velocity.y)});
    }

private:
    void FadeTo(float alpha, float seconds)
    {
        FindParts();
        // A quick new tap can come during the 0.5 seconds of fading out; the old fade must end, or
        // two would pull at the same alpha.
        Tween::KillAllOf(*canvas);
        Tween::Alpha(*canvas, alpha, seconds);
    }
    /// Where the first finger is held, in this module's space.
    std::optional<Vector2> FindFinger() const
    {
        // Other fingers are ignored, and a touch that ends in this frame already counts as lifted.
        for (const Touch& touch : Input::Touches())
            if (touch.index == 0 && touch.phase != Touch::Phase::Ended && touch.phase != Touch::Phase::Canceled)
                return Require<Element>().FromScreen(touch.position);
        return {};
    }

    Ref<Element> cursor;
    bool enableOnGameStart = false;
    float smooth = 0.05f; ///< seconds in which it follows
    float speed = 10000;  ///< units a second, at most

    bool cursorShowed = false;
    Vector2 velocity;
};
DESCRIBE(UICursor)
{
    FIELDS(cursor, enableOnGameStart, smooth, speed);
    OPERATIONS(ShowCursor, HideCursor);
}
