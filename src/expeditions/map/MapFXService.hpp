#pragma once
#include "engine/object/Component.hpp"

/// Switches on effects of the world map by name, for tutorials.
class MapFXService final : public Component {
public:
    DESCRIBED(MapFXService);
    struct MapFXObject {
        std::string Name;
        Ref<SceneObject> FxObject; ///< the effect; it must be switched off when the scene starts
        bool HasBeenEnabled = false;
        DESCRIBED(MapFXObject);
    };

    /// An unknown name does nothing.
    void EnableMapFX(const std::string& name);

private:
    std::vector<MapFXObject> _mapFXObjects;
};
