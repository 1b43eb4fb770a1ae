#include "engine/canvas/Text.hpp"
#include "engine/time/Time.hpp"
#include "kernel/utilities/InvariantNumber.hpp"

/// Writes the frames a second, such as "59.94FPS".
class UIFpsCounter final : public Component {
public:
    DESCRIBED(UIFpsCounter);

protected:
    void OnFrame() override
    {
        accum += Time::RealDelta();
        ++frames;
        if (accum < updateInterval || accum <= 0) return;
        _label->SetText(InvariantNumber::WriteFixed(float(frames) / accum, 2) + "FPS");
        accum = 0;
        frames = 0;
    }

private:
    Ref<Text> _label;
    float updateInterval = 0.5f; ///< real seconds

    float accum = 0; ///< seconds since it has written
    int frames = 0;
};

DESCRIBE(UIFpsCounter) { FIELDS(_label, updateInterval); }
