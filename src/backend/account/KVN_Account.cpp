/*
 * Reports the system language to the backend only when it differs from the last one sent, which is
 * kept in the save's preferences.
 */
#include "backend/account/KVN_Account.hpp"
#include "config/localization/LocalizationUtilities.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveServicePrefs.hpp"
#include "sdk/backend/BackendClient.hpp"

KVN_Account::KVN_Account(BackendClient& client, SharedSession session) : _client(&client), _session(std::move(session))
{
    DiNodeExternal::Add(*this);
}

Routine KVN_Account::UpdateAccountLanguageAsync()
{
    static constexpr std::string_view languageKey = "KVN_Account_Language";
    const std::string language = LocalizationUtilities::Get2LetterISOCodeFromSystemLanguage();
    if (SaveServicePrefs::GetString(languageKey) == language) co_return;
    co_await _client->UpdateAccountAsync(_session, _session->Username, language);
    // Stored only after the backend call has succeeded: if that throws, the old value stays and
    // the next call tries again.
    SaveServicePrefs::SetString(languageKey, language, "KVN");
    Log::Info("update account language");
}
