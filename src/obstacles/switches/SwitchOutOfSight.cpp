#include "engine/render/Camera.hpp"
#include "engine/render/Visual.hpp"
#include "engine/time/Time.hpp"
#include "kernel/space/CameraExtensions.hpp"

/// Switches objects off, and others on, as soon as the camera sees neither what goes nor where the others will be. So
/// people leave, or change places, and nobody has seen them vanish.
class SwitchOutOfSight final : public Component {
public:
    DESCRIBED(SwitchOutOfSight);
    static constexpr int order = 1001; ///< after all who move the camera, as this very picture counts

protected:
    void OnAfterFrame() override
    {
        constexpr float veiled = 0.4f; // seconds after a scene has woken; who comes back finds them where they belong
        if (Time::SinceSceneLoaded() > veiled && (IsInView(_off) || IsInView(_on))) return;
        SetEnabled(false);
        for (const Ref<SceneObject>& object : _off) object->SetActive(false);
        for (const Ref<SceneObject>& object : _on) object->SetActive(true);
    }

private:
    static bool IsInView(const std::vector<Ref<SceneObject>>& objects)
    {
        const auto isSeen = [](const Visual* visual) {
            return CameraExtensions::IsBoundsInCameraView(visual->GetBounds(), Camera::Main());
        };
        return std::ranges::any_of(objects, [&](const Ref<SceneObject>& object) {
            return std::ranges::any_of(object->GetComponentsInChildren<Visual>(SceneObject::Search::All), isSeen);
        });
    }

    std::vector<Ref<SceneObject>> _off, _on;
};
DESCRIBE(SwitchOutOfSight) { FIELDS(_off, _on); }
