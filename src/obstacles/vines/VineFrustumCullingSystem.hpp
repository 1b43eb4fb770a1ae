#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/object/Ref.hpp"
#include <vector>

class SceneObject;
class VineGroup;

/// Switches the parent of a group of vines on, for good, when the group first comes near the camera's view.
class VineFrustumCullingSystem final : public Object {
public:
    VineFrustumCullingSystem();
    static void AddVineGroup(const VineGroup& group);
    static void RemoveVineGroup(const VineGroup& group);

private:
    struct VineData {
        Ref<const VineGroup> Group;
        Ref<SceneObject> Root;
        ::Bounds Bounds;
    };
    static std::vector<VineData>& Waiting();
    void OnUpdate();

    std::vector<VineData> Vines;
};
