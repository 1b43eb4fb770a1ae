/*
 * Works out what a place made during an absence and moves the goods. `_awaySince` holds the start
 * of the absence: it comes from the record at wake or from the loss of focus, and is emptied as it
 * is passed to `CreditSince`. After a start, `OnFrame` waits for the stockpiles to load and
 * credits once; later, `OnApplicationFocus` does so after a return. `CreditSince` looks for
 * obstacles, then `Credit` lets `CountBatches` find the number of batches and changes the piles.
 */
#include "buildings/offline/OfflineEarningsModule.hpp"
#include "buildings/offline/OfflineEarningsCondition.hpp"
#include "buildings/offline/OfflineEarningsConfig.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/time/Timestamps.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/SaveableExtension.hpp"

DESCRIBE(OfflineEarningsModule)
{
    FIELDS(_config, _conditions, GenerateOffline, _useInput, _input, _output);
    OPERATIONS(SetLevel, ResetLevel, DebugOfflineEarnings);
}
DESCRIBE(OfflineEarningsModule::CargoSettings) { FIELDS(resource, cargo); }
DESCRIBE(OfflineEarningsModule::SaveData) { FIELDS(timestamp, level); }

void OfflineEarningsModule::OnWake()
{
    SaveData saved;
    SaveableExtension::LoadData(*this, saved);
    SetLevel(saved.level);
    // If the stockpiles are loaded already, the module is switched on in the middle of the game, and has earned nothing
    // before.
    _isOnLoadApplyOfflineEarnings = AreStockpilesLoaded();
    Timestamps::Correct(saved.timestamp);
    if (!_isOnLoadApplyOfflineEarnings) _awaySince = saved.timestamp;
}

bool OfflineEarningsModule::SaveData::IsSound() const { return level >= 0 && Timestamps::IsSound(timestamp); }

std::string OfflineEarningsModule::Save()
{
    // Until the goods are made, the old time is saved again, so that closing the game early does
    // not lose the absence.
    const bool isHere = _isOnLoadApplyOfflineEarnings && _awaySince.empty();
    return WriteRecord(SaveData{isHere ? Timestamps::GetTimestampString() : _awaySince, _level});
}

// ---- Levels

void OfflineEarningsModule::SetLevel(int level)
{
    // With 5 rows and a present level of 2, a request for 1 stays at 2 and one for 9 gives 4. To
    // go down, use `ResetLevel`.
    if (_config) _level = std::max(std::min(std::max(level, _level), _config->LevelsCount() - 1), 0);
    LoadSettings();
}

void OfflineEarningsModule::ResetLevel()
{
    _level = 0;
    LoadSettings();
}

void OfflineEarningsModule::LoadSettings()
{
    if (!_config) return Log::Error("OfflineEarningsModule: Config = null, " + Owner().name, this);
    const OfflineEarningsConfig::OfflineEarningsLevel& row = _config->GetLevel(_level);
    _input.count = row.Input;
    _output.count = row.Output;
    _craftPerSecond = row.CraftPerSecond;
}

// ---- Coming back

bool OfflineEarningsModule::AreStockpilesLoaded() const
{
    // A missing pile counts as loaded; otherwise `OnFrame` would wait for ever and `FindObstacles`
    // could not report it.
    return (!_output.cargo || _output.cargo->IsInit()) && (!UsesInput() || _input.cargo->IsInit());
}

void OfflineEarningsModule::OnFrame()
{
    if (_isOnLoadApplyOfflineEarnings || !AreStockpilesLoaded()) return;
    _isOnLoadApplyOfflineEarnings = true;
    CreditSince(std::exchange(_awaySince, {}));
}

void OfflineEarningsModule::OnEnabled() { Engine::Get().onFocus.Add(this, &OfflineEarningsModule::OnApplicationFocus); }

void OfflineEarningsModule::OnDisabled()
{
    Engine::Get().onFocus.Remove(this, &OfflineEarningsModule::OnApplicationFocus);
}

