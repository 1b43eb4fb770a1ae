#pragma once
#include <string>

/// The player's trip from this scene to another. Only one trip can begin in a scene.
class ExpeditionTrip {
public:
    /// Makes `scene` the destination. If the game is closed on the way, its next start opens that scene, so that a paid
    /// trip is not lost. Does nothing and returns false if a trip has already begun.
    bool Begin(const std::string& scene);
    bool HasBegun() const; ///< false again if the destination could not be loaded
    /// Completes the level that the player leaves, unless its goal lets it stay. Never completes a level twice.
    void CompleteLevel();
    void RideOff() const;

private:
    std::string _scene; ///< the destination
    bool _isLevelComplete = false;
};
