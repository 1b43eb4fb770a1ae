/*
 * Carries gained gems and a longer VIP over the moment when the server's purse replaces the
 * save's. The constructor works out the missing gems from two running counts and copies the VIP
 * entries while the old save can still be read; `AddToSave` then writes them over what came from
 * the server.
 */
#include "backend/cloud/Purse.hpp"
#include "backend/cloud/CloudNames.hpp"
#include "items/inventory/Amount.hpp"
#include "kernel/time/Timestamps.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "save/SaveServicePrefs.hpp"
#include <charconv>
#include <cmath>

static constexpr std::string_view gemsKey = "Ruby_value", purseVipKey = "Vip", purseVipEndKey = "vip_timestamp";

static std::optional<int> ReadObjectCount(const StorageObject& object)
{
    const std::string text = CloudNames::SimpleFormatValue(object.value, false);
    const char* const end = text.data() + text.size();
    // Stays -1 when the text is empty, has no number or overflows `int`, so the test below refuses
    // those even where the parser has reached the end.
    int count = -1;
    if (std::from_chars(text.data(), end, count).ptr != end || count < 0) return {};
    return count;
}

bool Purse::IsSound(const StorageObject& object)
{
    if (object.collection != CloudNames::PersistentData) return false;
    if (object.key == purseVipEndKey) return Timestamps::IsSound(CloudNames::SimpleFormatValue(object.value, false));
    const bool isCount = object.key == gemsKey || object.key == purseVipKey || object.key == "noads_vip" ||
                         GainedGems::IsKey(object.key);
    return !isCount || ReadObjectCount(object);
}

Purse::Purse(const std::vector<StorageObject>& server, bool isOfSameUser) : _gained(GainedGems::Load())
{
    if (!isOfSameUser) _gained.countBefore = 0;
    int seen = _gained.countBefore;
    for (const StorageObject& object : server)
        if (object.key == _gained.ToObject().key) seen = ReadObjectCount(object).value_or(seen);
    // With 50 gained and 30 seen, 20 are missing; with 60 seen, none are. A server count that
    // cannot be read leaves `seen` at `countBefore`.
    _unseenGems = std::max(_gained.count - seen, 0);
    _gained.count = std::max(_gained.count, seen); // a kill may have cost the save its last gems, but not the server

    _vipEnd = VipEnd();
    for (const std::string_view key :
         {purseVipEndKey, std::string_view("vip_start_timestamp"), std::string_view("noads_vip"), purseVipKey})
        _vipEntries.emplace_back(key, SaveServicePrefs::GetString(key));
}

bool Purse::AddToSave()
{
    _gained.Save();
    if (_unseenGems > 0)
        SaveServicePrefs::SetInt(gemsKey, Amount::Add(SaveServicePrefs::GetCount(gemsKey), _unseenGems), "iaps");

    // `VipEnd()` now reads the server's entries. An expired VIP is not brought back, and if both
    // are endless, the server's entries stay, as infinity is not greater than itself.
    const bool isVipLonger = _vipEnd > std::max(VipEnd(), Timestamps::GetTimestamp());
    if (isVipLonger)
        for (const auto& [key, text] : _vipEntries) SaveServicePrefs::SetString(key, text, "iaps");
    return _unseenGems > 0 || isVipLonger;
}

/// Returns when VIP ends by the game's save. A VIP without an end stays for ever.
double Purse::VipEnd()
{
    if (SaveServicePrefs::GetInt(purseVipKey) != 1) return 0;
    return InvariantNumber::Read(SaveServicePrefs::GetString(purseVipEndKey)).value_or(INFINITY);
}
