#pragma once
#include "engine/object/Component.hpp"

class Character_SyncPosition;

/// Starts or stops all `Character_SyncPosition` of a character together.
class EnableAnimationSyncRoot final : public Component {
public:
    DESCRIBED(EnableAnimationSyncRoot);
    void SetSync();
    void StopSync();

private:
    std::vector<Ref<Character_SyncPosition>> _syncPositions;
};
