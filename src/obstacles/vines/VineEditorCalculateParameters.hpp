#pragma once
#include "engine/math/Vector2.hpp"
#include "obstacles/vines/VineData.hpp"
#include <span>
#include <vector>

class Collider;
class Model;
class VineDrawMesh;

/// Places vines on the ground in a grid. The same input always gives the same vines.
struct VineEditorCalculateParameters {
    struct InputParameters {
        const Model& meshFilter; ///< the grid covers the bottom of this model's bounds
        Collider& meshCollider;  ///< the shape of the ground: grid points outside it get no vine
        const VineDrawMesh& vineDrawMesh;
        int totalHealth = 0;
        float placeDistance = 1;  ///< metres between the points of the grid
        Vector2 randomRotation{}; ///< each vine is turned by a random angle between these two, in degrees
        Vector2 randomScale{1, 1};
        std::span<const Vector3> cacheDistortion{}; ///< offsets of the vines from the grid; missing ones are 0
    };
    struct OutputParameters {
        int totalCount = 0, totalHealth = 0, healthPerVine = 0;
        std::vector<VineData> videData;
    };
    static OutputParameters CalculateOutputParameters(const InputParameters& input);
};
