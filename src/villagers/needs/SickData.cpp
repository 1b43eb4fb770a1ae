/*
 * Switches illness on and off: health jumps to an end of its range, then listeners are told. A
 * villager who cannot be sick can only be switched off.
 */
#include "villagers/needs/SickData.hpp"
#include <algorithm>

DESCRIBE(SickData) { FIELDS(IsAddResourceForHealing, IsCanBeSick, IsEnable, CurrenValue); }

void SickData::OnLoad(IData* originalData)
{
    if (const auto* const authored = dynamic_cast<SickData*>(originalData)) IsCanBeSick = authored->IsCanBeSick;
}

void SickData::SetValue(float value) { CurrenValue = std::clamp(value, MinValue, MaxValue); }

void SickData::SetActivate(bool enable)
{
    if (enable && !IsCanBeSick) return;
    IsEnable = enable;
    CurrenValue = enable ? MinValue : MaxValue;
    _onChangeState(enable);
}
