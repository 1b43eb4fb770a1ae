/*
 * Writes a record into the row, then hides the parts that would tell the player nothing new,
 * judging by the finished texts and the numbers.
 */
#include "upgrades/slots/UP_UIAdditionalInfo.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/layout/Layout.hpp"
#include "upgrades/UpgradeHelpers.hpp"

DESCRIBE(UP_UIAdditionalInfo) { FIELDS(_icon, _arrow, _label, _currentValue, _nextValue, _group); }

void UP_UIAdditionalInfo::Fill(const IUP_AdditionalInfo::AdditionalInfo& info)
{
    _info = info;
    _icon->SetSprite(info.icon);
    SetActiveIfAny(_icon, bool(info.icon));
    _label->SetText(Localized(info.labelLocalizationKey, info.label));

    // A text function wins over the number. With neither, the text that stood there stays.
    const auto write = [&](Text& text, const auto& getNumber, const auto& getText) {
        if (getText)
            text.SetText(getText());
        else if (getNumber)
            text.SetText(std::to_string(getNumber()) + info.addText);
    };
    write(*_currentValue, info.onGetCurrentValue, info.onGetCurrentValueFormated);
    write(*_nextValue, info.onGetNextValue, info.onGetNextValueFormated);

    // Compares the written texts: 10 and 15 show both with the arrow, 10 and 10 only the next
    // value.
    const bool changes = _currentValue->GetText() != _nextValue->GetText();
    SetActiveIfAny(_currentValue, changes);
    SetActiveIfAny(_arrow, changes);
    // A number that is 0 and stays 0 is not shown.
    const auto isZero = [](const auto& getNumber) { return getNumber && getNumber() == 0; };
    // A missing number function does not count as zero, so a row with only text functions stays
    // visible.
    Owner().SetActive(!isZero(info.onGetCurrentValue) || !isZero(info.onGetNextValue));
    if (_group && _group->IsLive()) Layout::ArrangeNow(*_group);
}
