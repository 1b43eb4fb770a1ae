/*
 * Holds the tier of one piece of equipment and keeps the matching effects on its owner. OnAddSlot
 * finds the owner's GameplayAttributes, which the effect changes need, so wearing a slot before
 * that adds no wear effects. SetLevel and Load climb through UpTierLevel one step at a time, and
 * each step swaps the effects of the old tier for those of the new one.
 */
#include "items/equipment/EquipmentItemSlot.hpp"
#include "engine/platform/Log.hpp"
#include "items/attributes/GameplayAttributes.hpp"

DESCRIBE(EquipmentItemSlot::SaveData) { FIELDS(level); }
DESCRIBE(EquipmentItemSlot)
{
    STORED_AS("Core.EquipmentSystem.EquipmentItemSlot, EquipmentSystem, Version=0.0.0.0, Culture=neutral, "
              "PublicKeyToken=null");
}

std::string EquipmentItemSlot::Save() const
{
    SaveData record;
    record.uniqueKey = element->name;
    record.amount = amount;
    record.level = _tierLevel;
    return WriteRecord(record);
}

bool EquipmentItemSlot::Load(const std::string& data, const InventoryRoot& root)
{
    const auto record = ParseRecord<SaveData>(data);
    if (!InventorySlot::Load(record, data, root)) return false;
    if (record.level < 0) SaveDamage::Report(damageKey); // the player keeps the tool all the same
    // A negative level raises nothing here, so a new slot stays at tier 0.
    SetLevel(record.level);
    return true;
}

// ---- Tiers

bool EquipmentItemSlot::IsMaxLevel() const { return !Data() || _tierLevel + 1 >= Data()->TiersCount(); }

void EquipmentItemSlot::UpTierLevel()
{
    // With 3 tiers, tier 2 is the top, since 2 + 1 >= 3. A slot without Data counts as topped out
    // too.
    if (IsMaxLevel()) {
        Log::Info("Немозможно поднять уровень предмета " + element->name + ". Макс уровень!");
        return;
    }
    ++_tierLevel;
    OnLevelUp(_tierLevel);
    RecalculateCollectEffects();
    if (_isWorn) RecalculateWearEffects();
}

void EquipmentItemSlot::SetLevel(int level)
{
    while (_tierLevel < level && !IsMaxLevel()) UpTierLevel();
    constexpr int mostRefusals = 10; // a damaged save may ask for any level
    // Logs one refusal for each tier that does not exist: level 5 with 3 tiers stops at tier 2 and
    // logs 3 times.
    for (int i = 0; i < mostRefusals && _tierLevel + i < level; ++i) UpTierLevel();
}

// ---- Effects

void EquipmentItemSlot::OnAddSlot(SceneObject* inventoryHost)
{
    if (!inventoryHost) return;
    _gameplayAttributes = inventoryHost->GetComponentInParent<GameplayAttributes>();
    RecalculateCollectEffects();
}

void EquipmentItemSlot::OnRemoveSlot(SceneObject*)
{
    // The field is emptied first, so a nested call finds nothing to remove twice.
    if (_gameplayAttributes) _gameplayAttributes->RemoveEffects(std::exchange(_instancedCollectEffects, {}));
}

void EquipmentItemSlot::OnWear()
{
    _isWorn = true;
    RecalculateWearEffects();
}

void EquipmentItemSlot::OnUnwear()
{
    _isWorn = false;
    if (_gameplayAttributes) _gameplayAttributes->RemoveEffects(std::exchange(_instancedWearEffects, {}));
}

void EquipmentItemSlot::RecalculateCollectEffects()
{
    if (_gameplayAttributes && Data()) Replace(_instancedCollectEffects, Data()->CreateCollectEffects(_tierLevel));
}

void EquipmentItemSlot::RecalculateWearEffects()
{
    if (_gameplayAttributes && Data()) Replace(_instancedWearEffects, Data()->CreateWearEffects(_tierLevel));
}

void EquipmentItemSlot::Replace(GameplayEffects& instanced, GameplayEffects effects) const
{
    // Stored before ReplaceEffects runs, so that a nested OnUnwear takes the new effects from the
    // field, not the old ones. Callers must have checked _gameplayAttributes.
    const GameplayEffects old = std::exchange(instanced, effects);
    _gameplayAttributes->ReplaceEffects(old, effects);
    // An effect that begins or ends may have taken this very copy off, or put it on again.
    if (instanced != effects) _gameplayAttributes->RemoveEffects(effects);
}
