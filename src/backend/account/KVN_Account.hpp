#pragma once
#include "engine/object/Routine.hpp"
#include "sdk/backend/BackendRecords.hpp"

class BackendClient;

/// What the backend knows of the player besides his save.
class KVN_Account final : public Object {
public:
    KVN_Account(BackendClient& client, SharedSession session);
    std::string DebugName() const override { return "KVN_Account"; }

    /// His letters are written in it. Sent only when it is not the one that was sent last.
    Routine UpdateAccountLanguageAsync();

private:
    Ref<BackendClient> _client;
    SharedSession _session;
};