void OfflineEarningsModule::OnApplicationFocus(bool hasFocus)
{
    constexpr float untilLevelsAreThere = 0.5f; // seconds; a place whose next level came meanwhile has room for more
    if (!_isOnLoadApplyOfflineEarnings) return; // the time since the record is still to be credited, and includes this
    // If the player leaves again within the half second, the credit is called off, but
    // `_awaySince` keeps the first departure: gone at 10:00, back at 10:05 and gone at once, the
    // time still counts from 10:00.
    _return.Kill();
    if (hasFocus)
        _return = Tween::Call(*this, untilLevelsAreThere, [this] { CreditSince(std::exchange(_awaySince, {})); });
    else if (_awaySince.empty())
        _awaySince = Timestamps::GetTimestampString();
}

// ---- The credit

std::string OfflineEarningsModule::FindObstacles() const
{
    if (!_output.cargo) return "null output cargo";
    std::string reason;
    if (!_output.cargo->Owner().IsActiveInHierarchy()) reason += ", output cargo disabled";
    if (_output.cargo->IsFull()) reason += ", output cargo is full";
    if (_useInput && !_input.cargo) reason += ", input is null";
    if (UsesInput() && !_input.cargo->Owner().IsActiveInHierarchy()) reason += ", input disabled";
    for (const auto& condition : _conditions)
        if (!condition->IsDone()) reason += ", condition [" + condition->GetType().name + "] is false";
    return reason;
}

// An obstacle forfeits the whole absence, as the callers have already emptied `_awaySince`.
void OfflineEarningsModule::CreditSince(const std::string& timestamp)
{
    if (timestamp.empty()) return;
    // A full pile or an empty house is everyday life, so this is no warning.
    if (const std::string reason = FindObstacles(); !reason.empty())
        return Log::Info("OfflineEarningsModule [" + Owner().name + "] CanApply:False. Reason: " + reason, this);
    Credit(Timestamps::SecondsPassedFromTimestamp(timestamp));
}

int OfflineEarningsModule::CountBatches(double seconds) const
{
    const double batches = float(seconds) * _craftPerSecond; // in floats, as the rate is: 100 s at 0.05 are 5 batches
    // `DebugOfflineEarnings` comes here without `FindObstacles`, so the output pile is checked
    // again. The negated comparisons also turn away NaN.
    if (!(seconds > 0) || !(batches > 0) || !_output.cargo || _output.count < 1) return 0;
    const double generated = GenerateOffline ? std::floor(batches) : 0;
    const double room = std::max(_output.cargo->GetFreeSlotsCount(true), 0);
    // Rounds up, so a last batch that fits only in part counts too: room 5 and output 2 allow 3
    // batches.
    if (!UsesInput()) return int(std::min(generated, std::ceil(room / _output.count)));
    if (_input.count < 1) return 0;
    // Take 4.5 batches at input 2, 7 from `FillSlots` and no `GenerateOffline`: 9 units are wanted
    // and 7 are there, enough for 3.5 batches. Room 10 at output 3 allows 3.33, so the result is
    // 3.
    const double units = generated + std::min(std::floor(batches * _input.count), double(_input.cargo->FillSlots()));
    return int(std::max(std::min(units / _input.count, room / _output.count), 0.0));
}

void OfflineEarningsModule::Credit(double seconds)
{
    const int batches = CountBatches(seconds);
    if (batches < 1) return;
    const int used = UsesInput() ? batches * _input.count : batches;
    if (_input.cargo && _input.resource && used >= _input.count) {
        _input.cargo->RemoveResources(_input.resource.Get(), used);
        _input.cargo->CloseGaps(); // the input of a factory never does so by itself
    }
    if (!_output.resource) return;
    // The pile decides how the units are divided, and each portion is added by itself.
    for (const int portion : _output.cargo->GetListCountFromAmount(batches * _output.count, true))
        _output.cargo->AddResource(*_output.resource, portion);
}
