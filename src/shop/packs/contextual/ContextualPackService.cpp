/*
 * Keeps the packs in the world in step with the quest, the cooldowns and the purchases. A
 * completed quest, a regained focus, a purchase and a timer lead to `UpdateSpawnedObjects`, which
 * compares what should stand with `_activePacks`, a map from an index of the sequence to the
 * objects placed for it. Purchase counts and cooldowns belong to a kind of pack, not to one entry.
 * `Init` must come first, as it loads the save and gives each kind its slot.
 */
#include "shop/packs/contextual/ContextualPackService.hpp"
#include "engine/Engine.hpp"
#include "engine/time/Tween.hpp"
#include "items/inventory/Amount.hpp"
#include "kernel/services/EventBus.hpp"
#include "kernel/time/Timestamps.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "save/SaveService.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "shop/Shopper.hpp"
#include "shop/packs/contextual/ContextualPackObjectView.hpp"
#include "shop/packs/contextual/ContextualPackUiView.hpp"
#include <algorithm>

DESCRIBE(ContextualPackService::PackSaveData) { FIELDS(PurchaseCounts, SavedCooldownTime, TimeStamp); }
DESCRIBE(ContextualPackService::SaveData) { FIELDS(PacksDataList); }
DESCRIBE(ContextualPackService) { FIELDS(_sequenceConfig, _templatesList); }

static constexpr std::string_view contextualPacksKey = "contextual-packs-service";

void ContextualPackService::Init()
{
    constexpr float sceneSettles = 0.1f; // seconds
    if (!_sequenceConfig || !_sequenceConfig->IsEnabled()) return;
    _root = &SceneObject::Create("Contextual IAPs Root");
    SaveService::GetExternalSaveData(contextualPacksKey, _saveData);
    // One slot per kind, as `PackType()` is used as the index. A save with fewer kinds gets fresh
    // slots at the end.
    _saveData.PacksDataList.resize(NamesOf(ContextualPackType{}).size());
    for (PackSaveData& kind : _saveData.PacksDataList) {
        if (kind.PurchaseCounts < 0 || !Timestamps::IsSound(kind.SavedCooldownTime) ||
            !Timestamps::IsSound(kind.TimeStamp)) {
            SaveDamage::Report(contextualPacksKey);
            kind = {}; // this kind only: `_saveData` keeps the pending purchases
        }
    }
    Save();

    Tween::Call(*this, sceneSettles, [this] { UpdateSpawnedObjects(); }).Unscaled();
    EventBus::SignalSubscribeExternal(ValidatorsSequence::anyQuestComplete, this,
                                      &ContextualPackService::UpdateSpawnedObjects);
    Engine::Get().onFocus.Add(this, [this](bool hasFocus) {
        if (hasFocus) UpdateSpawnedObjects();
    });
    User::GetData().onApplicationQuitBeforeSave.Add(
        this, &ContextualPackService::OnDisable); // objects end after the last save
}

void ContextualPackService::OnDisable()
{
    // A kind that was bought, but has not reached its limit, starts to cool down at the end of the
    // session. A count of 0 is left alone, so a cooldown begun in `BuyPack` is not restarted.
    for (const auto& [index, objects] : _activePacks) {
        const auto& entry = _sequenceConfig->GetEntry(index);
        PackSaveData& kind = _saveData.PacksDataList[int(entry.Config->PackType())];
        if (kind.PurchaseCounts > 0 && entry.CooldownTime > 0) kind.StartCooldown(entry.CooldownTime);
    }
    Save();
}

void ContextualPackService::Save() const
{
    // If `Init` stopped early there is no `_root` and no loaded save, and writing would replace
    // the stored data with an empty record.
    if (_root) SaveService::SetExternalSaveData(contextualPacksKey, _saveData);
}

// ---- Objects

void ContextualPackService::UpdateSpawnedObjects()
{
    // Ranges are tested against the quest after `QuestId()`: at 15, a pack for 16 to 2000 is
    // already on offer.
    std::vector<int> actual = _sequenceConfig->GetActualPacks(Amount::Add(Shopper::QuestId(), 1));
    std::erase_if(actual, [this](int index) {
        return !Shopper::IsServed() || IsInCooldown(_sequenceConfig->GetEntry(index).Config->PackType());
    });

    // Empties the map and moves the survivors back, so packs still on offer keep their objects and
    // the others sink away.
    for (auto& [index, objects] : std::exchange(_activePacks, {}))
        if (std::ranges::count(actual, index) > 0)
            _activePacks[index] = std::move(objects);
        else
            for (const auto& object : objects) object->Despawn();

    for (const int index : actual) {
        ContextualPackConfig& pack = *_sequenceConfig->GetEntry(index).Config;
        const SceneObject* const pattern = _templatesList->TryGetTemplate(pack.PackType());
        if (pattern && !_activePacks.contains(index)) _activePacks[index] = Place(pack, *pattern);
    }
    PlanNextUpdate();
}

