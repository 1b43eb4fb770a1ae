#include "player/PlayerRoot.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "kernel/services/DiNodeExternal.hpp"

DESCRIBE(PlayerRoot) {}

void PlayerRoot::OnWake()
{
    DiNodeExternal::Add(*this);
    if (auto* const equipment = Owner().GetComponentInChildren<CharacterEquipment>()) DiNodeExternal::Add(*equipment);
}

void PlayerRoot::Init(GameplayAttributes& attributes)
{
    constexpr struct {
        Attribute attribute;
        float base;
    } known[] = {
        {Attribute::MovementSpeed, 5}, // metres and degrees a second
        {Attribute::DiggingSand_MovementSpeed, 2},
        {Attribute::DiggingSand_RotateSpeed, 360},
        {Attribute::FlamethrowerDamage, 0},
        {Attribute::FlamethrowerMovementSpeed, 2},
        {Attribute::FlamethrowerRotateSpeed, 360},
        {Attribute::RotateSpeed, 360},
        {Attribute::ExtractionDamage, 1},
        {Attribute::ExtractionSpeed, 1},
        {Attribute::ExtractionRadius, 2.5f}, // metres
        {Attribute::ExtractionTriggerAngle, 180},
        {Attribute::ExtractionHitSplashAngle, 120},
    };
    for (const auto& [attribute, base] : known) attributes.Registrate(attribute, MakeOwned<BuffVariable>(base));
}
