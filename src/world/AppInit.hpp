#pragma once
#include "engine/object/Component.hpp"

/// Begins each game scene: makes the player's session, wallet and input known, brings the interface up to date and
/// clears the screen. Follows the session while the scene lasts, and ends all tweens with it.
class AppInit final : public Component {
public:
    DESCRIBED(AppInit);
    static constexpr int order = -100;

    /// Raised once in each run of the game, in the first frame of its first game scene.
    static inline Event<> OnAppStarted;
    SceneEvent<> onInitialized; ///< the scene is ready to be played
    void InitializeGame();
    void OnSceneLoad();

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

private:
    void Win();
    void Fail();
    template <class Screen> void EndLevel(const std::string& adPlace);
    void Revive();
};
