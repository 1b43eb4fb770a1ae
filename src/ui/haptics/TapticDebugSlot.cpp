/*
 * Shows one preset as a name and two number fields, and reads the numbers back. `Init` copies the
 * preset and fills the texts; `OnValueChange` parses both fields into that copy, so the config
 * itself is not touched here.
 */
#include "ui/haptics/TapticDebugSlot.hpp"
#include "config/tables/CellText.hpp"
#include "engine/canvas/controls/TextField.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(TapticDebugSlot)
{
    FIELDS(_nameText, _minValue, _maxValue);
    OPERATIONS(OnValueChange);
}

void TapticDebugSlot::Init(const TapticPreset& preset)
{
    _preset = preset;
    _nameText->SetText(CellText::Write(preset.type));
    _minValue->SetText(CellText::Write(preset.minBPM));
    _maxValue->SetText(CellText::Write(preset.maxBPM));
}

void TapticDebugSlot::OnValueChange()
{
    Read(*_minValue, "min", _preset.minBPM);
    Read(*_maxValue, "max", _preset.maxBPM);
}

// An `invalid_argument` ends here in the log, so a bad minimum doesn't keep the maximum from being
// read.
void TapticDebugSlot::Read(const TextField& field, const std::string& which, int& rate) const
{
    try {
        CellText::Read(field.GetText(), rate);
    } catch (const std::invalid_argument& error) {
        Log::Error("Ошибка форматирования " + which + " " + _nameText->GetText() + " " + field.GetText() + " " +
                   error.what());
    }
}
