/*
 * Gives derived signs the steps that lead from slot counts to a look. `GetStates` lists the states
 * that hold, `FindLook` finds the look of one of them, and `ApplyLook` puts it on the canvas, the
 * animations and the objects. A derived class joins these steps in `UpdateState`, which this class
 * calls by itself only when the game's focus or pause changes.
 */
#include "crafting/signs/CraftSign.hpp"
#include "crafting/signs/GearAnimation.hpp"
#include "crafting/signs/PointAnimation.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/time/Tween.hpp"
#include <algorithm>

DESCRIBE(CraftSign::StateData)
{
    FIELDS(descriprion, state, enable, priorityId, hideCanvas, enableGearAnimation, enablePointAnimation,
           activateObjects);
}
DESCRIBE(CraftSign)
{
    FIELDS(_states, _canvasGroup, _gearAnimation, _pointAnimation);
    OPERATIONS(Show, Hide, SetEnableCanvas, UpdateState);
}

void CraftSign::OnWake()
{
    const auto update = [this](bool) {
        if (IsLive()) UpdateState();
    };
    Engine::Get().onFocus.Add(this, update);
    Engine::Get().onPause.Add(this, update);
}

void CraftSign::Show()
{
    constexpr float growTime = 0.25f;
    // Ends a shrinking that still runs, which would otherwise pull the scale towards 0 while this
    // one pulls it towards 1.
    Tween::KillAllOf(Owner());
    Tween::Scale(Owner(), 1, growTime).Ease(OutBack);
}

void CraftSign::Hide()
{
    constexpr float shrinkTime = 0.15f;
    Tween::KillAllOf(Owner());
    Tween::Scale(Owner(), 0, shrinkTime).Ease(Linear);
}

void CraftSign::SetEnableCanvas(bool enable)
{
    _canvasGroup->SetAlpha(enable ? 1 : 0);
    _canvasGroup->SetInteractive(enable);
    _canvasGroup->SetBlocksTouches(enable);
}

// Lists the states in the order of the enum, the strongest last. Three slots with one working, one
// done and one empty give `ProcessAndComplete`, `MinOneEmptySlot`, `MinOneComplete`.
std::vector<CraftSign::State> CraftSign::GetStates(Counts counts)
{
    using enum State;
    std::vector<State> states;
    if (counts.process > 0)
        states.push_back(counts.complete > 0 ? ProcessAndComplete : Process);
    else
        states.push_back(counts.complete > 0 ? Complete : Afk);
    if (counts.empty > 0) states.push_back(MinOneEmptySlot);
    if (counts.process >= counts.all) states.push_back(AllProcess);
    if (counts.complete > 0) states.push_back(MinOneComplete);
    return states;
}

// Only the first entry for a state counts: if that one is disabled, a later one is not tried.
const CraftSign::StateData* CraftSign::FindLook(State state) const
{
    const auto look = std::ranges::find(_states, state, &StateData::state);
    return look != _states.end() && look->enable ? &*look : nullptr;
}

void CraftSign::ApplyLook(const StateData& look)
{
    SetEnableCanvas(!look.hideCanvas);
    _gearAnimation->SetEnableAnimation(look.enableGearAnimation);
    _pointAnimation->SetEnableAnimation(look.enablePointAnimation);
    // Goes through the objects of all looks, not just the new one, so that those of the previous
    // look disappear.
    for (const StateData& any : _states)
        for (const Ref<SceneObject>& object : any.activateObjects)
            object->SetActive(std::ranges::count(look.activateObjects, object) > 0);
}