/// For the end of the next cooldown. Each update plans anew, as a cooldown goes on while he is away, but no routine
/// does.
void ContextualPackService::PlanNextUpdate()
{
    // Wakes a little late, so that the cooldown is over by then: with 40 and 3600 seconds left on
    // two kinds with no counted purchases, the update comes after 41.
    constexpr float margin = 1; // seconds
    float next = INFINITY;
    for (PackSaveData& kind : _saveData.PacksDataList)
        if (const float left = kind.RemainingCooldown(); left > 0 && kind.PurchaseCounts < 1)
            next = std::min(next, left);
    Save(); // a cooldown may have begun anew
    Engine::Get().routines.Stop(_nextUpdate);
    if (next < INFINITY) _nextUpdate = StartRoutine(*this, UpdateAfter(next + margin));
}

Routine ContextualPackService::UpdateAfter(float seconds)
{
    co_await RealSeconds{seconds};
    UpdateSpawnedObjects();
}

ContextualPackService::Objects ContextualPackService::Place(ContextualPackConfig& pack, const SceneObject& pattern)
{
    Objects objects;
    for (const auto& placement : pack.GetActivePlacements()) {
        SceneObject& object = pattern.Copy(_root.Get());
        object.SetPosition(placement._position);
        object.SetRotation(Quaternion::Euler(placement._rotation));
        // The scale goes to the first child, so the object itself keeps that of the template; a
        // template without a child makes `at` throw.
        object.GetChildren().at(0)->SetLocalScale(placement._scale);
        objects.push_back(object.GetComponent<ContextualPackObjectView>());
        objects.back()->UiView().SetupView(pack, *this);
    }
    return objects;
}

// ---- Purchases

void ContextualPackService::SavePackForPurchase(const PackConfig& config)
{
    _saveData.Add(*_sequenceConfig, config);
    Save();
}

void ContextualPackService::RemovePurchasedPack(const std::string& purchaseId, const PackConfig& config)
{
    _saveData.Remove(*_sequenceConfig, purchaseId, config);
    Save();
}

PackConfig* ContextualPackService::GetConfigByPurchaseId(const std::string& purchaseId) const
{
    return _saveData.Find(*_sequenceConfig, purchaseId);
}

void ContextualPackService::BuyPack(const ContextualPackConfig& config)
{
    PackSaveData& kind = _saveData.PacksDataList.at(int(config.PackType()));
    kind.PurchaseCounts = Amount::Add(kind.PurchaseCounts, 1);
    // With a limit of 2 and a cooldown of 3600, the first purchase leaves the count at 1; the
    // second makes it 2, which resets it to 0 and starts the cooldown. With a cooldown of 0 the
    // count just grows and the pack stays.
    for (const auto& [index, objects] : _activePacks) {
        const auto& entry = _sequenceConfig->GetEntry(index);
        if (entry.Config->PackType() != config.PackType()) continue;
        if (kind.PurchaseCounts < entry.MaxPurchasesCount || entry.CooldownTime <= 0) continue;
        kind.PurchaseCounts = 0;
        kind.StartCooldown(entry.CooldownTime);
    }
    Save();
    // Has to wait until the loop is done, since it replaces `_activePacks`.
    UpdateSpawnedObjects();
}

// ---- Cooldowns

bool ContextualPackService::IsInCooldown(ContextualPackType type)
{
    // Before `Init` the list is empty and no kind is cooling down.
    return int(type) < int(_saveData.PacksDataList.size()) &&
           _saveData.PacksDataList[int(type)].RemainingCooldown() > 0;
}

float ContextualPackService::PackSaveData::RemainingCooldown()
{
    if (TimeStamp.empty()) return 0;
    Timestamps::Correct(TimeStamp);
    // With 3600 saved, 1000 seconds passed leave 2600, and 4000 leave 0.
    return std::max(0.0f, SavedCooldownTime - Timestamps::SecondsPassedFromTimestamp(TimeStamp));
}

void ContextualPackService::PackSaveData::StartCooldown(float seconds)
{
    SavedCooldownTime = seconds;
    TimeStamp = Timestamps::GetTimestampString();
}
