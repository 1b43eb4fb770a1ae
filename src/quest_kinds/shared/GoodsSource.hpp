#pragma once

class InventoryCollection;
class SceneObject;

/// Where the player gets what he lacks, so that the path arrow can lead him there first.
class GoodsSource {
public:
    /// The nearest source of the first item of which he lacks something; none if he gets it nowhere. Where that source
    /// wants something in turn, the source of that.
    static SceneObject* Find(const InventoryCollection& lacking);
    /// The same for what a place wants from him, if there is one.
    static SceneObject* FindFor(const SceneObject* place);
};
