#include "engine/object/Describe.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "quests/hints/CustomTutorialSettings.hpp"

/// Shows the point as every other hint does: the camera flies there.
class CustomTutorialComponent final : public CustomTutorialSettings {
public:
    DESCRIBED(CustomTutorialComponent);
    void PlayTutorial(SceneObject& point) const override { CameraStaticService::ShowTutorCamera(&point); }
};
DESCRIBE(CustomTutorialComponent) {}
