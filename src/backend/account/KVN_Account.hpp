#pragma once
#include "engine/object/Routine.hpp"
#include "sdk/backend/BackendRecords.hpp"

class BackendClient;

/// What the backend knows of the player besides his save.
class KVN_Account final : public Object {
public:
    KVN_Account(BackendClient& client, SharedSession session);
    std::string DebugName() const override { return "KVN_Account"; }

    /// Tells the backend in which language to write his letters, unless it was told the same before.
    Routine UpdateAccountLanguageAsync();

private:
    Ref<BackendClient> _client;
    SharedSession _session;
};
