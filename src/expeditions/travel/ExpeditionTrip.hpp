#pragma once
#include <string>

/// The player's trip from this scene to another. Only one trip can begin in a scene.
class ExpeditionTrip {
public:
    /// From now on a restart of the game opens `scene`, so that a trip that is already paid for is not lost. Returns
    /// false, and does nothing, if a trip has already begun.
    bool Begin(const std::string& scene);
    bool HasBegun() const; ///< turns false again if the scene could not be loaded
    /// Completes the level that the player leaves, unless he must reach its goal first. Never completes it twice.
    void CompleteLevel();
    void RideOff() const;

private:
    std::string _scene; ///< the destination
    bool _isLevelComplete = false;
};
