#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/Camera.hpp"
#include "engine/time/Time.hpp"
#include "kernel/time/ShareOfDuration.hpp"
#include <algorithm>

/// Keeps a board that stands in the world below it at one size on the screen, however near it is, and fades it where it
/// would slide under the interface or stand among the counters of his coins. A price also fades where another board,
/// nearer to the player, has its place.
class WorldBubble final : public Component {
public:
    DESCRIBED(WorldBubble);

protected:
    void OnEnabled() override { AllLive<WorldBubble>().push_back(this); }
    void OnDisabled() override { std::erase(AllLive<WorldBubble>(), this); }

    void OnAfterFrame() override
    {
        const Camera* const camera = Camera::Main();
        if (!camera) return;
        const Vector3 place = Owner().GetPosition(), pixel = camera->WorldToScreen(place);
        const Rect nearScreen{Screen::Size() * -0.5f, Screen::Size() * 2};
        if (pixel.z < camera->nearPlane || !nearScreen.Contains({pixel.x, pixel.y})) return;

        const float pixelsPerMetre = camera->WorldToScreen(place + camera->Owner().Up()).y - pixel.y;
        const float pixelsPerUnit = std::min(Screen::Size().x, Screen::Size().y) / Canvas::shortSide;
        Owner().SetLocalScale(Vector3::one * (_unitsPerMetre * pixelsPerUnit / pixelsPerMetre));

        constexpr float secondsBetweenLooks = 0.1f; // there may be many boards, and the interface has many elements
        if (_lookDelay -= Time::UnscaledDelta(); _lookDelay <= 0) {
            _isCovered = MeetsInterface() || IsBesideHisCoins(pixelsPerUnit) || (_givesWay && MeetsNearerOne());
            _lookDelay = secondsBetweenLooks;
        }
        const float step = ShareOfDuration(Time::UnscaledDelta(), _fadeTime);
        _group->SetAlpha(MoveTowards(_group->GetAlpha(), _isCovered ? 0 : 1, step));
    }

private:
    bool MeetsInterface() const
    {
        const Rect rect = _board->GetRect();
        for (const float x : {0.05f, 0.5f, 0.95f})
            for (const float y : {0.3f, 0.9f})
                if (Canvas::IsScreenCoveredAt(_board->ToScreen(rect.position + rect.size * Vector2{x, y}))) return true;
        return false;
    }

    bool IsBesideHisCoins(float pixelsPerUnit) const
    {
        constexpr float rowHeight = 76; // units
        return _board->ToScreen(_board->GetRect().Max()).y > Screen::SafeArea().Max().y - rowHeight * pixelsPerUnit;
    }

    /// Asks whether a board nearer to the player, who is in the middle of the screen, needs the place.
    bool MeetsNearerOne() const
    {
        const Rect own = GetClaim();
        const auto fromMiddle = [](const Rect& rect) { return (rect.Center() - Screen::Size() / 2).Length(); };
        return std::ranges::any_of(AllLive<WorldBubble>(), [&](const Ref<WorldBubble>& other) {
            if (other == this || other->_isCovered) return false;
            const Rect claim = other->GetClaim();
            return claim.Overlaps(own) && fromMiddle(claim) < fromMiddle(own);
        });
    }

    /// Returns the place that the board takes, down to the foot of the thing that it belongs to.
    Rect GetClaim() const
    {
        const Vector2 corner = _board->ToScreen(_board->GetRect().position),
                      top = _board->ToScreen(_board->GetRect().Max());
        const float foot = Camera::Main()->WorldToScreen(Owner().GetParent()->GetPosition()).y;
        return {{corner.x, foot}, top - Vector2{corner.x, foot}};
    }

    Ref<Element> _board;
    Ref<Group> _group;
    float _unitsPerMetre = 54; ///< how many units of the screen a metre takes in what stands below it
    float _fadeTime = 0.15f;   ///< seconds
    bool _givesWay = false;    ///< lets boards that are nearer to the player have the place

    float _lookDelay = 0;
    bool _isCovered = false;
};
DESCRIBE(WorldBubble) { FIELDS(_board, _group, _unitsPerMetre, _fadeTime, _givesWay); }
