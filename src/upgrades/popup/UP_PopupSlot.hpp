#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "upgrades/popup/PopupInfo.hpp"

class AudioClip;
class Element;
class Image;
class Text;

/// A row of the level-up popup. Its parts pop in one after the other, each with a tick.
class UP_PopupSlot final : public Component {
public:
    DESCRIBED(UP_PopupSlot);
    void UpdateSlot(const PopupInfo::PopupSlot& info);
    /// Hides the parts that will pop in.
    void Hide();
    /// Lets the parts pop in; the first one after `delay` seconds.
    const std::vector<Tween>& GetTweensShow(float delay);
    int TweenCount() const { return int(_tweens.size()); }
    bool IsStepDelay() const { return _isStepDelay; }

private:
    void PopIn(Element& part, float delay);

    bool _isStepDelay = false; ///< the next row pops in after this one, not together with it
    Ref<Text> _name, _newValue, _oldValue;
    Ref<Image> _arrow;
    Ref<AudioClip> _stepSound;

    bool _nameAnimationEnable = true;
    std::vector<Tween> _tweens;
};
