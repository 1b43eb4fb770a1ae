/*
 * Changes the player's attributes, tools, fuel and goods for the cheat buttons. The stepped cheats
 * go one way: `ChooseCheatStep` turns a requested step into a valid one and stores it in `_data`,
 * then the label is rewritten and `AddToPlayer` hands the bonus to the attribute. The player's
 * parts are looked up at each call, so without them the label and the record still change but the
 * game does not. `EnableGodMove` runs the other cheats at their highest values.
 */
#include "engine/canvas/Text.hpp"
#include "engine/data/Assets.hpp"
#include "hud/debug/ButtonData.hpp"
#include "hud/debug/UIDebug.hpp"
#include "hud/debug/UIDebugUnlimited.hpp"
#include "hud/debug/UIDebugUpEquipLevel.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "obstacles/flamethrower/FlamethrowerFuel.hpp"
#include "player/PlayerRoot.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "shop/Shopper.hpp"
#include "shop/rewards/OfferToolsEquipHandler.hpp"
#include <ranges>

// ---- His numbers

static void AddToPlayer(Attribute attribute, int value)
{
    // Callers pass the whole bonus and not the difference from the last step: going from +5 to +10
    // passes 10.
    if (const Ref attributes = PlayerRoot::FindPart<GameplayAttributes>())
        attributes->Find(attribute)->SetAdditive(float(value));
}

/// Writes the number of the chosen step into `step`, and returns the value of that step.
static int ChooseCheatStep(std::initializer_list<int> values, int id, int& step)
{
    const int count = int(values.size());
    // Wraps both ways. With 8 values, 8 gives 0, and -1 gives (-1 + 8) % 8 = 7, the last entry,
    // which is how the `Max` methods work. Adding `count` is needed because the remainder of a
    // negative number is negative or zero in C++. The list must not be empty, as `count` is the
    // divisor.
    step = (id % count + count) % count;
    return values.begin()[step];
}

void UIDebug::SetSpeedButton(int id)
{
    const int value = ChooseCheatStep({0, 1, 2, 3, 4, 5}, id, _data.moveSpeed);
    _changeSpeedButton->SetLabel("Move Speed +(" + std::to_string(value) + ")");
    AddToPlayer(Attribute::MovementSpeed, value);
}

/// The pickaxe's own damage is the base of the attribute.
void UIDebug::SetDamageButton(int id)
{
    // From step 3 (+20) the next click asks for 4 and gives +50; from step 7 (+1000) it asks for 8
    // and returns to +0.
    const int value = ChooseCheatStep({0, 5, 10, 20, 50, 300, 700, 1000}, id, _data.pickaxeDamage);
    _pickaxeDamageText->SetText("Pickaxe Damage +(" + std::to_string(value) + ")");
    if (Shopper::Inventory() && Shopper::Inventory()->GetSlot(std::string_view("Pickaxe")))
        AddToPlayer(Attribute::ExtractionDamage, value);
}

void UIDebug::SetVaccumGunForceButton(int id)
{
    const int value = ChooseCheatStep({0, 1, 2, 3, 4, 5, 6, 7, 8}, id, _data.hooverForce);
    _hooverForceText->SetText("Hoover Force +(" + std::to_string(value) + ")");
    AddToPlayer(Attribute::DiggingSand_MovementSpeed, value);
}

// Flips the bonus, so a caller that wants it on must look at the flag first, as `EnableGodMove`
// does.
void UIDebug::SwitchFlamethrowerDamage()
{
    _data.flameAddDamage = !_data.flameAddDamage;
    const int value = _data.flameAddDamage ? 100 : 0;
    _flameDamageText->SetText("Flame\nDamage\n(+" + std::to_string(value) + ")");
    AddToPlayer(Attribute::FlamethrowerDamage, value);
}

// ---- What he has

void UIDebug::AddResources()
{
    if (const Ref inventory = PlayerRoot::FindPart<CharacterInventory>()) inventory->Debug_AddAllItems();
}

void UIDebug::AddGems() { User::GetData().AddMoneys(100, MoneyType::HardCurrency, false, 0.0f); }

// An asset of this name must exist: `OnWake` and `EquipmMonowheel` use the result without testing
// it.
EquipmentItem* UIDebug::GetMonowheel() { return Assets::Find<EquipmentItem>("Monowheel"); }

void UIDebug::EquipmMonowheel()
{
    const Ref equipment = PlayerRoot::FindPart<CharacterEquipment>();
    if (!equipment || !Shopper::Inventory()) return;
    EquipmentItem* const wheel = GetMonowheel();
    // A wheel already worn means that this tap takes it away: it leaves the inventory and the
    // equipment, and its lending time is set to zero.
    if (equipment->HasSlot(*wheel)) {
        Shopper::Inventory()->Remove(wheel, 1);
        equipment->RemoveEquipment(*wheel);
        GameplayRewardsService::SharedDataOf(GameplayRewardType::Monowheel).AbilityTime = 0;
        return;
    }
    constexpr int seconds = 3600; // nobody owns the wheel: it can only be lent
    DiNodeExternal::CreateOrGet<OfferToolsEquipHandler>().TryEquip(wheel->name, seconds, "debug");
}

void UIDebug::EnableGodMove()
{
    const auto tools = _leftLayout->GetComponentsInChildren<UIDebugUpEquipLevel>(SceneObject::Search::All);
    // The tools come first, so that a pickaxe given here has its slot when `SetDamageMax` looks
    // for it. 99 asks for the last tier of a tool with fewer tiers.
    for (UIDebugUpEquipLevel* const tool : tools | std::views::reverse) tool->RaiseTo(99);
    if (const Ref fuel = PlayerRoot::FindPart<FlamethrowerFuel>()) fuel->SetCurrentFuel(0, true);
    AddResources();
    _unlimitedHover->SetValue(true);
    SetSpeedMax();
    SetDamageMax();
    SetVaccumGunForceMax();
    _unlimitedFlamethrower->SetValue(true);
    // Without the test, a second press of the button would switch the bonus off.
    if (!_data.flameAddDamage) SwitchFlamethrowerDamage();
    User::GetData().AddMoneys(999999, MoneyType::HardCurrency, false, 0.0f);
}
