/*
 * Drains needs frame by frame, refills them, and on loading takes off what would have drained
 * while the game was closed. `OnSave` stamps the time that `OnLoad` later measures from. The wish
 * to buy has its own `UpdateDesire`, which draws a new number of pieces when the level falls below
 * 0.
 */
#include "villagers/needs/NeedMeters.hpp"
#include "engine/math/Random.hpp"
#include "engine/time/Time.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/time/Timestamps.hpp"
#include "save/SaveDamage.hpp"
#include <algorithm>

DESCRIBE(ThirstData)
{
    FIELDS(Enabled);
    type.AddField("ThirstValue", &ThirstData::Level);
    FIELDS(SubstractPerSecond);
    type.AddField("MaxThirstValue", &ThirstData::MaxLevel);
    FIELDS(_timstamp);
}
DESCRIBE(StarveData)
{
    FIELDS(Enabled);
    type.AddField("StarveValue", &StarveData::Level);
    FIELDS(SubstractPerSecond);
    type.AddField("MaxStarveValue", &StarveData::MaxLevel);
    FIELDS(_timstamp);
}
DESCRIBE(BuyDesireData)
{
    FIELDS(Enabled);
    type.AddField("DesireValue", &BuyDesireData::Level);
    FIELDS(SubstractPerSecond);
    type.AddField("MaxDesireValue", &BuyDesireData::MaxLevel);
    FIELDS(DesireableItem, NeedCountRange, NeedCount, _timstamp);
}
DESCRIBE(BuyDesireData::CountRange) { FIELDS(x, y); }

void NeedMeter::Drain()
{
    if (Enabled && Level > 0) Level -= SubstractPerSecond * Time::Delta();
}

void NeedMeter::Replenish(float value) { Level = std::max(std::min(Level + value, MaxLevel), 0.f); }

void NeedMeter::OnSave() { _timstamp = Timestamps::GetTimestampString(); }

void NeedMeter::OnLoad(IData* originalData)
{
    // Comes first because the rate is used below; the level and `Enabled` stay as saved.
    if (const auto* const authored = dynamic_cast<NeedMeter*>(originalData)) {
        SubstractPerSecond = authored->SubstractPerSecond;
        MaxLevel = authored->MaxLevel;
    }
    if (_timstamp.empty()) return;
    if (!Timestamps::IsSound(_timstamp)) return SaveDamage::Report("the needs of a villager");
    const float passed = Timestamps::SecondsPassedFromTimestamp(_timstamp);
    // With level 50 and a rate of 0.1, 200 seconds leave 30 and 600 seconds leave 0. A clock set
    // back gives no positive time and changes nothing.
    if (passed > 0) Level = std::max(0.f, Level - passed * SubstractPerSecond);
}

// ---- The wish to buy

void BuyDesireData::UpdateDesire()
{
    // A level of exactly 0, as `OnLoad` can leave it, still passes, so that the next step below 0
    // draws a count. After that the negative level prevents further draws.
    if (!Enabled || Level < 0) return;
    Level -= SubstractPerSecond * Time::Delta();
    if (Level < 0) SetCount();
}

void BuyDesireData::SetCount() { NeedCount = Random::Range(NeedCountRange.x, NeedCountRange.y); }

void BuyDesireData::OnLoad(IData* originalData)
{
    NeedMeter::OnLoad(originalData);
    if (const auto* const authored = dynamic_cast<BuyDesireData*>(originalData)) {
        DesireableItem = authored->DesireableItem;
        NeedCountRange = authored->NeedCountRange;
    }
}
