#pragma once
#include "engine/object/Routine.hpp"
#include "sdk/backend/BackendRecords.hpp"

class BackendClient;

/// The player's account on the backend.
class KVN_Account final : public Object {
public:
    KVN_Account(BackendClient& client, SharedSession session);
    std::string DebugName() const override { return "KVN_Account"; }

    /// Tells the backend the language for the player's letters. Does nothing if the backend already knows this
    /// language.
    Routine UpdateAccountLanguageAsync();

private:
    Ref<BackendClient> _client;
    SharedSession _session;
};
