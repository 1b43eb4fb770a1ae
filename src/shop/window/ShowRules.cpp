/*
 * Makes objects of the shop appear after a number of ads or after a delay, and remembers it in the
 * save under the rule's tag. InitShow comes first, as it sets the tag and then either shows the
 * objects at once or arranges for a later call. That later call ends in ShowRule::ShowObjects,
 * which switches the objects on and lets them grow.
 */
#include "shop/window/ShowRules.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "items/inventory/Amount.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include "kernel/time/Timestamps.hpp"
#include "save/SaveServicePrefs.hpp"
#include "ui/UIElement.hpp"
#include <map>

DESCRIBE(ShowRule) { FIELDS(_showAfterFirstTime, Objects, UIObjects); }

void ShowRule::ShowObjects()
{
    constexpr float popTime = 0.35f;
    ShowObjectsAtStart();
    for (const auto& object : Objects) Tween::Scale(*object, 1, popTime).From(0).Ease(OutBack);
}

void ShowRule::ShowObjectsAtStart()
{
    for (const auto& object : Objects) object->SetActive(true);
    for (const auto& window : UIObjects) window->Show();
}

// ---- After ads

DESCRIBE(ShowObjectsWithVideo) { FIELDS(_type); }

struct ShowObjectsWithVideo::CountsOfRun {
    std::map<std::string, std::vector<Count>> byTag;
};

void ShowObjectsWithVideo::InitShow(const std::string& tag, const std::vector<int>& showAtCount,
                                    std::function<bool()> showCondition)
{
    if (std::exchange(_inited, true)) return;
    _tag = tag;
    if (_showAfterFirstTime && IsShowed()) return ShowObjectsAtStart();

    _showCondition = std::move(showCondition);
    // The list is filled only for a tag that is new in this run. A later rule with the same tag
    // goes on with the existing numbers and what they have shown, whatever showAtCount says.
    if (const auto [entry, isNew] = Engine::Get().Shared<CountsOfRun>().byTag.try_emplace(tag); isNew)
        for (const int ads : showAtCount) entry->second.push_back({ads});
    auto& onAd = _type == Type::Reward ? AdvertisingAdapter::OnShowRewarded : AdvertisingAdapter::OnShowInterstitial;
    onAd.Add(this, &ShowObjectsWithVideo::ShowPopup);
}

bool ShowObjectsWithVideo::IsShowed() const { return SaveServicePrefs::GetInt(_tag + "_showed") == 1; }

void ShowObjectsWithVideo::ShowPopup()
{
    std::vector<Count>& counts = Engine::Get().Shared<CountsOfRun>().byTag[_tag];
    if (Scenes::GetActive() == "3D Expedition World Map" || (_showCondition && !_showCondition())) {
        // The session's counter includes this ad, so every target moves up by one: if the first ad
        // is skipped, {2, 5} becomes {3, 6}, and the objects still wait for two counted ads.
        for (Count& count : counts) ++count.ads;
        return;
    }
    const int ads = _type == Type::Reward ? AdvertisingAdapter::ShowedRewardsSessionCount()
                                          : AdvertisingAdapter::ShowedInterstitialsSessionCount();
    const auto due =
        std::ranges::find_if(counts, [ads](const Count& count) { return count.ads == ads && !count.isShowed; });
    if (due == counts.end()) return;
    due->isShowed = true;
    ForceShow();
    // With {2, 5}, only the 2 saves the flag and raises OnShowed; the 5 just opens the objects
    // again. ForceShow has merely started its wait by then, so listeners cannot count on visible
    // objects.
    if (due != counts.begin()) return;
    SaveServicePrefs::SetInt(_tag + "_showed", 1);
    OnShowed();
}

void ShowObjectsWithVideo::ForceShow() { StartRoutine(*this, ShowWhenFree()); }

/// Who has just closed another window may be about to press something behind it.
Routine ShowObjectsWithVideo::ShowWhenFree()
{
    constexpr float delay = 1, afterWindow = 2; // seconds
    float left = delay;
    while (left > 0) {
        co_await NextFrame{};
        // While another popup is open, each frame sets the wait back to 2 seconds, so it runs from
        // the moment the screen is free.
        left = PopupQueueElement::IsScreenFree() ? left - Time::Delta() : afterWindow;
    }
    ShowObjects();
}

// ---- After a while

DESCRIBE(ShowObjectWithDelay) {}

void ShowObjectWithDelay::InitShow(const std::string& tag, float showDelay)
{
    constexpr float day = 86400;
    _tag = tag;
    _showCount = SaveServicePrefs::GetCount(tag + "_ShowCount");
    if (_showCount > 0 && _showAfterFirstTime) return ShowObjectsAtStart();

    // A saved timer above 0 replaces showDelay and skips the check of the day, 0 stands for none,
    // and a negative one starts no delay.
    const float left = SaveServicePrefs::GetFloat(tag + "_timer");
    std::string lastShown = left == 0 ? SaveServicePrefs::GetString(tag + "_TimeStamp") : "";
    Timestamps::Correct(lastShown);
    if (!lastShown.empty() && Timestamps::SecondsPassedFromTimestamp(lastShown) <= day)
        return SaveServicePrefs::SetString(tag + "_TimeStamp", lastShown);
    Log::Info((lastShown.empty() ? "Start " : "Day passed. Start ") + tag + " popup delay");
    if (left >= 0) Tween::Call(*this, left > 0 ? left : showDelay, [this] { ShowObjects(); });
}

void ShowObjectWithDelay::ShowObjects()
{
    // From this stamp InitShow counts the day without another show. Objects shown through
    // ShowObjectsAtStart leave it as it is.
    SaveServicePrefs::SetString(_tag + "_TimeStamp", Timestamps::GetTimestampString());
    SaveServicePrefs::SetInt(_tag + "_ShowCount", Amount::Add(_showCount, 1));
    ShowRule::ShowObjects();
}
