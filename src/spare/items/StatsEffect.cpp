/*
 * Switches a list of authored buffs on when the effect begins and off when it ends, without any
 * condition.
 */
#include "items/effects/GameplayEffect.hpp"

/// Changes attributes of an actor, whatever happens.
class StatsEffect final : public GameplayEffect {
public:
    DESCRIBED(StatsEffect);

    void Activate(GameplayAttributes& attrs) override
    {
        for (const Buff& buff : buffs) buff.Activate(attrs);
    }
    void Deactivate(GameplayAttributes& attrs) override
    {
        for (const Buff& buff : buffs) buff.Diactivate(attrs);
    }
    void FindBuffs(std::vector<const Buff*>& list) const override
    {
        // The pointers lead into `buffs`, so they hold only as long as this effect lives and its
        // list keeps its size.
        for (const Buff& buff : buffs) list.push_back(&buff);
    }

private:
    std::vector<Buff> buffs;
};
DESCRIBE(StatsEffect) { FIELDS(buffs); }
