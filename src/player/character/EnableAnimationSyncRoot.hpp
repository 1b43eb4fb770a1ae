#pragma once
#include "engine/object/Component.hpp"

class Character_SyncPosition;

/// Switches all that follows a character's hips, together.
class EnableAnimationSyncRoot final : public Component {
public:
    DESCRIBED(EnableAnimationSyncRoot);
    void SetSync();
    void StopSync();

private:
    std::vector<Ref<Character_SyncPosition>> _syncPositions;
};
