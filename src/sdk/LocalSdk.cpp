/*
 * Answers the game's calls for settings, ads, reports and translations from local files and a few
 * fields in memory. The constructor reads the remote settings, opens the log and then chooses a
 * language. Ads run from `StartAd` to `EndAd`, which hands the result to the stored callback. The
 * tracking calls build a list of values for `Report`, which writes it to the log. Settings that
 * are missing or broken give way to a fallback, while the texts of the chosen language are
 * required.
 */
#include "sdk/LocalSdk.hpp"
#include "engine/Engine.hpp"
#include "engine/data/ContentFile.hpp"
#include "engine/data/GameFile.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/StartupHook.hpp"
#include "engine/platform/Browser.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/platform/Log.hpp"
#include "engine/platform/SystemLanguage.hpp"

MoravixSdk& MoravixSdk::Get() { return LocalSdk::Get(); }
LocalSdk& LocalSdk::Get() { return Engine::Get().Shared<LocalSdk>(); }

static std::string TextsOf(MoravixLanguage language)
{
    // The language's number is also its place in the list of names, so the enumerators have to
    // count up from 0 without gaps.
    return "texts/" + std::string(NamesOf(language)[int(language)].name);
}

/// Without its texts the game cannot start.
static const StartupHook localSdkHook(StartupHook::BeforeSplash, [] { LocalSdk::Get(); });

/// Remote settings come from outside: whatever is wrong with them, the game goes on with its own.
static Json ReadRemoteSettings()
{
    Json settings = Json::Object();
    try {
        // A missing file is normal and causes no warning.
        if (!std::filesystem::exists(Folders::Content() / "remote.json")) return settings;
        ContentFile("remote.json").Read([&settings](const Json& json) {
            // Checked before the copy, so that a file holding, say, a list leaves the empty object
            // in place.
            if (!json.Is(Json::Kind::Object)) json.Fail("no object");
            settings = json;
        });
    } catch (const std::exception& error) {
        Log::Warning(std::string("The remote settings are left out: ") + error.what());
    }
    return settings;
}

/// `as` reads it as the wanted kind.
template <class Value, class As> Value LocalSdk::GetSetting(const std::string& field, Value fallback, As as) const
{
    try {
        // A missing field gives the fallback silently. One of the wrong kind throws in `as` and
        // ends in the catch below.
        const Json* const value = config.Find(field);
        return value ? Value((value->*as)()) : fallback;
    } catch (const JsonError& error) {
        // `insert` reports true only for a new name, so a bad setting that is read again and again
        // is logged once.
        if (_badSettings.insert(field).second)
            Log::Warning("The remote setting " + field + " is left out: " + error.what());
        return fallback;
    }
}

LocalSdk::LocalSdk() : config(ReadRemoteSettings())
{
    // An output stream creates no folders, so this one must exist before the log is opened.
    std::filesystem::create_directories(Folders::Persistent());
    const std::filesystem::path log = Folders::Persistent() / "analytics.log";
    // Opening it this way empties the file, so it holds the reports of the latest run only.
    _log.open(log);
    Files::HideFromOthers(log); // it may tell the device's id, which alone signs in
    SetLanguage(FindSystemLanguage().value_or(MoravixLanguage::English));
}

// ---- Settings

std::optional<std::string> LocalSdk::GetConfigText(const std::string& field) const
{
    const std::filesystem::path file = Folders::Content() / "tables" / (field + ".json");
    try {
        // The table goes back as unparsed text. Errors from `exists` are caught as well, since a
        // `filesystem_error` is a `system_error`.
        if (std::filesystem::exists(file)) return Files::Read(file);
    } catch (const std::system_error& error) {
        Log::Warning(std::string("A remote table is left out: ") + error.what());
    }
    return std::nullopt;
}

int LocalSdk::GetConfigInt(const std::string& field, int fallback) const
{
    return GetSetting(field, fallback, &Json::AsInt);
}

float LocalSdk::GetConfigFloat(const std::string& field, float fallback) const
{
    return GetSetting(field, fallback, &Json::AsFloat);
}

std::string LocalSdk::GetConfigString(const std::string& field) const
{
    return GetSetting(field, std::string(), &Json::AsText);
}

// ---- Ads

bool LocalSdk::IsInterstitialAvailable(const std::string&) const { return ads != Ads::AreMissing; }
// Under `AreRefused` this says yes although `StartAd` then says no, so a caller must heed the
// result of `ShowRewarded`, too.
bool LocalSdk::IsRewardedAvailable(const std::string&) const { return ads != Ads::AreMissing; }

/// Only the log tells of these: the game asks at every felled tree and leaves it to the publisher to show few.
bool LocalSdk::ShowInterstitial(const std::string& place, std::function<void()> onClose)
{
    // Whoever shows an interstitial learns only that it closed; whether it was watched is dropped
    // here.
    return StartAd(place, [onClose = std::move(onClose)](bool) { onClose(); });
}

bool LocalSdk::ShowRewarded(const std::string& place, std::function<void(bool)> onClose)
{
    return StartAd(place, std::move(onClose));
}

