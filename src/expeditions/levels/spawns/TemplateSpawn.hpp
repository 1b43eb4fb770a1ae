#pragma once
#include "engine/object/Component.hpp"

/// A place in a piece at which a layout puts a template. A `SaveKeysGroup` beside it keeps the records of what stands
/// here apart from those of other copies.
class TemplateSpawn : public Component {
public:
    DESCRIBED(TemplateSpawn);

protected:
    /// The copy has its keys and its pose before it wakes.
    void Place(const SceneObject& original);
};
