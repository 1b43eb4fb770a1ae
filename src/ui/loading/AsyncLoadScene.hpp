#pragma once
#include "engine/object/Component.hpp"

class PreparedScene;

/// Takes the player from one game scene straight to another, behind a loading screen. Each scene has its own, and
/// that serves one load.
class AsyncLoadScene final : public Component {
public:
    DESCRIBED(AsyncLoadScene);
    static constexpr const char* MapScene = "3D Expedition World Map";

    static inline Event<> onMapOpen; ///< the world map is asked for
    Event<> onStart;
    Event<float> onUpdate; ///< in each frame, with the bar; it is full at 1
    Event<> onCancel;      ///< no scene could be loaded, and this one goes on

    /// Leaves for a scene, by name or path. One that cannot be loaded ends at home; a second request is refused.
    void LoadScene(const std::string& sceneName);
    /// For a trip that is paid or booked before its load begins: from the next save on, a restart opens that scene.
    void SetDestination(const std::string& sceneName);

    /// Whether the save knows the scene that comes.
    bool IsProcess() const { return _process; }
    /// Whether the save knows the scene that comes, or a load has been asked for.
    bool IsLeaving() const { return _process || _isPending; }

private:
    static constexpr int IndexCancelScene = 1;
    static constexpr float DelayBeforeAsync = 0.1f;       ///< real seconds, in which the screen comes
    static constexpr float MultiplyAsyncOperation = 0.9f; ///< the progress of a scene that only waits to be opened

    Routine Load(std::string sceneName);
    std::shared_ptr<PreparedScene> TryPrepare(const std::string& sceneName) const;
    void Cancel();
    static void HideHud();
    Routine FillBar(std::shared_ptr<PreparedScene> scene);

    bool _isPending = false;
    bool _process = false;
};
