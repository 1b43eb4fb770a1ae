#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Element.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/Camera.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/time/ShareOfDuration.hpp"
#include "player/PlayerRoot.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "ui/widgets/CardObstacle.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/slots/UP_ResourcesPanel.hpp"
#include <cmath>

/// Holds a board in the world that the player has to read and tap: it faces the camera, a unit of it is as large as one
/// of the screen, and while he stands at its panel it slides to where it covers neither him nor the interface. While
/// the camera shows him something else, the board keeps clear of that instead. The bar of a level under way keeps clear
/// of what is being made and of the interface, and fades where that would take it far from its place, unless he stands
/// at its panel. Only one bar is shown at a time. What the shop offers in the world has no panel: its board only slides
/// while there is a button on it.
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
        if (_panel) _panel->onShow.Add(this, [this] { _isPlaced = false; });
    }

    void OnAfterFrame() override
    {
        _hasBar = false;
        const Camera* const camera = Camera::Main();
        if (!camera || (_panel && !_panel->IsShow())) return;
        SceneObject& card = _panel ? _panel->RequiredResource()->Owner() : Owner();
        const Vector3 place = card.GetPosition(), pixel = camera->WorldToScreen(place);
        if (pixel.z < camera->nearPlane) return;
        const float pixelsPerUnit = std::min(Screen::Size().x, Screen::Size().y) / Canvas::shortSide;
        const float pixelsPerMetre = camera->WorldToScreen(place + camera->Owner().Up()).y - pixel.y;
        FaceCamera(card, camera->Owner(), _unitsPerMetre * pixelsPerUnit / pixelsPerMetre);
        if (!_panel && !_board->Owner().GetComponentInChildren<Button>()) {
            if (std::exchange(_isPlaced, false)) _board->SetAnchoredPosition({});
            return;
        }

        const Vector2 screen = Screen::Size() / pixelsPerUnit;
        const auto toUnits = [&](Vector3 seen) { return Vector2{seen.x, seen.y} / pixelsPerUnit; };
        Vector2 shift;
        const Vector2 anchor = toUnits(pixel);
        const bool isAway = PlayerCameraPoint::IsCameraAway(), isForPlayer = IsForPlayer();
        // A card that is left behind by a flight of the camera is not held at the edge.
        if (isForPlayer && (!isAway || Rect{{}, screen}.Contains(anchor))) {
            const Vector2 shown = isAway ? screen / 2 : toUnits(camera->WorldToScreen(_player->Owner().GetPosition()));
            // So that he sees what he pays for: things stand north of their panels, in the picture at the upper right.
            const float roomAtLeft = screen.x / 2 - _playerRoom.x - _wideScreen.left;
            if (!_isPlaced) _keepsLeft = anchor.x > shown.x || (_panel && roomAtLeft >= _board->GetSize().x);
            shift = GetShift(*_board, anchor, shown, screen);
        }
        const float passed = ShareOfDuration(Time::UnscaledDelta(), _slideTime);
        const float share = std::exchange(_isPlaced, true) ? 1 - std::exp(-passed) : 1;
        Slide(*_board, shift, share);
        if (!_bar || !_bar->IsLive()) return;
        const auto see = [&](const SceneObject& object) {
            return toUnits(camera->WorldToScreen(object.GetPosition()));
        };
        const Vector2 barAnchor = see(*_bar->Owner().GetParent());
        float feet = see(_panel->Owner()).y;
        if (_player && !isAway) feet = std::min(feet, see(_player->Owner()).y);
        SlideBar(barAnchor, feet, screen, share);
        constexpr float longestWay = 100; // units
        const Vector2 wayIntoView = GetShift(*_bar, barAnchor, {}, screen);
        _hasBar = wayIntoView.Length() <= longestWay || (isForPlayer && !isAway);
        auto& group = _bar->Require<Group>();
        group.SetAlpha(MoveTowards(group.GetAlpha(), _hasBar && IsBarDue(isForPlayer) ? 1 : 0, share));
    }

