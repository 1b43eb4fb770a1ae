#include "support/TestBalance.hpp"
#include "config/tables/RemoteConfigsCacheService.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/StartupHook.hpp"
#include "engine/platform/Files.hpp"
#include "save/storage/SaveFileRuntimeUtility.hpp"

static const StartupHook balanceHook(StartupHook::BeforeSplash, &TestBalance::Pin);

void TestBalance::Pin()
{
    const std::filesystem::path file = SaveFileRuntimeUtility::GetFilePath("remotes_cached_data", ".json");
    if (!_isWanted || std::filesystem::exists(file)) return;
    RemoteConfigsCacheService::SaveData pinned;
    const Json balance = Json::Parse(Files::Read("tests/support/balance.json"));
    for (const auto& [table, rows] : balance.Members()) {
        for (const auto& [name, values] : rows.Members())
            if (Assets::FindAll(name).empty()) throw std::runtime_error("balance.json: there is no " + name);
        pinned.data.push_back({table, rows.Write(), true});
    }
    Files::Write(file, WriteRecord(pinned));
}
