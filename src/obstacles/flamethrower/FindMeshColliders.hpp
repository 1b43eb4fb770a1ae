#pragma once
#include "engine/math/Vector3.hpp"
#include "engine/object/LayerMask.hpp"
#include "engine/object/Ref.hpp"
#include <array>
#include <functional>

class Collider;
class FlamethrowerController;
class SceneObject;
class VineGroupCollider;

/// Searches at intervals for vines that are not locked, all around a place or in a cone in front of it.
class FindMeshColliders {
public:
    struct FindParameters {
        float delay = 0;       ///< seconds between two searches
        float radius = 0;      ///< metres
        float angle = 180;     ///< degrees to each side; 180 or more = all around
        bool useLevel = false; ///< finds only vines that the player's flamethrower can burn
        LayerMask layerMask{};
        Ref<SceneObject> center{};
        std::function<void(bool)> onFind{}; ///< called after each search; passes true if there are vines
    };
    FindMeshColliders(FindParameters findData, const FlamethrowerController& controller);

    /// To be called in every frame. The search rests while the player has no flamethrower.
    void Update();
    /// To the nearest vines that the last search has found beside its cone; zero if there are none, or some in it.
    Vector3 WayAside() const { return _wayAside; }

private:
    bool Find();
    bool IsTarget(const VineGroupCollider& vines);

    FindParameters _findData;
    Ref<const FlamethrowerController> _flamethrowerController;
    float _timer = 0; ///< seconds since the last search
    Vector3 _wayAside;
    std::array<Ref<Collider>, 128> _colliders;
};
