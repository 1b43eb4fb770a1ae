#pragma once
#include "engine/object/Describe.hpp"
#include "save/data/IData.hpp"

class CommonItem;

/// A need whose level sinks with time, even while the game is closed. At 0 the villager has to eat, drink or buy
/// something. In content and saves, each derived class has its own names for level and maximum.
class NeedMeter : public IData, public IDataSaveEvent {
public:
    /// False: the level does not sink while the game runs. It still sinks for the time that the game was closed.
    bool Enabled = true;
    float Level = 0;
    float SubstractPerSecond = 0;
    float MaxLevel = 0;

    bool IsEmpty() const { return Level <= 0; }
    void Replenish(float value);

    void OnSave() override;
    void OnLoad(IData* originalData) override;

protected:
    void Drain();
    std::string _timstamp; ///< when the game was saved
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
        int x = 0, y = 0; ///< the count is from `x` to `y` - 1
        DESCRIBED(CountRange);
    };
    BuyDesireData() { Enabled = false; }

    Ref<CommonItem> DesireableItem;
    CountRange NeedCountRange;
    int NeedCount = 0; ///< how many pieces he wants to buy this time

    void UpdateDesire();
    void SetCount();
    bool IsNeedBuy() const { return IsEmpty(); }
    void OnLoad(IData* originalData) override;
};
