#pragma once
#include "engine/object/Component.hpp"
#include "save/user/CurrencyData.hpp"
#include "save/user/ICurrencyVallet.hpp"

/// The player's wallet. Also starts every save: each 100 s of a session, when the player leaves, and after important
/// events.
class UserData final : public Component, public ICurrencyVallet {
public:
    DESCRIBED(UserData);
    static constexpr int order = -30;

    int GetMoneys(bool getSessionMoneys = false, MoneyType moneyType = MoneyType::SoftCurrency) const override;
    void AddMoneys(int value, MoneyType moneyType = MoneyType::SoftCurrency, bool sessionMoneys = false,
                   std::optional<float> animateTime = {}, const std::string& place = "") override;
    void RemoveMoneys(int value, MoneyType moneyType = MoneyType::SoftCurrency, bool sessionMoneys = false,
                      std::optional<float> animateTime = {}, const std::string& place = "") override;
    /// Adds what was collected in this session to the saved amount.
    void AcceptSessionMoneys(MoneyType moneyType = MoneyType::SoftCurrency);
    static inline Event<int, MoneyType, ChangeType, const std::string&> OnMoneysChangedStatic;
    /// Tells the money counters to run to the new amount in this many unscaled seconds; 0 = at once.
    static inline Event<MoneyType, float> OnMoneysShown;
    /// Reads the amounts from the save document. Before that, the wallet is empty and writes nothing.
    void LoadData();

    /// For play: starts the save in the next frame, so it may be called anywhere. The disk writes while the game goes
    /// on.
    void SaveDataAsync();
    /// The game stands still until the disk has written. For the moments after which it may end, and for what he has
    /// paid for.
    void SaveData();
    /// The first step of each save, right before its records are collected.
    void PrepareSave();
    /// Despite the name, raised at the start of each save: the moment to put something into the document.
    Event<> onDataSaved;
    Event<> onDataSavedSynchronius, onDataSavedAsync; ///< tell `SaveService` to save now
    Event<> onApplicationQuitBeforeSave, onApplicationQuitAfterSave;
    static inline Event<> onApplicationQuitBeforeSaveStatic;

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    struct Currency {
        Ref<CurrencyData> data;
        int value = 0;
        int sessionValue = 0; ///< collected in this session; saved only by `AcceptSessionMoneys`
        std::string GetKey() const { return data->name + "_value"; }
    };
    void InitCurrencies();
    const Currency* FindCurrencyByType(MoneyType type) const;
    void ChangeMoneys(ChangeType direction, int value, MoneyType moneyType, bool sessionMoneys,
                      std::optional<float> animateTime, const std::string& place);
    void SaveMoneys() const;

    void OnApplicationPause(bool pause);
    void OnApplicationQuit();
    Routine AutoSave();
    void OnSaveWritten();

    std::vector<Currency> _currencies;
    bool _isLoaded = false;
    bool _isAutoSaving = false;     ///< the latest save was an automatic one
    std::uint64_t _pausedAfter = 0; ///< the last frame before he turned away
};
