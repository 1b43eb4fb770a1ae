/*
 * Reads the current offer from the energy button and remembers it, so that an offer is reported
 * when it appears and not at every update. `ReportUse` relies on the state from the last
 * `UpdateState`, so it must be called before the button is read again. `Close` forgets the offer,
 * and the next opening of the popup reports it anew.
 */
#include "expeditions/windows/ExpeditionEnergyOffer.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/ads/AdvertisingTags.hpp"
#include "shop/videos/RewardVipButtonStateController.hpp"
#include "shop/videos/VideoCountGroupService.hpp"

static ExpeditionEnergyOffer::State WayToEnergy(const RewardVipButtonStateController& button)
{
    using enum RewardVipButtonStateController::Counter_State;
    using State = ExpeditionEnergyOffer::State;
    // A hidden button means that nothing is offered, whatever its own state says.
    if (!button.Owner().IsActive()) return State::HasEnergy;
    switch (button.GetState()) {
    case Video:
        return State::GetReward;
    case VIP:
        return State::GetVip;
    case Gems:
        return State::GetGems;
    case Disabled:
        break;
    }
    return State::HasEnergy;
}

void ExpeditionEnergyOffer::UpdateState(const RewardVipButtonStateController& button)
{
    const State before = std::exchange(_state, WayToEnergy(button));
    // Going from `HasEnergy` to `GetReward` reports an offer; `GetReward` again, or going back to
    // `HasEnergy`, reports nothing.
    if (_state != before && _state != State::HasEnergy) RewardTrackOffer(CustomEventsService::RewardType::Screen);
}

void ExpeditionEnergyOffer::ReportUse() const
{
    if (_state == State::GetReward || _state == State::GetVip) RewardTrackOffer(CustomEventsService::RewardType::Use);
}

void ExpeditionEnergyOffer::RewardTrackOffer(CustomEventsService::RewardType rewardType) const
{
    const std::string kind = "get_resource", placement = AdvertisingTags::Rewarded_RestoreEnergy;
    if (rewardType == CustomEventsService::RewardType::Screen)
        return _state == State::GetReward ? AdvertisingAdapter::TrackRewardedOffer(placement)
                                          : CustomEventsService::ScreenCustomTrackRewardOffer(kind, placement);

    const auto* const group = VideoCountGroupService::FindGroup(VideoCountGroupService::GroupType::GetEnergy);
    // With a maximum of 5 and 2 watched, 3 are left.
    const int left = group ? group->WatchedCountMax() - group->WatchedCount : 0;
    CustomEventsService::UseCustomTrackRewardOffer(kind,
                                                   {placement, _state == State::GetVip ? "vip" : "none", 1, left});
}
