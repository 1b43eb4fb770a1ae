/*
 * Pays gems for completed quest steps and keeps the amounts in a config that a table can fill. The
 * completion event leads to GiveGems, which changes the balance at once and then starts a routine
 * that only deals with the display. Steps are matched to the config by index, but to table rows by
 * name.
 */
#include "shop/gems/QuestsGemsGiver.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "shop/Shopper.hpp"
#include "shop/gems/UIGemsGiveAnimation.hpp"
#include "shop/packs/ReadCountOr.hpp"
#include "ui/UIManager.hpp"
#include "ui/UIMoneys.hpp"

DESCRIBE(QuestsGemsConfig::QuestData) { FIELDS(QuestName, GemsCount); }
DESCRIBE(QuestsGemsConfig) { FIELDS(QuestsData); }

void QuestsGemsConfig::Import(const ITableData<TableDataRow>& data)
{
    for (QuestData& quest : QuestsData)
        quest.GemsCount = ReadCountOr(data.GetRow(quest.QuestName), "Gems Count", quest.GemsCount);
}

void QuestsGemsConfig::Export(ITableData<TableDataRow>& data, InsertType type) const
{
    for (const QuestData& quest : QuestsData)
        data.InsertRow(TableDataRow(quest.QuestName, {{"Gems Count", std::to_string(quest.GemsCount)}}), type);
}

// ---- The giver

DESCRIBE(QuestsGemsGiver) { FIELDS(_config, _sequence); }

void QuestsGemsGiver::OnWake()
{
    if (!_sequence) _sequence = GetComponent<ValidatorsSequence>();
    // The switch is read once, on waking; a later change neither adds nor removes this
    // subscription.
    if (Shopper::IsServed()) _sequence->OnQuestComplete.Add(this, &QuestsGemsGiver::OnQuestComplete);
}

void QuestsGemsGiver::OnQuestComplete()
{
    const std::size_t step = _sequence->CurrentID();
    // A step beyond the end of the list, or one with no gems, passes without payment or animation.
    if (step < _config->QuestsData.size() && _config->QuestsData[step].GemsCount > 0)
        GiveGems(_config->QuestsData[step].GemsCount);
}

void QuestsGemsGiver::GiveGems(int count)
{
    // Paid before the routine starts, so the gems don't depend on the wait or on the animation
    // finishing.
    User::GetData().AddMoneys(count, MoneyType::HardCurrency, false, {}, "quest_completed");
    StartRoutine(ShowGems(count));
}

/// Waits while the camera is away: the gems would fly over what it shows.
Routine QuestsGemsGiver::ShowGems(int count)
{
    constexpr float countUpTime = 0.5f;
    while (PlayerCameraPoint::IsCameraAway()) co_await NextFrame{};
    const auto showThem = [] { UIMoneys::UpdateAllMoneys(true, MoneyType::HardCurrency, countUpTime); };
    const Ref animation = UIManager::GetModule<UIGemsGiveAnimation>();
    // The animation gets the counter update as its callback. Without an animation the counter is
    // updated right away, or it would go on showing the old amount.
    animation ? animation->PlayAnimation(count, showThem) : showThem();
}