bool LocalSdk::StartAd(const std::string& place, std::function<void(bool)> onClose)
{
    // False means that nothing is logged and the callback will not run.
    if (ads == Ads::AreMissing || ads == Ads::AreRefused) return false;
    Report({"ad", place});
    _onAdEnd = std::move(onClose);
    // In the modes that end at once, the callback runs before the caller gets its true. Under
    // `GoOn` it waits for `EndAd`.
    if (ads != Ads::GoOn) EndAd(ads == Ads::AreWatched);
    return true;
}

void LocalSdk::EndAd(bool isWatched)
{
    // The callback is taken out before it runs. So it can start the next ad without wiping out
    // that one's callback, and a second `EndAd` finds nothing to call.
    if (const auto onEnd = std::exchange(_onAdEnd, {})) onEnd(isWatched);
}

void LocalSdk::TrackRewardedOffer(const std::string& place, const std::string& extra)
{
    Report({"rewarded_offer", place, extra});
}

bool LocalSdk::IsPremium() const { return Preferences::GetInt("sdk_premium") == 1; }

void LocalSdk::SetPremium(bool isPremium)
{
    Preferences::SetInt("sdk_premium", isPremium);
    Report({"premium", isPremium});
}

// ---- Analytics

void LocalSdk::Report(std::vector<Json> line)
{
    Json list = Json::List();
    list.Items() = std::move(line);
    // `std::endl` also flushes, so the lines written so far outlast a crash of the game.
    _log << list.Write() << std::endl;
}

void LocalSdk::ReportApplicationLoaded() { Report({"application_loaded"}); }

void LocalSdk::TrackEvent(const std::string& name, std::vector<std::int64_t> numbers, std::vector<std::string> texts)
{
    std::vector<Json> line{"event", name};
    // Parsing the digits makes each number a JSON number, not a text. The numbers 3 and 5 with the
    // text "a" give "event", the name, 3, 5, "a".
    for (const std::int64_t number : numbers) line.push_back(Json::Parse(std::to_string(number)));
    for (std::string& text : texts) line.push_back(std::move(text));
    Report(std::move(line));
}

void LocalSdk::TrackLevelStarted(const std::string& tag, int level, int score, const std::string& extra)
{
    Report({"level_started", tag, level, score, extra});
}

void LocalSdk::TrackLevelCompleted(const std::string& tag, int level, int score, const std::string& extra)
{
    Report({"level_completed", tag, level, score, extra});
}

void LocalSdk::TrackExtraLevelStarted(const std::string& tag, int level, const std::string& extra)
{
    Report({"extra_level_started", tag, level, extra});
}

void LocalSdk::TrackExtraLevelCompleted(const std::string& tag, int level, int score, const std::string& extra)
{
    Report({"extra_level_completed", tag, level, score, extra});
}

void LocalSdk::TrackCurrency(Currency currency, Flow flow, int amount, int total, const std::string& place)
{
    // For example, `Soft`, `Income`, 5 and 20 at "shop" become "soft_currency", "income", 5, 20,
    // "shop".
    Report({currency == Currency::Soft ? "soft_currency" : "hard_currency", flow == Flow::Income ? "income" : "outcome",
            amount, total, place});
}

void LocalSdk::TrackItem(const std::string& item, Flow flow, int owned, const std::string& customData,
                         const std::string& source)
{
    // Here the direction stands before the item's name, and the source comes last.
    Report({"item", flow == Flow::Income ? "income" : "outcome", item, owned, customData, source});
}

void LocalSdk::TrackOfferPurchase(const std::string& offerName, const std::string& productId)
{
    Report({"offer_purchase", offerName, productId});
}

// ---- Texts

std::optional<MoravixLanguage> LocalSdk::FindSystemLanguage()
{
    // The order has to match `MoravixLanguage`, since a place in this list is cast to a language:
    // "de" gives the value 2.
    static constexpr std::string_view codes[] = {"en", "ru", "de", "fr", "es", "it", "pt", "ja", "zh", "ko", "uk"};
    for (const std::string& system : SystemLanguage::GetCodes()) {
        // Only the first two letters count: "pt-BR" is looked up as "pt" and found at place 6.
        const auto* const found = std::find(std::begin(codes), std::end(codes), system.substr(0, 2));
        const auto language = MoravixLanguage(found - codes);
        // The end is tested first, because an unknown code gives 11, which is no place in the
        // list. A known language without a text file is passed over, and the next system language
        // gets its turn.
        if (found != std::end(codes) && std::filesystem::exists(Folders::Content() / TextsOf(language)))
            return language;
    }
    return {};
}

void LocalSdk::SetLanguage(MoravixLanguage language)
{
    _language = language;
    // Replaces the whole dictionary, so no text of the former language is left over.
    _texts = ContentFile::ReadAll(TextsOf(language));
}

std::string LocalSdk::GetLocalizedString(const std::string& key) const
{
    const Json* text = _texts.Find(key);
    // A missing text shows up as its key.
    return text ? text->AsText() : key;
}

// ---- The app

std::string LocalSdk::GetBuildVersion() const { return GameFile::Get().version; }
std::string LocalSdk::GetPrivacyPolicyAddress() const { return GetConfigString("privacy_policy_url"); }

void LocalSdk::OpenSupport(const std::string& parameter)
{
    Report({"support", parameter});
    Browser::Open(GetConfigString("support_url"));
}
