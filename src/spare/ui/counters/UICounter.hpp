#pragma once
#include "spare/ui/counters/UICounterManager.hpp"

class Image;
class Text;

/// Shows one running timer of a `UICounterManager`.
class UICounter final : public Component {
public:
    DESCRIBED(UICounter);
    /// Shows this timer from now on.
    void FillTimer(UICounterManager::CounterData& data);

private:
    Ref<Image> timerIcon, timerBackground;
    Ref<Text> timerNameText, timerTimeText;
};
