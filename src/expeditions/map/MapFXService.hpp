#pragma once
#include "engine/object/Component.hpp"

/// Effects on the world map that a tutorial switches on by their name.
class MapFXService final : public Component {
public:
    DESCRIBED(MapFXService);
    struct MapFXObject {
        std::string Name;
        Ref<SceneObject> FxObject; ///< authored switched off
        bool HasBeenEnabled = false;
        DESCRIBED(MapFXObject);
    };

    /// An unknown name does nothing.
    void EnableMapFX(const std::string& name);

private:
    std::vector<MapFXObject> _mapFXObjects;
};
