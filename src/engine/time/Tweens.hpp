#pragma once
#include "engine/time/TweenState.hpp"

/// Moves all tweens of the game. Those that wait for their time cost next to nothing.
class Tweens final : public Object {
public:
    Tweens();
    std::string DebugName() const override { return "Tweens"; }

    void Add(std::shared_ptr<TweenState> tween);
    /// The tweens of `target`; without one, all tweens. Tweens in a sequence are left out, as the sequence moves them.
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
