/*
 * Extends the ride with spinning wheels, bike effects and the marks of the bike's place, which
 * vanish while it is under way.
 */
#include "cutscenes/bike/BikeArrival.hpp"
#include "cutscenes/bike/BikeCutsceneAnimations.hpp"
#include "engine/render/Visual.hpp"

DESCRIBE(BikeArrival) { FIELDS(_panel, _circleSprites); }

void BikeArrival::SetArriving(bool isArriving)
{
    SetRiding(isArriving);
    _bikeAnimations->SetWheelAnimation(isArriving);
    _bikeAnimations->SetFx(isArriving);
    for (const Ref<Visual>& circle : _circleSprites) circle->material.Set("_Alpha", isArriving ? 0.f : 1.f);

    if (!_panel) return;
    // Remembers that the panel was on before the ride. A repeated call finds it off, but `|=`
    // keeps the flag; a panel that was off from the start stays off afterwards.
    if (isArriving) _needActivatePanel |= _panel->IsActive();
    if (_needActivatePanel) _panel->SetActive(!isArriving);
    _needActivatePanel &= isArriving;
}

void BikeArrival::Park(float fade) const
{
    _bikeAnimations->PlayBikeAnimation("afk", fade);
    PlayPlayerAnimation("exit_bike", fade);
}
