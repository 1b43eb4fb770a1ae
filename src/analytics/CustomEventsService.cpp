/*
 * Turns happenings in the game into named analytics events and hands them to MoravixSdk. Most
 * methods go through the TrackEvent overloads at the end, which sort the arguments into a list of
 * numbers and a list of texts; structured data travels as JSON within one text. A startup hook
 * calls Initialize, which reports the saves folder at once and leaves the migration to a routine
 * that waits for it. The class has no fields: the path of the previous run is kept in Preferences.
 */
#include "analytics/CustomEventsService.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Record.hpp"
#include "engine/data/StartupHook.hpp"
#include "engine/platform/Log.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/migration/SaveSystemStartup.hpp"
#include "save/storage/PersistantFolderSave.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sdk/MoravixSdk.hpp"

DESCRIBE(CustomEventsService::CustomRewardData) { FIELDS(source, currency, count, total); }

static StartupHook startupHook(StartupHook::AfterFirstScene, &CustomEventsService::Initialize);

// ---- The start of the game

/// Waits until the save has been read: the loading scene may be shown before.
Routine CustomEventsService::SendMigrationInfoOnceKnown()
{
    while (!SaveSystemStartup::IsMigrationDone()) co_await NextFrame{};
    // If the migration is already done, the loop is skipped and this runs without waiting for a
    // frame.
    SendMigrationInfo();
}

void CustomEventsService::Initialize()
{
    // The class has only static methods and no component of its own, so the engine owns the
    // routine. The report on the saves folder does not depend on the migration and is sent without
    // waiting.
    StartRoutine(Engine::Get(), SendMigrationInfoOnceKnown());
    SendSaveDirectoryInfo();
}

void CustomEventsService::SendMigrationInfo()
{
    // Done and applied are different states: a run whose migration is done but was not applied
    // sends no event.
    if (!SaveSystemStartup::IsMigrationApplied()) return;
    const std::string result = SaveSystemStartup::MigrationResultInfo().ToJson().WriteIndented();
    TrackEvent("migration_result", result);
    Log::Info("<color=green>migration_result event send: </color>" + result);
}

void CustomEventsService::SendSaveDirectoryInfo()
{
    static constexpr std::string_view key = "previous_save_path";
    const std::filesystem::path folder = PersistantFolderSave::GetSavesFolder();
    Json info = Json::Object();
    info.Set("path", folder.string());
    // This must be read before the new path is stored below, or both paths would be the same. If
    // the folder changes from A to B, the next run reports B with the previous path A, and the run
    // after it reports B twice.
    info.Set("previousPath", Preferences::GetText(key));
    info.Set("isFolderExist", std::filesystem::exists(folder));
    TrackEvent("user_save_path", info.Write());
    Log::Info("track event: user_save_path, json: " + info.Write());
    Preferences::SetText(key, folder.string());
}

// ---- The game

void CustomEventsService::Track_Upgrade_Item(const std::string& name, int level)
{
    // The level goes into the list of texts, after the name: level 2 is sent as "2".
    MoravixSdk::Get().TrackEvent("upgrade_item", {}, {name, std::to_string(level)});
}

void CustomEventsService::Track_Open_Building(const std::string& name)
{
    TrackEvent("open_building", name);
    Log::Info("custom open building: " + name);
}

void CustomEventsService::Track_Upgrade_Building(const std::string& name, int level)
{
    TrackEvent("upgrade_building", name, level);
    Log::Info("custom upgraded building: " + name + ", level: " + std::to_string(level));
}

void CustomEventsService::Track_Current_Npc_Count(int count) { TrackEvent("current_npc_count", count); }
void CustomEventsService::Track_Rescue_Npc() { TrackEvent("npc_rescued"); }

void CustomEventsService::Track_Set_Expedition_Event(const std::string& name, int level)
{
    // Unlike in the upgrade events, the level is sent as a number here, and the name is followed
    // by an empty second text.
    MoravixSdk::Get().TrackEvent("expedition_enable_event", {level}, {name, ""});
}
void CustomEventsService::Track_Expedition_Start(const std::string& json) { TrackEvent("expedition_start", json); }
void CustomEventsService::Track_Expedition_Enter(const std::string& name) { TrackEvent("expedition_enter", name); }
void CustomEventsService::Track_Expedition_Exit(const std::string& name) { TrackEvent("expedition_exit", name); }
void CustomEventsService::Track_Expedition_Complete(const std::string& json)
{
    TrackEvent("expedition_complete", json);
}

