/*
 * Brings touches, the wheel, the mouse and the Escape key to the components that handle them.
 * Begin looks up once who is pressed, clicked and dragged and keeps it in a Held; Continue may
 * turn the press into a drag, and End releases and perhaps clicks. FindTarget picks the element,
 * FindHandler the nearest object upwards that handles the event, and Tell calls its components.
 * _lastClick links one tap to the next, so that a quick second one doesn't hit what the first has
 * just changed.
 */
#include "engine/canvas/touch/TouchRouter.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/touch/TouchHandlers.hpp"
#include "engine/input/Input.hpp"
#include "engine/input/Keyboard.hpp"
#include "engine/object/Guard.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>

TouchRouter::TouchRouter()
{
    Input& input = Engine::Get().Shared<Input>(); // first, because it must have the touches ready
    input.onWheel.Add(this, &TouchRouter::Wheel);
    input.onPoint.Add(this, &TouchRouter::Point);
    Engine::Get().Shared<Keyboard>().onPress.Add(this, [this](Key key) {
        if (key == Key::Escape) Escape();
    });
    Engine::Get().onInput.Add(this, &TouchRouter::Route);
}

static bool LeavesDragsToOthers(const Component& component)
{
    const auto* control = dynamic_cast<const Control*>(&component);
    return control && !control->IsInteractive();
}

/// The first object from this element upwards that handles the event.
template <class Handler> static SceneObject* FindHandler(const Element& element)
{
    const auto handles = [](const auto& component) {
        return component->IsLive() && dynamic_cast<Handler*>(component.get()) &&
               !(std::is_same_v<Handler, IDragHandler> && LeavesDragsToOthers(*component));
    };
    // One live component that handles the event is enough to choose the object. Null when the
    // search passes the root.
    SceneObject* object = &element.Owner();
    while (object && std::none_of(object->GetComponents().begin(), object->GetComponents().end(), handles))
        object = object->GetParent();
    return object;
}

/// Calls all components of the object that handle the event.
template <class Handler, class... Args, class... Values>
static void Tell(Ref<SceneObject> object, void (Handler::*event)(Args...), const Values&... values)
{
    if (!object) return;
    for (Handler* handler : object->GetComponents<Handler>()) {
        // The handler interfaces don't derive from Component, so this casts across to the
        // component that implements them.
        auto* component = dynamic_cast<Component*>(handler);
        // Asked right before each call, because an earlier handler may have changed this
        // component's state.
        if (component->IsLive()) Guard(*component, [&] { (handler->*event)(values...); });
    }
}

static bool IsInteractive(const Element& element)
{
    Appearance appearance;
    Group::ApplyAll(&element.Owner(), appearance);
    return appearance.isInteractive && appearance.takesTouches;
}

/// Pixels to the rectangle's edge; 0 inside.
static float GetDistance(const Element& element, Vector2 pixel)
{
    const std::optional<Vector2> point = element.FromScreen(pixel);
    if (!point) return INFINITY;
    if (element.Contains(*point)) return 0;
    const Rect rect = element.GetRect();
    const Vector2 nearest{std::clamp(point->x, rect.position.x, rect.Max().x),
                          std::clamp(point->y, rect.position.y, rect.Max().y)};
    // Never 0, which FindTarget takes as inside.
    return std::max(Distance(element.ToScreen(nearest), pixel), 0.01f);
}

/// The object that a tap on this pixel clicks; none when nothing answers there.
static SceneObject* FindClicked(Vector2 pixel)
{
    const Element* const target = TouchRouter::FindTarget(pixel);
    return target && IsInteractive(*target) ? FindHandler<IClickHandler>(*target) : nullptr;
}

static float ToPixels(float units) { return units * std::min(Screen::Size().x, Screen::Size().y) / Canvas::shortSide; }

void TouchRouter::IgnoreSecondTap() { Engine::Get().Shared<TouchRouter>()._lastClick.countsOnce = true; }
void TouchRouter::CountSecondTap() { Engine::Get().Shared<TouchRouter>()._lastClick = {}; }
void TouchRouter::BeDeafWhile(const Object& cause) { Engine::Get().Shared<TouchRouter>()._deafWhile = &cause; }

