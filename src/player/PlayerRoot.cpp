/*
 * Makes the player reachable from anywhere and sets the base values of his attributes. `OnWake`
 * registers him, his object and the main parts below it with `DiNodeExternal`, and `Find` looks
 * him up there again. Until he has woken, `Find` therefore gives null and `FindNearest` falls back
 * to the first object.
 */
#include "player/PlayerRoot.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerConfig.hpp"
#include "player/movement/MovementEngine.hpp"
#include <algorithm>

DESCRIBE(PlayerRoot) { FIELDS(_playerConfig); }

Ref<SceneObject> PlayerRoot::Find()
{
    const auto* const root = DiNodeExternal::TryGet<PlayerRoot>();
    return root ? &root->Owner() : nullptr;
}

SceneObject* PlayerRoot::FindNearest(const std::vector<SceneObject*>& objects)
{
    if (objects.empty()) return nullptr;
    const Ref player = Find();
    if (!player) return objects.front();
    // `min` needs a range that isn't empty, which the first check ensures. His position is read
    // once for all comparisons, and of equally near objects the first wins.
    return std::ranges::min(objects, {}, [at = player->GetPosition()](const SceneObject* object) {
        return Distance(object->GetPosition(), at);
    });
}

void PlayerRoot::OnWake()
{
    DiNodeExternal::Add(*this);
    DiNodeExternal::Add(Owner(), "player-root-go"); // for rooms that know nothing of him but his object
    if (auto* const equipment = Owner().GetComponentInChildren<CharacterEquipment>()) DiNodeExternal::Add(*equipment);
    if (auto* const inventory = Owner().GetComponentInChildren<CharacterInventory>()) DiNodeExternal::Add(*inventory);
    if (auto* const mover = Owner().GetComponentInChildren<MovementEngine>()) DiNodeExternal::Add(*mover);
}

void PlayerRoot::Init(GameplayAttributes& attributes)
{
    // Searches switched-off objects too, so his attributes don't depend on whether he can move
    // just now. The mover and `_playerConfig` must both exist, as the table below reads from them
    // unchecked.
    const Ref<MovementEngine> mover = Owner().GetComponentInChildren<MovementEngine>(SceneObject::Search::All);
    const struct {
        Attribute attribute;
        float base;
    } known[] = {
        {Attribute::MovementSpeed, mover->CurrentSpeed},
        {Attribute::DiggingSand_MovementSpeed, 2},
        {Attribute::DiggingSand_RotateSpeed, 360},
        {Attribute::FlamethrowerDamage, 0},
        {Attribute::FlamethrowerMovementSpeed, 2},
        {Attribute::FlamethrowerRotateSpeed, 360},
        {Attribute::RotateSpeed, mover->RotateSpeed},
        {Attribute::ExtractionDamage, 1},
        {Attribute::ExtractionSpeed, 1},
        {Attribute::ExtractionRadius, _playerConfig->extractionBaseRadius},
        {Attribute::ExtractionTriggerAngle, _playerConfig->extractionBaseTriggerAngle},
        {Attribute::ExtractionHitSplashAngle, _playerConfig->extractionBaseHitSplashAngle},
    };
    // Each attribute gets a `BuffVariable` of its own, so a change to one leaves the others alone.
    for (const auto& [attribute, base] : known) attributes.Registrate(attribute, MakeOwned<BuffVariable>(base));
}
