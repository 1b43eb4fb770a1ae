#pragma once
#include "engine/math/Vector2.hpp"
#include "obstacles/vines/VineData.hpp"
#include <span>
#include <vector>

class Collider;
class Model;
class VineDrawMesh;

/// Covers a ground with a grid of vines. The same input always gives the same vines.
struct VineEditorCalculateParameters {
    struct InputParameters {
        const Model& meshFilter; ///< the grid covers its bounds, at their bottom
        Collider& meshCollider;  ///< where the ground is: points that miss it get no vine
        const VineDrawMesh& vineDrawMesh;
        int totalHealth = 0;
        float placeDistance = 1;  ///< metres
        Vector2 randomRotation{}; ///< least and most, degrees
        Vector2 randomScale{1, 1};
        std::span<const Vector3> cacheDistortion{}; ///< for vine after vine; those beyond it stand on the grid
    };
    struct OutputParameters {
        int totalCount = 0, totalHealth = 0, healthPerVine = 0;
        std::vector<VineData> videData;
    };
    static OutputParameters CalculateOutputParameters(const InputParameters& input);
};
