/*
 * Keeps a list of the enabled obstacles, reports the screen area of each and fades those that are
 * asked to give way. The request lasts one frame: `GiveWay()` sets a flag that `OnFrame()` uses
 * up.
 */
#include "ui/widgets/CardObstacle.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/math/Interpolation.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(CardObstacle) { FIELDS(_area); }

void CardObstacle::OnEnabled() { AllLive<CardObstacle>().emplace_back(this); }
void CardObstacle::OnDisabled() { std::erase(AllLive<CardObstacle>(), this); }

void CardObstacle::OnFrame()
{
    constexpr float fadeTime = 0.2f; // seconds
    // Reads and clears the request in one step; without a new one the part fades back in. A full
    // fade takes 0.2 s, so a frame of 0.05 s moves alpha by 0.25.
    const float target = std::exchange(_givesWay, false) ? 0 : 1;
    if (auto* const group = GetComponent<Group>())
        group->SetAlpha(MoveTowards(group->GetAlpha(), target, Time::UnscaledDelta() / fadeTime));
}

bool CardObstacle::CanGiveWay() const { return GetComponent<Group>() != nullptr; }

std::optional<Rect> CardObstacle::GetArea() const
{
    Appearance around;
    Group::ApplyAll(Owner().GetParent(), around);
    const auto* const group = _area->GetComponent<Group>();
    // The groups above the obstacle and the group on `_area` itself are checked separately; either
    // at zero alpha means no area.
    if (around.alpha <= 0 || !_area->Owner().IsActiveInHierarchy() || (group && group->GetAlpha() <= 0)) return {};

    const float unitsPerPixel = Canvas::shortSide / std::min(Screen::Size().x, Screen::Size().y);
    const Rect rect = _area->GetRect();
    const Vector2 min = _area->ToScreen(rect.position) * unitsPerPixel;
    // Both corners are converted, and their difference gives the size in the same units.
    return Rect{min, _area->ToScreen(rect.Max()) * unitsPerPixel - min};
}
