#pragma once
#include "engine/object/Component.hpp"

/// A place in a piece of a level at which the level's layout puts a copy of a template. A `SaveKeysGroup` on the same
/// object gives each copy save keys of its own.
class TemplateSpawn : public Component {
public:
    DESCRIBED(TemplateSpawn);

protected:
    /// Puts a copy of the template here. The copy gets its save keys and its position before it wakes.
    void Place(const SceneObject& original);
};
