#pragma once
#include "engine/object/Component.hpp"
#include "save/user/CurrencyData.hpp"
#include "save/user/ICurrencyVallet.hpp"

/// The player's wallet. Every save of the game starts here, too: every 100 s while the session runs, when the player
/// leaves, and wherever something important has happened.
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

    void SaveData(); ///< written when it returns
    void SaveDataAsync();
    /// Each save: the last chance to put something into the document.
    Event<> onDataSaved;
    Event<> onDataSavedSynchronius, onDataSavedAsync; ///< the document is to be written now
    Event<> onApplicationQuitBeforeSave, onApplicationQuitAfterSave;
    static inline Event<> onApplicationQuitBeforeSaveStatic;

    /// Reads the amounts from the save document.
    void LoadData();

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    struct Currency {
        Ref<CurrencyData> data;
        int value = 0;
        int sessionValue = 0; ///< never saved
    };
    std::vector<Currency> _currencies;
};
