#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/object/Ref.hpp"
#include <vector>

class SceneObject;
class VineGroup;

/// Keeps the parent of a group of vines switched off until the group is almost in view for the first time, then
/// switches it on for good.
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
