/*
 * Listens to the wallet from the first frame on and turns each change into a batch, which the base
 * class later hands to Report as a sum. The text of the money type serves as subject, and Report
 * recognizes the currency by it.
 */
#include "analytics/MoravixMoneyLogging.hpp"
#include "items/inventory/Amount.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

DESCRIBE(MoravixMoneyLogging) {}

void MoravixMoneyLogging::OnFirstFrame()
{
    User::GetData().OnMoneysChanged.Add(this, &MoravixMoneyLogging::OnMoneysChanged);
}

void MoravixMoneyLogging::OnMoneysChanged(int count, MoneyType type, ChangeType changeType, const std::string& place)
{
    // The wallet has already changed, so the start is worked out backwards: with 120 now, a gain
    // of 20 started from 100 and a loss of 20 from 140.
    const int now = User::GetData().GetMoneys(false, type);
    if (changeType == ChangeType::add)
        Add({TextOfKey(type), Flow::Income, place, Amount::Subtract(now, count), count});
    else
        Add({TextOfKey(type), Flow::Outcome, place, Amount::Add(now, count), count});
}

void MoravixMoneyLogging::Report(const Batch& batch, const std::string& source) const
{
    const bool isHard = batch.subject == TextOfKey(MoneyType::HardCurrency);
    MoravixSdk::Get().TrackCurrency(isHard ? MoravixSdk::Currency::Hard : MoravixSdk::Currency::Soft, batch.flow,
                                    batch.count, batch.start, source);
}
