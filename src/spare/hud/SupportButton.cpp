/*
 * Ties a button's click to the opening of the support page, for as long as the component is
 * enabled.
 */
#include "engine/canvas/controls/Button.hpp"
#include "sdk/MoravixSdk.hpp"

/// Lets a button open the publisher's support page.
class SupportButton final : public Component {
public:
    DESCRIBED(SupportButton);
    void OnClickSupport() { MoravixSdk::Get().OpenSupport(""); }

protected:
    void OnEnabled() override { _button->onClick.Add(this, &SupportButton::OnClickSupport); }
    void OnDisabled() override
    {
        // The button may already be gone by now, and then there is nothing to unsubscribe from.
        if (_button) _button->onClick.Remove(this, &SupportButton::OnClickSupport);
    }

private:
    Ref<Button> _button;
};

DESCRIBE(SupportButton)
{
    FIELDS(_button);
    OPERATIONS(OnClickSupport);
}
