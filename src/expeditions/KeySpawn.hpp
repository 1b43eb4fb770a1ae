#pragma once
#include "engine/object/Component.hpp"

/// The place of a key item in an expedition; that stands below it. It spawns nothing yet.
class KeySpawn final : public Component {
public:
    DESCRIBED(KeySpawn);
};
