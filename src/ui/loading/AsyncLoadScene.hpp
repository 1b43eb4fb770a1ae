#pragma once
#include "engine/object/Component.hpp"

class PreparedScene;

/// Takes the player from one game scene straight to another, behind a loading screen. Each scene has an
/// `AsyncLoadScene` of its own, which works only once.
class AsyncLoadScene final : public Component {
public:
    DESCRIBED(AsyncLoadScene);
    static constexpr const char* MapScene = "3D Expedition World Map";

    static inline Event<> onMapOpen; ///< raised when the player leaves for the world map
    Event<> onStart;
    Event<float> onUpdate; ///< raised in each frame, with the value of the progress bar: 1 = full
    /// Raised when neither the next scene nor his home could be loaded, so that the player stays here.
    Event<> onCancel;

    /// Takes the player to a scene, given by its name or path. If that scene cannot be loaded, his home is loaded
    /// instead. A second call is refused.
    void LoadScene(const std::string& sceneName);
    /// Notes in the save that a restart of the game opens this scene. `LoadScene` does this, too. Call it yourself if
    /// the trip begins earlier, for example with a payment.
    void SetDestination(const std::string& sceneName);

    /// Whether the next scene is already noted in the save.
    bool IsProcess() const { return _process; }
    /// Whether the next scene is already noted in the save, or `LoadScene` was called.
    bool IsLeaving() const { return _process || _isPending; }

private:
    static constexpr int IndexCancelScene = 1;
    static constexpr float DelayBeforeAsync = 0.1f; ///< unscaled seconds in which the loading screen appears
    /// What `GetProgress` returns for a scene that is ready to open.
    static constexpr float MultiplyAsyncOperation = 0.9f;

    Routine Load(std::string sceneName);
    std::shared_ptr<PreparedScene> TryPrepare(const std::string& sceneName) const;
    void Cancel();
    static void HideHud();
    Routine FillBar(std::shared_ptr<PreparedScene> scene);

    bool _isPending = false;
    bool _process = false;
};
