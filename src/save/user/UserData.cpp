/*
 * Keeps the amounts of the wallet in memory and decides when a save starts. Amounts are read once
 * the save document is there; each change is limited, noted in the save preferences and then
 * announced. Saves are started by a timer, by loss of focus or pause, and by quitting. The class
 * only raises events for them: listeners add their records and do the writing.
 */
#include "save/user/UserData.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "kernel/time/Timestamps.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/CurrenciesCollection.hpp"
#include "save/user/User.hpp"
#include "save/user/UserSession.hpp"

DESCRIBE(UserData) {}

void UserData::OnWake()
{
    // Focus is turned round to match pause: both handlers get true when the player leaves.
    Engine::Get().onFocus.Add(this, [this](bool hasFocus) { OnApplicationPause(!hasFocus); });
    Engine::Get().onPause.Add(this, &UserData::OnApplicationPause);
    Engine::Get().onQuit.Add(this, &UserData::OnApplicationQuit);
    SaveService::OnSavesInited.Add(this, &UserData::LoadData);
    SaveService::OnSaveWritten.Add(this, &UserData::OnSaveWritten);
    InitCurrencies();
}

void UserData::OnFirstFrame() { StartRoutine(AutoSave()); }

// ---- Wallet

void UserData::InitCurrencies()
{
    const auto* collection = Assets::Find<CurrenciesCollection>("Currencies Collection");
    // Without the asset the wallet has no currencies: every amount reads as 0 and changes are
    // dropped.
    if (!collection) return;
    for (const Ref<CurrencyData>& currency : collection->currencies) _currencies.push_back({currency});
    // Covers a document that was read before this component woke. Otherwise `LoadData` returns at
    // once, and `OnSavesInited` calls it later.
    LoadData();
}

void UserData::LoadData()
{
    if (!SaveService::IsSavesInited()) return;
    // Replaces the saved amounts only; what was collected in the session stays.
    for (Currency& currency : _currencies) currency.value = SaveServicePrefs::GetCount(currency.GetKey());
    _isLoaded = true;
}

void UserData::SaveMoneys() const
{
    if (!_isLoaded) return; // or it would write over the player's money
    for (const Currency& currency : _currencies) {
        const bool isBought = currency.data->type == MoneyType::HardCurrency;
        SaveServicePrefs::SetInt(currency.GetKey(), currency.value, isBought ? "iaps" : "default");
    }
}

const UserData::Currency* UserData::FindCurrencyByType(MoneyType type) const
{
    // The first entry of a type wins, so a second currency of the same type is not reached from
    // here.
    for (const Currency& currency : _currencies)
        if (currency.data->type == type) return &currency;
    for (const EnumName& name : NamesOf(type))
        if (name.value == int(type)) Log::Warning("Не найдено валюты с типом:" + std::string(name.name));
    return nullptr;
}

int UserData::GetMoneys(bool getSessionMoneys, MoneyType moneyType) const
{
    const Currency* currency = FindCurrencyByType(moneyType);
    if (!currency) return 0;
    return getSessionMoneys ? currency->sessionValue : currency->value;
}

void UserData::AddMoneys(int value, MoneyType moneyType, bool sessionMoneys, std::optional<float> animateTime,
                         const std::string& place)
{
    ChangeMoneys(ChangeType::add, value, moneyType, sessionMoneys, animateTime, place);
}

void UserData::RemoveMoneys(int value, MoneyType moneyType, bool sessionMoneys, std::optional<float> animateTime,
                            const std::string& place)
{
    ChangeMoneys(ChangeType::remove, value, moneyType, sessionMoneys, animateTime, place);
}

void UserData::AcceptSessionMoneys(MoneyType moneyType)
{
    // The time 0 sends the counter to the new amount at once. `sessionValue` itself stays as it
    // is.
    if (const Currency* currency = FindCurrencyByType(moneyType))
        AddMoneys(currency->sessionValue, moneyType, false, 0.0f);
}

void UserData::ChangeMoneys(ChangeType direction, int value, MoneyType moneyType, bool sessionMoneys,
                            std::optional<float> animateTime, const std::string& place)
{
    // The entry belongs to this object, which is not const here, so the cast is allowed.
    auto* currency = const_cast<Currency*>(FindCurrencyByType(moneyType));
    if (!currency) return;
    int& amount = sessionMoneys ? currency->sessionValue : currency->value;
    // Counted in 64 bits, so neither the minus sign nor the sum can overflow. Removing 50 from 30
    // gives -20, which becomes 0; adding 1 to the largest int leaves it unchanged.
    const std::int64_t change = direction == ChangeType::add ? value : -std::int64_t(value);
    amount = int(std::clamp<std::int64_t>(amount + change, 0, std::numeric_limits<int>::max()));

    // A negative time counts like none: the counter stays as it is.
    if (animateTime && *animateTime >= 0) OnMoneysShown(moneyType, *animateTime);
    SaveMoneys();
    // Raised after the amount is set and noted, so a listener that asks for the money gets the new
    // amount. `value` is what was asked for, even if the limits cut it: removing 50 from 30
    // reports 50.
    OnMoneysChanged(value, moneyType, direction, place);
    OnMoneysChangedStatic(value, moneyType, direction, place);
}

// ---- Saving

void UserData::SaveData()
{
    _isAutoSaving = false;
    PrepareSave();
    onDataSavedSynchronius.RaiseGuarded();
}

void UserData::SaveDataAsync()
{
    _isAutoSaving = false;
    // `PrepareSave` is not called here, unlike in `SaveData`: the save starts in a later frame,
    // and its records are collected only then.
    onDataSavedAsync.RaiseGuarded();
    Log::Info("Data save start async");
}

void UserData::PrepareSave()
{
    SaveServicePrefs::SetString("save_game_timestamp", Timestamps::GetTimestampString(), "meta");
    onDataSaved.RaiseGuarded();
}

/// Writes the preferences, too: what listeners of the save have noted there belongs to it.
void UserData::OnSaveWritten()
{
    Preferences::Flush();
    Log::Info(_isAutoSaving ? "Auto save complete" : "Data saved");
}

Routine UserData::AutoSave()
{
    constexpr float autoSaveDelay = 100; // seconds
    while (true) {
        // The delay comes first. If the session is not running after it, the save waits until it
        // is, and the next 100 s count from that save.
        co_await RealSeconds{autoSaveDelay};
        while (User::GetSession().sessionState != SessionStates::running) co_await NextFrame{};
        SaveDataAsync();
        // Must follow `SaveDataAsync`, which clears the flag. `OnSaveWritten` picks its log line
        // by it.
        _isAutoSaving = true;
    }
}

/// He may never come back: the system may end the game without a word. Saves at once, as no frame runs that could end a
/// save in the background. Who minimises the game also takes the focus from it, which needs no second save.
void UserData::OnApplicationPause(bool pause)
{
    if (!pause || !SaveService::IsSceneRead()) return;
    // Notes the current frame and compares it with the one noted before. Focus lost in frame 500
    // saves; a pause in the same frame finds 500 and does not, while one in frame 501 saves again.
    if (std::exchange(_pausedAfter, Time::Frame()) != Time::Frame()) SaveData();
}

void UserData::OnApplicationQuit()
{
    onApplicationQuitBeforeSaveStatic.RaiseGuarded();
    onApplicationQuitBeforeSave.RaiseGuarded();
    // Listeners of the two events above can still change what is saved. Those of the event below
    // run after the synchronous save was requested.
    SaveData();
    onApplicationQuitAfterSave.RaiseGuarded();
}
