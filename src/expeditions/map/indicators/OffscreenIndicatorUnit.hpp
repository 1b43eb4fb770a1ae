#pragma once
#include "engine/object/Component.hpp"

class Sprite;
class UIOffscreenIndicator;
class UIOffscreenIndicatorScreen;

/// Shows an indicator at the edge of the screen that points at this object while the object is out of view.
class OffscreenIndicatorUnit final : public Component {
public:
    DESCRIBED(OffscreenIndicatorUnit);
    /// `icon2`: a second picture on the indicator; may be none.
    void SetIcon(const Ref<Sprite>& icon, const Ref<Sprite>& icon2);

protected:
    void OnEnabled() override { Create(); }
    void OnFirstFrame() override;
    void OnDisabled() override { Remove(); }

private:
    void Create();
    void Remove();

    Ref<Sprite> _icon, _icon2;
    SceneEvent<> _callback; ///< called when the player taps the indicator

    Ref<UIOffscreenIndicatorScreen> _uiOffscreenIndicatorScreen;
    Ref<UIOffscreenIndicator> _indicator;
};
