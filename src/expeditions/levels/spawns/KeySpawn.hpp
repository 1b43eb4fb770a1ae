#pragma once
#include "expeditions/levels/spawns/TemplateSpawn.hpp"

/// A place in a piece of a level where the level's layout can put a key, or another item that opens the way.
class KeySpawn final : public TemplateSpawn {
public:
    DESCRIBED(KeySpawn);
    enum class KeyType : int { None, Key, Extinguisher, Gasoline };

    /// The spawns of the scene that are switched on.
    static std::vector<KeySpawn*> FindActive();

    void Spawn(KeyType kind);

private:
    Ref<SceneObject> KeyTemplate, ExtinguisherTemplate, GasolineTemplate;
};
ENUM_NAMES(KeySpawn::KeyType, None, Key, Extinguisher, Gasoline)
