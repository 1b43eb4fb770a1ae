#pragma once
#include "engine/object/Component.hpp"

class IAsyncLevelLoader;
class PreparedScene;
class Slider;

/// Waits for the save and for the `WaitQueue` "loading_wait_queue". Then fills the bar of the loading scene and opens
/// the scene in which the player was last.
class Loading final : public Component {
public:
    DESCRIBED(Loading);

protected:
    void OnFirstFrame() override;

private:
    Routine Load();
    std::shared_ptr<PreparedScene> LoadLevel() const;

    Ref<Slider> loadingSlider;              ///< 0 to 1
    Ref<IAsyncLevelLoader> loaderInterface; ///< if set, it can choose another scene to open
};
