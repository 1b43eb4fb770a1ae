#pragma once
#include "engine/object/Describe.hpp"
#include "save/data/IData.hpp"

class CommonItem;

/// A level that sinks with time, also while the game is closed. At 0 the villager must do something about it. Each kind
/// has its own names for level and maximum in texts and records.
class NeedMeter : public IData, public IDataSaveEvent {
public:
    bool Enabled = true; ///< it sinks while the game runs
    float Level = 0;
    float SubstractPerSecond = 0;
    float MaxLevel = 0;

    bool IsEmpty() const { return Level <= 0; }
    void Replenish(float value);

    void OnSave() override;
    void OnLoad(IData* originalData) override;

protected:
    void Drain();
    std::string _timstamp; ///< of the save
};

class ThirstData final : public NeedMeter {
public:
    DESCRIBED(ThirstData);
    void UpdateThirst() { Drain(); }
    bool IsThirst() const { return IsEmpty(); }
};

class StarveData final : public NeedMeter {
public:
    DESCRIBED(StarveData);
    void UpdateStarve() { Drain(); }
    bool IsStarve() const { return IsEmpty(); }
};

class BuyDesireData final : public NeedMeter {
public:
    DESCRIBED(BuyDesireData);
    struct CountRange {
        int x = 0, y = 0; ///< the least, and one more than the most
        DESCRIBED(CountRange);
    };
    BuyDesireData() { Enabled = false; }

    Ref<CommonItem> DesireableItem;
    CountRange NeedCountRange;
    int NeedCount = 0; ///< pieces that he wants this time

    void UpdateDesire();
    void SetCount();
    bool IsNeedBuy() const { return IsEmpty(); }
    void OnLoad(IData* originalData) override;
};
