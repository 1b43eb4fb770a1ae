#include "ui/popups/CountIconPopup.hpp"
#include "engine/Engine.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/time/Time.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include <set>

DESCRIBE(CountIconPopup) { FIELDS(popupText, popupText2, imageIcon, PickUpSound); }

namespace {
struct CountData {
    Ref<Sprite> icon;
    float count = 0;
    double time = 0; ///< the moment at which the count begins anew
    int place = 0;   ///< in the row of popups; kept until then
    bool IsOutdated() const { return time <= Time::Now(); }
};
/// The counts of all popups, one for each icon.
struct Counts {
    std::vector<CountData> all;

    static std::vector<CountData>& Get() { return Engine::Get().Shared<Counts>().all; }
    static CountData& Of(const Ref<Sprite>& icon)
    {
        for (CountData& entry : Get())
            if (entry.icon == icon) return entry;
        return Get().emplace_back(CountData{icon});
    }
};
}

void CountIconPopup::RunPopup(float duration, Vector2 scale)
{
    Popup::RunPopup(duration, scale);
    if (PickUpSound) PickUpSound->Play();
}

void CountIconPopup::SetValue(float value, const Ref<Sprite>& icon, float delay)
{
    CountData& entry = Counts::Of(icon);
    if (entry.IsOutdated()) {
        entry.count = 0;
        entry.place = GetIndexOfCountData(icon);
    }
    entry.count += value;
    entry.time = Time::Now() + delay;
    popupText->SetText("+" + InvariantNumber::Write(entry.count));
}

void CountIconPopup::ResetCount(const Ref<Sprite>& icon) { Counts::Of(icon).count = 0; }

int CountIconPopup::GetIndexOfCountData(const Ref<Sprite>& icon)
{
    std::set<int> taken;
    for (const CountData& entry : Counts::Get()) {
        if (entry.IsOutdated()) continue;
        if (entry.icon == icon) return entry.place;
        taken.insert(entry.place);
    }
    int free = 0;
    while (taken.contains(free)) ++free;
    return free;
}
