#pragma once
#include "items/attributes/Buff.hpp"

class GameplayEffect;
using GameplayEffects = std::vector<std::shared_ptr<GameplayEffect>>;

/// Something that acts on an actor for a while: see `GameplayAttributes`. Tools and skills hold the authored effects;
/// each actor gets copies of them.
class GameplayEffect : public Object {
public:
    DESCRIBED(GameplayEffect);
    Ref<const Object> source; ///< what has made it: a skill, a tool, an effect list
    Ref<Object> owner;        ///< the actor on whom it acts
    int level = 0;            ///< the level of the skill that has made this effect
    GameplayTag stackingTag = GameplayTag::None;

    static GameplayEffects Copy(const GameplayEffects& authored, const Object& source);

    virtual bool CanApply(GameplayAttributes&) { return true; }
    virtual void Activate(GameplayAttributes&) {}
    virtual void Deactivate(GameplayAttributes&) {}
    /// Adds the buffs of this effect to the list.
    virtual void FindBuffs(std::vector<const Buff*>&) const {}
    /// Whether all of these tags describe the effect itself.
    virtual bool HasAllSelfTags(const GameplayTags&) const { return false; }

    bool IsEnabled() const { return _enabled; }
    /// Activates or deactivates the effect. Does nothing if the effect is already in that state.
    void SetEnabled(bool value, GameplayAttributes& attrs);

private:
    bool _enabled = false;
};
