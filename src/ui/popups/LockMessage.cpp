#include "ui/popups/LockMessage.hpp"
#include "ui/UIManager.hpp"
#include "ui/popups/PopupsController.hpp"

bool LockMessage::Show(const Reason& reason, Vector3 position, float seconds, SceneObject* carrier)
{
    constexpr float scale = 0.01f;
    constexpr int fontSize = 32;
    const Ref popups = UIManager::GetModule<PopupsController>();
    if (!popups) return false;
    const auto popup = popups->RunPopup<TextIconPopup>("Require Level Popup 2", seconds, {scale, scale})
                           .SetPositionData(PopupSpace::WorldSpace, position, carrier)
                           .SetText(reason.text, fontSize)
                           .SetText2(reason.text2, fontSize);
    if (!popup) return false;
    if (reason.icon) popup.SetSprite(reason.icon);
    popup->onClose.Add(this, [this](Popup* closed) {
        if (_popup == closed) _popup = nullptr;
    });
    _popup = popup.Get();
    return true;
}
