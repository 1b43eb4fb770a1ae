#pragma once
#include "engine/object/Component.hpp"

class Element;

/// Gives a skip button a plainer look while one skip covers all the time that is left.
class SkipTimeFullSwitch final : public Component {
public:
    DESCRIBED(SkipTimeFullSwitch);

    void SetFullTimeSkip(bool state);

private:
    Ref<Element> _timerIcon, _timeTextVideo; ///< hidden in the plain look; may be missing
    Ref<Element> _skipTextVideo;
    Vector2 _skipTextTargetOffset; ///< where the skip text stands in the plain look
    bool _changeButtonWidth = false;
    float _width = 0; ///< width of the button in the plain look
    Ref<Element> _buttonRect;

    // Of the usual look
    Vector2 _skipTextOriginalOffset;
    float _originalButtonWidth = 0;
    bool _fullTimeSkip = false;
};
