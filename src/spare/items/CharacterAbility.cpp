#include "items/effects/GameplayEffect.hpp"

/// Stands for an ability that only others ask for.
class CharacterAbility final : public GameplayEffect {
public:
    DESCRIBED(CharacterAbility);
};
DESCRIBE(CharacterAbility) {}
