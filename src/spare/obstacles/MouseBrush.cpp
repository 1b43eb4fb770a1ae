#include "engine/input/Input.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/render/Camera.hpp"
#include "obstacles/sand/SandPlane.hpp"

/// For trying out sand without a player: digs under the mouse while its button is held.
class MouseBrush final : public Component {
public:
    DESCRIBED(MouseBrush);

protected:
    void OnWake() override { _camera = Camera::Main(); }

    void OnFrame() override
    {
        constexpr float reach = 1000, smoothTime = 0.1f;
        const auto mouse = std::ranges::find(Input::Touches(), 0, &Touch::index);
        if (!_camera || mouse == Input::Touches().end()) return;
        std::array<RayHit, 32> hits;
        const int count = Physics::RaycastAll(_camera->ScreenToRay(mouse->position), hits, reach);
        for (const RayHit& hit : std::span(hits).first(count))
            if (auto* const plane = hit.collider->GetComponent<SandPlane>()) {
                plane->Dig({plane->ToMap(hit.point), brushA, brushB, smoothTime});
                plane->RecalculateCpuInfoOfHeightMap();
            }
    }

private:
    float brushA = 0, brushB = 0.2f; ///< the radii of its core and of its edge, as shares of the map
    Ref<Camera> _camera;
};
DESCRIBE(MouseBrush) { FIELDS(brushA, brushB); }
