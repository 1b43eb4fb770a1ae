#pragma once
#include <string>

/// The way out of a scene. Whoever sets out first takes it; from then on nobody else does.
class ExpeditionTrip {
public:
    /// From here on a restart opens that scene: what the next save has paid for is not lost. False when he is on his
    /// way already.
    bool Begin(const std::string& scene);
    bool HasBegun() const; ///< no more when the load has failed
    /// The level that he leaves counts as played, unless its goal has to be met first. It does so once.
    void CompleteLevel();
    void RideOff() const;

private:
    std::string _scene; ///< where it leads
    bool _isLevelComplete = false;
};
