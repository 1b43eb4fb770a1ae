/*
 * Fills one popup row and animates its parts by scale. The order of calls matters: `UpdateSlot`
 * writes the texts and decides whether the name is animated and the arrow shown, `Hide` shrinks
 * the parts to zero, and `GetTweensShow` grows them back. The last two rely on the state left by
 * the first.
 */
#include "upgrades/popup/UP_PopupSlot.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "upgrades/UpgradeHelpers.hpp"

DESCRIBE(UP_PopupSlot) { FIELDS(_isStepDelay, _name, _newValue, _oldValue, _arrow, _stepSound); }

static constexpr float popupPartTime = 0.15f;

void UP_PopupSlot::UpdateSlot(const PopupInfo::PopupSlot& info)
{
    const auto write = [](Text& text, std::string value, std::optional<Vector3> place, std::optional<float> size) {
        text.SetText(std::move(value));
        if (place) text.SetAnchoredPosition({place->x, place->y});
        if (size) text.SetFontSize(*size);
    };
    // The number has a place of its own, so a text such as "lvl (\d+)" goes without it here.
    write(*_name, Localized(info.nameLocalizationKey, info.name), info.nameOverridePos, info.nameOverrideSize);
    write(*_newValue, InvariantNumber::Write(info.newValue), info.newValueOverridePos, info.newValueOverrideSize);
    write(*_oldValue, InvariantNumber::Write(info.oldValue), info.oldValueOverridePos, info.oldValueOverrideSize);
    // An old value of 0 or less hides itself and the arrow; `GetTweensShow` later reads the
    // arrow's state to time the row.
    SetActiveIfAny(_arrow, info.oldValue > 0);
    SetActiveIfAny(_oldValue, info.oldValue > 0);
    _nameAnimationEnable = info.nameAnimationEnable;
}

void UP_PopupSlot::Hide()
{
    // A name that is not animated gets no tween, so shrinking it here would leave it invisible.
    if (_nameAnimationEnable) _name->Owner().SetLocalScale({});
    _newValue->Owner().SetLocalScale({});
    _oldValue->Owner().SetLocalScale({});
}

const std::vector<Tween>& UP_PopupSlot::GetTweensShow(float delay)
{
    const bool hasArrow = _arrow->Owner().IsActive();
    // With `delay` 0.6 and an arrow: name 0.6, old value 0.75, arrow 0.9, new value 1.05. Without
    // an arrow, `afterName` stays 0.6 and the new value comes at 0.9.
    const float afterName = delay + (_nameAnimationEnable && hasArrow ? popupPartTime : 0);
    _tweens.clear();
    if (_nameAnimationEnable) PopIn(*_name, delay);
    PopIn(*_oldValue, afterName);
    if (hasArrow) PopIn(*_arrow, afterName + popupPartTime);
    PopIn(*_newValue, afterName + 2 * popupPartTime);
    return _tweens;
}

void UP_PopupSlot::PopIn(Element& part, float delay)
{
    const auto tick = [this, &part] {
        if (!_stepSound || !part.IsLive()) return;
        // An audio source is added at the first tick that finds none, and later ticks reuse it.
        auto* const own = GetComponent<AudioSource>();
        (own ? *own : Owner().AddComponent<AudioSource>()).PlayOneShot(_stepSound.Get());
    };
    _tweens.push_back(
        Tween::Scale(part.Owner(), 1, popupPartTime).From(0).Ease(OutBack).Delay(delay).OnStart(tick).EndWith(*this));
}
