#include "ui/popups/LockMessage.hpp"
#include "ui/UIManager.hpp"
#include "ui/popups/PopupsController.hpp"

Popup* ShowLockPopup(const std::string& text, Vector3 position, float seconds)
{
    constexpr float scale = 0.01f;
    constexpr int fontSize = 32;
    auto* const popups = UIManager::GetModule<PopupsController>();
    if (!popups) return nullptr;
    return popups->RunPopup<TextIconPopup>("Require Level Popup 2", seconds, {scale, scale})
        .SetPositionData(PopupSpace::WorldSpace, position)
        .SetText(text, fontSize)
        .SetText2("", fontSize)
        .Get();
}