void TouchRouter::NoteClick(Vector2 pixel)
{
    // Without an object HasJustChangedAt finds nothing that is still there, so it refuses any tap
    // near this place for a moment.
    Engine::Get().Shared<TouchRouter>()._lastClick = {.place = pixel, .time = Time::Unscaled()};
}

Element* TouchRouter::FindTarget(Vector2 pixel)
{
    if (Engine::Get().Shared<TouchRouter>()._deafWhile) return nullptr;
    Element* nearest = nullptr;
    float shortest = INFINITY;
    for (Element* element : Canvas::ElementsAt(pixel)) {
        const float distance = GetDistance(*element, pixel);
        if (distance == 0) {
            // An element that the pixel narrowly misses wins over one that contains it but answers
            // neither clicks nor presses. So a finger just beside a small button on a plain panel
            // still gets the button.
            const bool answers = FindHandler<IClickHandler>(*element) || FindHandler<IPressHandler>(*element);
            return nearest && !answers ? nearest : element;
        }
        // Also skips elements at infinite distance, those for which the pixel gives no point. At
        // equal distance the earlier element stays.
        if (distance >= shortest) continue;
        nearest = element;
        shortest = distance;
    }
    return nearest;
}

void TouchRouter::PressWayOut()
{
    const std::vector<Element*> shown = Canvas::GetVisibleElements();
    for (auto element = shown.rbegin(); element != shown.rend(); ++element) {
        const Button* const button = (*element)->GetComponent<Button>();
        if (!button || !button->AnswersToEscape()) continue;
        // Tests the button's centre like a real tap, so a button that is covered or not
        // interactive is passed over. Only one button is clicked.
        if (FindClicked((*element)->ToScreen((*element)->GetRect().Center())) == &button->Owner())
            return Tell(&button->Owner(), &IClickHandler::OnClick);
    }
}

bool TouchRouter::IsWorldCovered()
{
    // The same element must be found near two opposite corners. Two different ones, each in its
    // own corner, don't cover the world.
    const std::vector<Element*> first = Canvas::ElementsAt({1, 1});
    const std::vector<Element*> last = Canvas::ElementsAt(Screen::Size() - Vector2{1, 1});
    return std::ranges::find_first_of(first, last) != first.end();
}

void TouchRouter::Route()
{
    for (const Touch& touch : Input::Touches()) {
        if (touch.IsFromKeys()) continue;
        if (touch.phase == Touch::Phase::Began) {
            Begin(touch);
            continue;
        }
        const auto held =
            std::find_if(_held.begin(), _held.end(), [&](const Held& h) { return h.index == touch.index; });
        // Begin keeps no entry for a tap it refuses, so the rest of that touch is ignored here.
        if (held == _held.end()) continue;
        if (touch.phase == Touch::Phase::Moved) Continue(*held, touch);
        if (touch.phase != Touch::Phase::Ended && touch.phase != Touch::Phase::Canceled) continue;
        // Copied and removed first, so the list no longer holds this touch when End calls the
        // handlers.
        const Held ended = *held;
        _held.erase(held);
        End(ended, touch);
    }
}

/// Whether the last tap has just changed what one there would do.
bool TouchRouter::HasJustChangedAt(Vector2 pixel) const
{
    constexpr double quickestAnswer = 0.3; // seconds; nobody means what he sees for a shorter time
    if (Time::Unscaled() >= _lastClick.time + quickestAnswer) return false;
    if (Distance(pixel, _lastClick.place) > ToPixels(Control::leastTouchSize)) return false;
    // Asks whether the last tap's place would still click the same object. If so, another tap
    // counts, unless IgnoreSecondTap was called and it would click that object again.
    const bool isStillThere = _lastClick.object && _lastClick.object == FindClicked(_lastClick.place);
    return !isStillThere || (_lastClick.countsOnce && _lastClick.object == FindClicked(pixel));
}

