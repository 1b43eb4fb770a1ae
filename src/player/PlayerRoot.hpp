#pragma once
#include "items/attributes/GameplayAttributes.hpp"

/// The player. Through it the whole game finds him; it also says which attributes he has.
class PlayerRoot final : public Component, public GameplayAttributes::IAtributesInit {
public:
    DESCRIBED(PlayerRoot);
    static constexpr int order = -1;
    void Init(GameplayAttributes& attributes) override;

protected:
    void OnWake() override;
};
