#include "support/TestBalance.hpp"
#include "config/tables/RemoteConfigsCacheService.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/StartupHook.hpp"
#include "engine/data/Templates.hpp"
#include "engine/platform/Files.hpp"
#include "save/storage/SaveFileRuntimeUtility.hpp"
#include <algorithm>
#include <set>

static const StartupHook balanceHook(StartupHook::BeforeSplash, &TestBalance::Pin);

/// Those that go to one asset: it alone knows their rows.
static const std::set<std::string, std::less<>> wholeTables{
    "gemsCurrencyJson", "iapPurchasesJson", "questsGemsGiveCountJson", "questsSequenceConfig", "sandPresetConfigJson"};

TestBalance::TestBalance()
{
    if (Engine::IsRunning())
        throw std::logic_error("TestBalance comes too late: make it the first base of the fixture");
    _isWanted = true;
}

void TestBalance::Pin()
{
    if (!_isWanted) return;
    PinMembers();
    const std::filesystem::path file = SaveFileRuntimeUtility::GetFilePath("remotes_cached_data", ".json");
    if (!std::filesystem::exists(file)) PinTables(file);
}

void TestBalance::PinMembers()
{
    const Json balance = Json::Parse(Files::Read("tests/support/members.json"));
    for (const auto& [name, classes] : balance.Members()) {
        std::vector<Object*> named;
        for (Asset* const asset : Assets::FindAll(name)) named.push_back(asset);
        if (const SceneObject* const found = Templates::Find(name))
            for (const auto& component : found->GetComponents()) named.push_back(component.get());
        for (const auto& [type, members] : classes.Members()) {
            const auto target =
                std::ranges::find(named, type, [](const Object* object) { return object->GetType().name; });
            if (target == named.end()) throw std::runtime_error("members.json: there is no " + name + ":" + type);
            ContentReader().ReadMembers((*target)->GetType(), *target, members);
        }
    }
}

void TestBalance::PinTables(const std::filesystem::path& file)
{
    RemoteConfigsCacheService::SaveData pinned;
    const Json balance = Json::Parse(Files::Read("tests/support/balance.json"));
    for (const auto& [table, rows] : balance.Members()) {
        if (Assets::FindAll(table).empty()) throw std::runtime_error("balance.json: there is no table " + table);
        for (const auto& [name, values] : rows.Members())
            if (Assets::FindAll(name).empty() && !wholeTables.contains(table))
                throw std::runtime_error("balance.json: there is no " + name);
        pinned.data.push_back({table, rows.Write(), true});
    }
    Files::Write(file, WriteRecord(pinned));
}
