#include "backend/cloud/KVN_Storage.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/actions/GameAction.hpp"

/// Switches cloud saving on for good, when the step is passed.
class EnableCloudSaves final : public GameAction {
public:
    DESCRIBED(EnableCloudSaves);
    void FireAction() override
    {
        if (const Ref storage = DiNodeExternal::Get<KVN_Storage>()) storage->EnableCloudSaves();
    }
};
DESCRIBE(EnableCloudSaves) {}
