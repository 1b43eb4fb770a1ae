/*
 * Switches a skip button between its usual and its plain look, and notes the usual text position
 * and width on the way in to restore them later.
 */
#include "upgrades/timer/SkipTimeFullSwitch.hpp"
#include "engine/canvas/Element.hpp"

DESCRIBE(SkipTimeFullSwitch)
{
    FIELDS(_timerIcon, _skipTextVideo, _timeTextVideo, _changeButtonWidth, _width, _buttonRect, _skipTextTargetOffset);
    OPERATIONS(SetFullTimeSkip);
}

void SkipTimeFullSwitch::SetFullTimeSkip(bool state)
{
    // A second true must stop here, or the plain position would be noted as the usual one.
    if (state == std::exchange(_fullTimeSkip, state)) return;
    // Noted here and not when it wakes: a timer also tells buttons that were never shown.
    if (state) _skipTextOriginalOffset = _skipTextVideo->GetAnchoredPosition();
    _skipTextVideo->SetAnchoredPosition(state ? _skipTextTargetOffset : _skipTextOriginalOffset);
    for (const Ref<Element>& part : {_timerIcon, _timeTextVideo})
        if (part) part->Owner().SetActive(!state);

    if (!_changeButtonWidth) return;
    if (state) _originalButtonWidth = _buttonRect->GetSize().x;
    _buttonRect->SetSize({state ? _width : _originalButtonWidth, _buttonRect->GetSize().y});
}
