#pragma once
#include "engine/object/Component.hpp"
#include "spare/kernel/culling/ICullable.hpp"

class Camera;

/// Looks a few times a second which groups of its scene the camera sees. Without a camera all stay as they are.
class ObjectCulling final : public Component {
public:
    DESCRIBED(ObjectCulling);
    static constexpr int order = -100;
    static ObjectCulling* Instance();

    void AddObject(ICullable& cullable) { _cull.emplace_back(&cullable); }
    void RemoveObject(const ICullable& cullable);
    void SetCamewa(Camera* camera);

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    void CullObjects();

    float _delay = 0.1f; ///< scaled seconds between two looks

    Ref<Camera> _mainCamera;
    float _currentDelay = 0;
    std::vector<Ref<ICullable>> _cull; ///< those that were removed read as none until the next look
};
