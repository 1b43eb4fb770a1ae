#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Element.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/Camera.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include <cmath>

/// Holds a board in the world that the player has to read and tap: it faces the camera, a unit of it is as large as one
/// of the screen, and while he stands at its panel it slides to where it covers neither him nor the interface.
class KeepInView final : public Component {
public:
    DESCRIBED(KeepInView);
    /// Units along the edges of the screen.
    struct Margins {
        float left = 0, right = 0, top = 0, bottom = 0;
        DESCRIBED(Margins);
    };

protected:
    void OnWake() override
    {
        _panel->onShow.Add(this, [this] { _isPlaced = false; });
    }

    void OnAfterFrame() override
    {
        const Camera* const camera = Camera::Main();
        if (!camera || !_panel->IsShow()) return;
        const Vector3 place = Owner().GetPosition(), pixel = camera->WorldToScreen(place);
        if (pixel.z < camera->nearPlane) return;
        const float pixelsPerUnit = std::min(Screen::Size().x, Screen::Size().y) / Canvas::shortSide;
        const float pixelsPerMetre = camera->WorldToScreen(place + camera->Owner().Up()).y - pixel.y;
        Owner().SetRotation(camera->Owner().GetRotation());
        Owner().SetLocalScale(Vector3::one * (_unitsPerMetre * pixelsPerUnit / pixelsPerMetre));

        const auto toUnits = [&](Vector3 seen) { return Vector2{seen.x, seen.y} / pixelsPerUnit; };
        Vector2 shift;
        if (IsPlayerThere()) {
            const Vector3 player = camera->WorldToScreen(_player->Owner().GetPosition());
            if (!_isPlaced) _keepsLeft = pixel.x > player.x; // so that he sees what he pays for
            shift = GetShift(toUnits(pixel), toUnits(player), Screen::Size() / pixelsPerUnit);
        }
        const float share = std::exchange(_isPlaced, true) ? 1 - std::exp(-Time::RealDelta() / _slideTime) : 1;
        const Vector2 now = _board->GetAnchoredPosition();
        if ((shift - now).Length() > 0.5f) _board->SetAnchoredPosition(Lerp(now, shift, share));
    }

private:
    bool IsPlayerThere()
    {
        if (!_player) _player = DiNodeExternal::TryGet<PlayerRoot>();
        if (!_player || PlayerCameraPoint::IsCameraAway()) return false;
        // An offer is only open for him, also where code opens it. The bar of a level under way stays behind.
        return _panel->State() == UpgradePanelState::State::Expanded ||
               _panel->InBounds(_player->Owner().GetPosition());
    }

    /// All in units. Where it does not fit, its top and its left side stay in view.
    Vector2 GetShift(Vector2 anchor, Vector2 player, Vector2 screen) const
    {
        const bool isWide = screen.x > screen.y;
        Margins margins = isWide ? _wideScreen : _narrowScreen;
        if (isWide && _keepsLeft)
            margins.right = std::max(margins.right, screen.x - player.x + _playerRoom.x);
        else if (isWide)
            margins.left = std::max(margins.left, player.x + _playerRoom.x);
        else
            margins.bottom = std::max(margins.bottom, player.y + _playerRoom.y);
        const Rect rect = _board->GetRect();
        const Vector2 least = anchor + rect.position, most = least + rect.size;
        return {std::max(std::min(0.f, screen.x - margins.right - most.x), margins.left - least.x),
                std::min(std::max(0.f, margins.bottom - least.y), screen.y - margins.top - most.y)};
    }

    Ref<UpgradePanel> _panel;
    Ref<Element> _board;       ///< rests at the anchored position 0
    float _unitsPerMetre = 50; ///< of the canvas below it
    Margins _wideScreen, _narrowScreen;
    Vector2 _playerRoom;      ///< units from his feet: it keeps beside him on a wide screen, else above him
    float _slideTime = 0.08f; ///< seconds

    Ref<PlayerRoot> _player;
    bool _isPlaced = false, _keepsLeft = false;
};

DESCRIBE(KeepInView::Margins) { FIELDS(left, right, top, bottom); }
DESCRIBE(KeepInView) { FIELDS(_panel, _board, _unitsPerMetre, _wideScreen, _narrowScreen, _playerRoom, _slideTime); }
