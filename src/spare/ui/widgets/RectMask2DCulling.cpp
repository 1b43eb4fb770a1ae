#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Mask.hpp"

/// A mask whose culling and soft edges can be switched off. One that has left the screen shows nothing.
class RectMask2DCulling final : public Mask {
public:
    DESCRIBED(RectMask2DCulling);
    /// The canvas does so by itself after every change.
    void ForceClip() { MarkChanged(); }

    void Apply(Appearance& appearance) const override
    {
        Mask::Apply(appearance);
        appearance.isCulled = _useCulling;
        if (!_useSoftness) appearance.clipFade = {};
        const Ref canvas = GetElement().GetCanvas();
        if (canvas && canvas->IsOnScreen() && !canvas->GetElement().GetParent() &&
            !appearance.clip.Overlaps(canvas->GetElement().GetRect()))
            appearance.clip.size = {};
    }

private:
    bool _useCulling = false; ///< what lies wholly outside is not handed to the graphics card
    bool _useSoftness = false;
};
DESCRIBE(RectMask2DCulling)
{
    FIELDS(_useCulling, _useSoftness);
    OPERATIONS(ForceClip);
}
