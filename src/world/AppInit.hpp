#pragma once
#include "engine/object/Component.hpp"

/// Starts each game scene: registers the player's session, wallet and input, brings the interface up to date and fades
/// the scene in. Handles the events of the session, such as a pause or a finished level. Stops all tweens when the
/// scene ends.
class AppInit final : public Component {
public:
    DESCRIBED(AppInit);
    static constexpr int order = -100;

    /// Raised once in each run of the game, in the first frame of its first game scene.
    static inline Event<> OnAppStarted;
    SceneEvent<> onInitialized; ///< raised when the scene is ready to be played
    void InitializeGame();
    void OnSceneLoad();

    // For scenes: these tell the `UserSession` what has happened in a level
    void Win();
    void Fail();
    void Revive();
    void ResumeGame();
    void ReturnToLobby();

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

private:
    void OnWon();
    void OnFailed();
    template <class Screen> void EndLevel(const std::string& adPlace);
    void OnRevived();
};