private:
    /// A card that hangs at the camera is not below this object: it gets its size by its distance.
    void FaceCamera(SceneObject& card, const SceneObject& camera, float scale)
    {
        const Vector3 eye = camera.GetPosition();
        Owner().SetRotation(camera.GetRotation());
        Owner().SetLocalScale(Vector3::one * scale);
        if (card.GetParent() == &camera) card.SetPosition(eye + (card.GetPosition() - eye) * (1 / scale));
    }

    /// An offer is only open for him, also where code opens it. The bar of a level under way stays behind.
    bool IsForPlayer()
    {
        if (!_player) _player = DiNodeExternal::TryGet<PlayerRoot>();
        return _player && (!_panel || _panel->State() == UpgradePanelState::State::Expanded ||
                           _panel->InBounds(_player->Owner().GetPosition()));
    }

    /// The bar of the panel where he stands comes before the one that is there already, and that before all others.
    bool IsBarDue(bool isForPlayer)
    {
        Ref<KeepInView>& shown = Live<KeepInView>();
        if (!shown || !shown->_hasBar || (isForPlayer && !shown->IsForPlayer())) shown = this;
        return shown == this;
    }

    /// On a wide screen it lies in a row below his feet and points up, else above the thing.
    void SlideBar(Vector2 anchor, float feet, Vector2 screen, float share) const
    {
        const bool isBelow = screen.x > screen.y;
        const Vector2 rest{0, isBelow ? feet - _barBelowFeet - anchor.y : _barAboveThing};
        Slide(*_bar, rest + GetShift(*_bar, anchor + rest, {}, screen), share);
        const float edge = std::abs(_barPointer->GetAnchoredPosition().y);
        _barPointer->SetAnchoredPosition({0, isBelow ? edge : -edge});
        _barPointer->Owner().SetLocalRotation(Quaternion::Euler({0, 0, isBelow ? 180.f : 0}));
    }

    static void Slide(Element& board, Vector2 shift, float share)
    {
        const Vector2 now = board.GetAnchoredPosition();
        if ((shift - now).Length() > 0.5f) board.SetAnchoredPosition(Lerp(now, shift, share));
    }

    /// All lengths are in units. The board keeps beside the place `shown`, if there is one. Where it does not fit, its
    /// top and its left side stay in view.
    Vector2 GetShift(const Element& board, Vector2 anchor, std::optional<Vector2> shown, Vector2 screen) const
    {
        const Rect rect = board.GetRect();
        const Vector2 least = anchor + rect.position, most = least + rect.size;
        const bool isWide = screen.x > screen.y;
        Margins margins = isWide ? _wideScreen : _narrowScreen;
        if (shown && !isWide)
            margins.bottom = std::max(margins.bottom, shown->y + _playerRoom.y);
        else if (shown && _keepsLeft)
            margins.right = std::max(margins.right, screen.x - shown->x + _playerRoom.x);
        else if (shown)
            margins.left = std::max(margins.left, shown->x + _playerRoom.x);
        const float x = std::max(std::min(0.f, screen.x - margins.right - most.x), margins.left - least.x);
        const Rect room{{least.x + x, margins.bottom}, {rect.size.x, screen.y - margins.top - margins.bottom}};
        return {x, std::min(std::max(0.f, margins.bottom - least.y), FindTop(room, rect.size.y) - most.y)};
    }

    /// Returns how high a card may reach in this room, below what the interface shows there.
    static float FindTop(const Rect& room, float height)
    {
        constexpr float gap = 8;
        float top = room.Max().y, topOfTallOnes = top;
        std::vector<CardObstacle*> yielding;
        for (const Ref<CardObstacle>& obstacle : AllLive<CardObstacle>()) {
            const std::optional<Rect> area = obstacle->GetArea();
            if (!area || area->position.x > room.Max().x || area->Max().x < room.position.x) continue;
            top = std::min(top, area->position.y - gap);
            if (obstacle->CanGiveWay())
                yielding.push_back(obstacle.Get());
            else
                topOfTallOnes = std::min(topOfTallOnes, area->position.y - gap);
        }
        if (top - room.position.y >= height) return top;
        for (CardObstacle* obstacle : yielding) obstacle->GiveWay();
        return topOfTallOnes;
    }

    Ref<UpgradePanel> _panel;  ///< may be missing
    Ref<Element> _board, _bar; ///< the board rests at the anchored position 0; the bar may be missing
    Ref<Element> _barPointer;  ///< on the edge of the bar
    float _unitsPerMetre = 50; ///< units of the canvas below it; 1 when it stands on the canvas itself
    Margins _wideScreen{130, 136, 88, 150}, _narrowScreen{16, 136, 88, 200};
    Vector2 _playerRoom{76, 120}; ///< units from his feet: it keeps beside him on a wide screen, else above him
    float _barBelowFeet = 128;    ///< units from his feet to the bar on a wide screen
    float _barAboveThing = 90;    ///< units by which it is raised on any other
    float _slideTime = 0.08f;     ///< seconds

    Ref<PlayerRoot> _player;
    bool _isPlaced = false, _keepsLeft = false;
    bool _hasBar = false; ///< one that is near enough to be seen
};

DESCRIBE(KeepInView::Margins) { FIELDS(left, right, top, bottom); }
DESCRIBE(KeepInView)
{
    FIELDS(_panel, _board, _bar, _barPointer, _unitsPerMetre, _wideScreen, _narrowScreen, _playerRoom, _barBelowFeet,
           _barAboveThing, _slideTime);
}
