#pragma once
#include "engine/object/Component.hpp"
#include "spare/kernel/culling/ICullable.hpp"

class Camera;

/// Checks several times a second which groups of its scene the camera sees, and tells each group that has left the view
/// or come back. Does nothing without a camera.
class ObjectCulling final : public Component {
public:
    DESCRIBED(ObjectCulling);
    static constexpr int order = -100;
    static Ref<ObjectCulling> Instance();

    void AddObject(ICullable& cullable) { _cull.emplace_back(&cullable); }
    void RemoveObject(const ICullable& cullable);
    void SetCamewa(Camera* camera);

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    void CullObjects();

    float _delay = 0.1f; ///< scaled seconds between two checks

    Ref<Camera> _mainCamera;
    float _currentDelay = 0;
    std::vector<Ref<ICullable>> _cull; ///< removed groups are null until the next check
};
