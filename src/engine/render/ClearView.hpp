#pragma once
#include "engine/math/Vector3.hpp"
#include "engine/object/Ref.hpp"
#include <unordered_map>

class SceneObject;
class Visual;

/// Keeps somebody in sight of the main camera: whatever is high and hides him turns clear, and with it all high parts
/// of the same house. Low walls stay solid, or he would take them for gaps.
class ClearView {
public:
    Ref<SceneObject> subject; ///< may be none

    /// To be called before each picture. Things fade by the time since the last one.
    void Update(Vector3 eye);
    float GetOpacity(const Visual& visual) const; ///< 1 = solid

private:
    std::unordered_map<const Visual*, float> _opacities; ///< of all that is not solid
    double _lastPicture = -INFINITY;
};
