/*
 * Turns a step's progress into a figure and the positions of two sliders. Repeated calls of Show
 * let the gliding slider move on from where it stands, so Empty belongs between two steps.
 */
#include "quests/panel/QuestProgressBar.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/panel/QuestInfo.hpp"
#include <algorithm>

DESCRIBE(QuestProgressBar) { FIELDS(_progressText, _slider, _smoothSlider); }

void QuestProgressBar::Show(float progress, const Counts& counts) const
{
    if (_progressText) _progressText->SetText(GetFigure(progress, counts));
    if (_slider) MoveSliders(progress);
}

void QuestProgressBar::Empty() const
{
    if (_slider) _slider->SetValue(0);
}

std::string QuestProgressBar::GetFigure(float progress, const Counts& counts)
{
    if (counts.empty()) {
        if (progress == QuestInfo::noProgress) return "";
        // 0.996 gives 99.6, which is capped to "99%" instead of being rounded up to "100%".
        const float mostPercent = progress < 1 ? 99 : 100; // or the last heap of sand would go unnoticed
        return InvariantNumber::WriteFixed(std::min(progress * 100, mostPercent), 0) + "%";
    }
    // Counts of 1 of 3 and 2 of 4 give "3/7".
    int current = 0, most = 0;
    for (const auto& count : counts) {
        if (!count) continue;
        current += count->currentCount();
        most += count->maxCount();
    }
    return std::to_string(current) + "/" + std::to_string(most);
}

void QuestProgressBar::MoveSliders(float progress) const
{
    constexpr float glideTime = 0.25f;
    // `wasShown` must be read before SetActive below changes the answer.
    const bool wasShown = _slider->Owner().IsActive(), isShown = progress != QuestInfo::noProgress;
    _slider->Owner().SetActive(isShown);
    _smoothSlider->Owner().SetActive(isShown);
    if (!isShown) return;

    Tween::KillAllOf(*_slider);
    // A bar that has just appeared grows from 0; one that is in view at 0.25 glides on from there
    // to 0.5.
    if (!wasShown || progress == 0) _slider->SetValue(0);
    if (progress != 0) Tween::Value(*_slider, progress, glideTime).Ease(InOutSine);
    _smoothSlider->SetValue(progress);
}