void TouchRouter::Begin(const Touch& touch)
{
    if (HasJustChangedAt(touch.position)) {
        // Each refused tap restarts the wait. With taps at 10.0, 10.2 and 10.4 seconds, the third
        // is refused too, though it comes 0.4 seconds after the first.
        _lastClick.time = Time::Unscaled(); // who drums on it has not looked yet
        return;
    }
    Element* target = FindTarget(touch.position);
    // Raised even if nothing was hit, then with null.
    onTouch.RaiseGuarded(target);
    // Remembers whether the world was covered at the start, so End can tell if a window opened
    // while the finger was down.
    Held held{.index = touch.index, .wasWorldCovered = IsWorldCovered()};
    if (target && IsInteractive(*target)) {
        // The three may be different objects, such as a button that is pressed and the list around
        // it that is dragged.
        held.pressed = FindHandler<IPressHandler>(*target);
        held.clicked = FindHandler<IClickHandler>(*target);
        held.dragged = FindHandler<IDragHandler>(*target);
    }
    _held.push_back(held);
    Tell(held.pressed, &IPressHandler::OnPress, touch);
}

static bool HasRested(const Touch& touch)
{
    constexpr float reach = 10; // units; a finger that presses never lies quite still
    return Distance(touch.position, touch.start) <= ToPixels(reach);
}

void TouchRouter::Continue(Held& held, const Touch& touch)
{
    // The drag begins only when the finger has left its reach. Until then the touch can still
    // become a click.
    if (!held.isDragging && held.dragged && !HasRested(touch)) {
        held.isDragging = true;
        // Dragging a parent gives up the click. An object that handles both keeps it, and End then
        // checks where the finger was lifted.
        if (held.clicked != held.dragged) held.clicked = nullptr;
        // Emptied in the same step, so End doesn't release it a second time.
        if (held.pressed != held.dragged) Tell(std::exchange(held.pressed, nullptr), &IPressHandler::OnRelease, touch);
        Tell(held.dragged, &IDragHandler::OnDragBegin, touch);
    }
    // The movement that begins the drag is reported as a drag too.
    if (held.isDragging) Tell(held.dragged, &IDragHandler::OnDrag, touch);
}

void TouchRouter::End(const Held& held, const Touch& touch)
{
    Tell(held.pressed, &IPressHandler::OnRelease, touch);
    if (held.isDragging) Tell(held.dragged, &IDragHandler::OnDragEnd, touch);
    // A canceled touch gets its release and the end of its drag, but no click.
    if (touch.phase != Touch::Phase::Ended || !held.clicked || _deafWhile) return;
    const bool isUnderNewWindow = !held.wasWorldCovered && IsWorldCovered();
    // A finger that stayed in place clicks what it pressed, even if that has moved away since. If
    // it travelled, or a window opened above, the object must be what a tap here would click now.
    const bool isMeant = HasRested(touch) && !isUnderNewWindow
                             ? IsInteractive(held.clicked->Require<Element>()) // wherever it is by now
                             : held.clicked == FindClicked(touch.position);
    if (!isMeant) return;
    // Noted before the call, so that OnClick can itself call IgnoreSecondTap or CountSecondTap for
    // this tap.
    _lastClick = {held.clicked, touch.position, Time::Unscaled()};
    Tell(held.clicked, &IClickHandler::OnClick);
}

void TouchRouter::Wheel(Vector2 pixel, float steps)
{
    Element* target = FindTarget(pixel);
    if (target && IsInteractive(*target)) Tell(FindHandler<IWheelHandler>(*target), &IWheelHandler::OnWheel, steps);
}

void TouchRouter::Point(Vector2 pixel)
{
    Element* target = FindTarget(pixel);
    SceneObject* const pointedAt = target && IsInteractive(*target) ? FindHandler<IPointHandler>(*target) : nullptr;
    // The old object hears that the mouse has left before the new one hears that it came. Without
    // a change only the call below is made, again at each movement.
    if (_pointedAt != pointedAt) Tell(std::exchange(_pointedAt, pointedAt), &IPointHandler::OnPointed, false);
    Tell(_pointedAt, &IPointHandler::OnPointed, true);
}

/// Who drums on the key wants out of all windows, and into none: if one came and went with each press, the whole screen
/// would flash.
void TouchRouter::Escape()
{
    constexpr double slowestDrumming = 0.5; // seconds from press to press
    // The time is stored even for a press that is then ignored, so the pause counts from the
    // latest press. If the press at 1.0 seconds closes the last window, those at 1.3 and 1.6 do
    // nothing. While a window still covers the world, quick presses go on closing.
    const bool isDrumming = Time::Unscaled() < std::exchange(_lastEscape, Time::Unscaled()) + slowestDrumming;
    if (isDrumming && !IsWorldCovered()) return;
    PressWayOut();
}
