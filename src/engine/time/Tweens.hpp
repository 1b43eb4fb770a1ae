#pragma once
#include "engine/time/TweenState.hpp"

/// Moves all tweens of the game. Waiting tweens cost next to nothing.
class Tweens final : public Object {
public:
    Tweens();
    std::string DebugName() const override { return "Tweens"; }

    void Add(std::shared_ptr<TweenState> tween);
    /// The tweens of `target`, or all tweens if it is none. Leaves out those in a sequence.
    std::vector<std::shared_ptr<TweenState>> Find(const Object* target) const;

private:
    struct Entry {
        double due; ///< what `TweenState::NextUpdate` has returned
        bool isUnscaled;
        std::uint64_t target;
        std::shared_ptr<TweenState> tween; ///< none = the tween has ended
    };
    void Run();

    std::vector<Entry> _entries;
};
