#pragma once
#include <string>

/// The player's trip from this scene to another. Only one trip can begin in a scene.
class ExpeditionTrip {
public:
    /// From now on a restart opens that scene, so that a trip that is already paid for is not lost. False if a trip has
    /// already begun.
    bool Begin(const std::string& scene);
    bool HasBegun() const; ///< false again when the load has failed
    /// Completes the level that the player leaves, unless he must reach its goal first. Never completes it twice.
    void CompleteLevel();
    void RideOff() const;

private:
    std::string _scene; ///< the destination
    bool _isLevelComplete = false;
};