// ---- Rewards

/// Rewards without a source are not reported.
static bool HasSource(const std::string& source, const std::string& rewardType)
{
    // The warning is the only trace of a dropped reward event, so it names the type of the reward.
    if (source.empty()) Log::Warning(rewardType + " ad placement = empty");
    return !source.empty();
}

void CustomEventsService::ScreenCustomTrackRewardOffer(const std::string& rewardType, const std::string& adPlacement)
{
    if (HasSource(adPlacement, rewardType)) TrackEvent("reward_screen", rewardType, adPlacement);
}

void CustomEventsService::UseCustomTrackRewardOffer(const std::string& rewardType, const CustomRewardData& rewardData)
{
    // The source is checked first, so a record is written only for a reward that is reported. The
    // whole record becomes the second text of the event.
    if (HasSource(rewardData.source, rewardType)) TrackEvent("reward_use", rewardType, WriteRecord(rewardData));
}

// ---- What the player has

Json CustomEventsService::GetAllCurrentItem(const IInventory& inventory)
{
    Json amounts = Json::Object();
    for (const auto& slot : inventory.GetSlots()) {
        // The cast also gives null for a slot without an element, so the name below is read only
        // from an item that exists.
        if (!dynamic_cast<const CommonItem*>(slot->element.Get())) continue;
        const std::string& name = slot->element->name;
        // The first slot with a name wins, and amounts are not added up: slots with 5 and 3 of
        // "Wood" give 5 and a warning.
        if (amounts.Find(name))
            Log::Warning("Item " + name + " not tracked");
        else
            amounts.Set(name, slot->amount);
    }
    return amounts;
}

std::string CustomEventsService::GetAllCustomDataJson()
{
    // The inventory may be missing. The report is still complete then, with an empty list of
    // resources and level 0 for each tool.
    const Ref inventory = DiNodeExternal::Get<CharacterInventoryCollection>("player-inventory-collection");
    const auto getLevel = [inventory](const char* tool) {
        const auto slot = inventory ? inventory->GetSlot<EquipmentItemSlot>(tool) : nullptr;
        // Tiers count from 0 and reported levels from 1, which leaves 0 for a tool without a slot:
        // tier 0 is reported as 1, tier 2 as 3.
        return slot ? slot->TierLevel() + 1 : 0;
    };
    Json data = Json::Object();
    data.Set("ResourcesData", inventory ? GetAllCurrentItem(*inventory) : Json::Object());
    data.Set("HardValue", User::GetData().GetMoneys(false, MoneyType::HardCurrency));
    data.Set("HooverLevel", getLevel("Hoover"));
    data.Set("PickaxeLevel", getLevel("Pickaxe"));
    data.Set("FlamethrowerLevel", getLevel("Flamethrower"));
    return data.Write();
}

// ---- Events that their callers name

void CustomEventsService::TrackEvent(const std::string& name) { MoravixSdk::Get().TrackEvent(name); }
// A number that is the only argument goes into the list of numbers, and the list of texts is left
// out.
void CustomEventsService::TrackEvent(const std::string& name, int arg0) { MoravixSdk::Get().TrackEvent(name, {arg0}); }
void CustomEventsService::TrackEvent(const std::string& name, const std::string& arg0)
{
    MoravixSdk::Get().TrackEvent(name, {}, {arg0});
}
// A number after a text is sent as text too, so both arrive in one list and in order: "Sawmill"
// and 3 become "Sawmill" and "3".
void CustomEventsService::TrackEvent(const std::string& name, const std::string& arg0, int arg1)
{
    MoravixSdk::Get().TrackEvent(name, {}, {arg0, std::to_string(arg1)});
}
// Within this class only the two reward events come here, which is why the log line speaks of an
// offer.
void CustomEventsService::TrackEvent(const std::string& name, const std::string& arg0, const std::string& arg1)
{
    MoravixSdk::Get().TrackEvent(name, {}, {arg0, arg1});
    Log::Info("custom track rewarded offer: " + name + ", " + arg0 + ", " + arg1);
}
