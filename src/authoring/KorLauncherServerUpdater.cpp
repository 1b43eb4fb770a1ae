/*
 * Fetches and replaces one named setting, kept for each version, over HTTP. `GetJsonFromServer`
 * and `SendJsonToServer` both start from `MakeRequest`, which fills in the address and the
 * headers, or returns nothing when the config or the service's address is missing. They then yield
 * one frame after another until the call is done, and log an error if it failed.
 */
#include "config/tables/ServerTableUpdater.hpp"
#include "engine/data/Json.hpp"
#include "engine/platform/HttpCall.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "sdk/backend/Digest.hpp"
#include <cstdlib>

/// Under which key the publisher's service knows the game. Its address and the account come from the environment.
class KorLauncherAccessConfig final : public Asset {
public:
    DESCRIBED(KorLauncherAccessConfig);
    std::string appKeyAndroid;
};
DESCRIBE(KorLauncherAccessConfig) { FIELDS(appKeyAndroid); }

/// Reads and writes one remote setting at the publisher's service.
class KorLauncherServerUpdater final : public ServerTableUpdater {
public:
    DESCRIBED(KorLauncherServerUpdater);
    RoutineOf<std::optional<std::string>> GetJsonFromServer(std::string version) override;
    RoutineOf<bool> SendJsonToServer(std::string version, std::string json) override;

private:
    std::optional<HttpRequest> MakeRequest(const std::string& version);
    static std::string ReadEnvironment(const char* name);
    static std::string authenticate(const std::string& username, const std::string& password);
    static std::string ToLatin1(std::string_view text);

    std::string _propertyName;
    Ref<KorLauncherAccessConfig> _accessConfig; ///< none = that of the root database
};
DESCRIBE(KorLauncherServerUpdater) { FIELDS(_propertyName, _accessConfig); }

RoutineOf<std::optional<std::string>> KorLauncherServerUpdater::GetJsonFromServer(std::string version)
{
    const std::optional<HttpRequest> request = MakeRequest(version);
    if (!request) co_return std::nullopt;
    HttpCall call(*request);
    Log::Info("send request to " + request->address);
    while (!call.IsDone()) co_await NextFrame{};
    // An empty body still counts as an answer: the caller gets nothing only if the call or its
    // preparation failed.
    if (call.Answer().error.empty()) co_return call.Answer().body;
    Log::Error("Web request failed: " + call.Answer().error);
    co_return std::nullopt;
}

RoutineOf<bool> KorLauncherServerUpdater::SendJsonToServer(std::string version, std::string json)
{
    std::optional<HttpRequest> request = MakeRequest(version);
    if (!request) co_return false;
    Json body = Json::Object();
    // The table goes in as one text, not as nested JSON: {"a":1} is sent as {"Value":
    // "{\"a\":1}"}, so a reader has to unwrap it first.
    body.Set("Value", json);
    request->method = "PUT";
    request->body = body.WriteIndented();
    HttpCall call(*request);
    while (!call.IsDone()) co_await NextFrame{};
    const std::string& error = call.Answer().error;
    if (error.empty())
        Log::Info("Web request successfully send! Config: " + _propertyName + ", Version: " + version);
    else
        Log::Error("Web request not send: " + error);
    co_return error.empty();
}

std::optional<HttpRequest> KorLauncherServerUpdater::MakeRequest(const std::string& version)
{
    // Looked up at first need and then kept in the field, so later requests use the same config.
    if (!_accessConfig) _accessConfig = RootDatabase::Get<KorLauncherAccessConfig>();
    if (!_accessConfig) return {};
    const std::string service = ReadEnvironment("SETTINGS_ADDRESS");
    if (service.empty() || service.find('@') != service.npos) { // an account in the address would reach the log
        Log::Error("SETTINGS_ADDRESS must name the service, without an account");
        return {};
    }
    const auto encode = HttpCall::PercentEncode;
    HttpRequest request;
    // The parts are encoded before they are joined, so the slashes between them still divide the
    // path.
    request.address = service + "/api/" + encode(_accessConfig->appKeyAndroid) + "/versions/" + encode(version) +
                      "/settings/" + encode(_propertyName);
    request.headers = {"Content-Type: application/json",
                       "Authorization: " +
                           authenticate(ReadEnvironment("SETTINGS_LOGIN"), ReadEnvironment("SETTINGS_PASSWORD"))};
    return request;
}

// ---- The account

std::string KorLauncherServerUpdater::ReadEnvironment(const char* name)
{
    // `getenv` gives null for a variable that isn't set, and a string must not be built from null.
    // Unset and empty thus look the same to callers.
    const char* const value = std::getenv(name);
    return value ? value : "";
}

std::string KorLauncherServerUpdater::authenticate(const std::string& username, const std::string& password)
{
    return "Basic " + Digest::Base64(ToLatin1(username + ":" + password));
}

/// Letters that this character set lacks become "?".
std::string KorLauncherServerUpdater::ToLatin1(std::string_view text)
{
    std::string bytes;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const auto first = std::uint8_t(text[i]);
        // The lead bytes C2 and C3 cover U+0080 to U+00FF. For "é", C3 A9, the shift leaves C0 in
        // the low byte and A9 & 3F is 29, which makes E9. Any higher lead byte gives one "?", and
        // the bytes 80 to BF that follow it match no branch, so a letter of three bytes still
        // becomes a single "?".
        if (first < 0x80)
            bytes += text[i];
        else if ((first == 0xC2 || first == 0xC3) && i + 1 < text.size())
            bytes += char(first << 6 | (text[++i] & 0x3F));
        else if (first >= 0xC0)
            bytes += '?';
    }
    return bytes;
}
