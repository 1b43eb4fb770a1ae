#pragma once
#include "expeditions/levels/spawns/TemplateSpawn.hpp"

/// Where a layout may put what opens a door of the level.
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
