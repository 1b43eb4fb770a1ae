/*
 * Animates one part of the player's house as it is built, and hides the bare frame once the walls
 * or roof on it stand. `AddHousePart` has to run first: it collects the models and enters the part
 * in the house's list, which the search for frames goes through. `StartAnimations` then either
 * stretches the whole part upwards or pops its models in one by one.
 */
#include "buildings/houses/HousePart.hpp"
#include "buildings/houses/PlayerHouse.hpp"
#include "engine/render/ModelRenderer.hpp"

DESCRIBE(HousePart) { FIELDS(_partType, _animType, _fallEase, _onLandEase, _duration, _sequenceDelay); }

/// Returns the frame on which such a part stands; none if it needs no frame.
static HousePart::PartType FrameOf(HousePart::PartType part)
{
    using enum HousePart::PartType;
    return part == Walls ? WCarcass : part == BRoof ? BRoofCarcass : part == SRoof ? SRoofCarcass : None;
}

void HousePart::AddHousePart()
{
    for (auto* renderer : Owner().GetComponentsInChildren<ModelRenderer>(SceneObject::Search::All))
        _renderers.emplace_back(renderer);
    _playerHouse = Owner().GetComponentInParent<PlayerHouse>();
    if (_playerHouse) _playerHouse->AddHouseMeshPart(*this);
}

/// After a restart the house's bare frame and the walls or roof on it appear together, so this hides the frame.
void HousePart::HousePartCheck() const
{
    // `FrameOf` gives `None` for parts that need no frame, so without this test a part of type
    // `None` would pass for their frame.
    if (!_playerHouse || _partType == PartType::None) return;
    const auto covers = [this](const Ref<HousePart>& part) { return FrameOf(part->_partType) == _partType; };
    if (std::ranges::any_of(_playerHouse->Parts(), covers)) HideMesh();
}

void HousePart::HideMesh() const
{
    if (_animType == AnimType::None) return;
    for (const Ref<ModelRenderer>& renderer : _renderers) renderer->Owner().SetActive(false);
}

void HousePart::HideOwnFrames() const
{
    for (const Ref<HousePart>& part : _playerHouse->Parts())
        if (part->_partType == FrameOf(_partType)) part->HideMesh();
}

void HousePart::StartAnimations()
{
    if (_animType == AnimType::Walls)
        GrowWalls();
    else if (_animType != AnimType::None)
        StartRoutine(PopInOneByOne());
}

void HousePart::GrowWalls()
{
    const Vector3 scale = Owner().GetLocalScale();
    for (std::size_t i = 0; i < _renderers.size(); ++i) {
        _renderers[i]->Owner().SetActive(true);
        // With 4 models and 2 seconds the knocks come at 0.5, 1, 1.5 and 2, the last as the wall
        // reaches its full height.
        KnockAfter(_duration * float(i + 1) / float(_renderers.size()));
    }
    Tween::Scale(Owner(), scale, _duration).From(Vector3{scale.x, 0, scale.z}).Ease(Linear).OnComplete([this] {
        HideOwnFrames();
    });
}

Routine HousePart::PopInOneByOne()
{
    constexpr float way = 0.02f, firstTouch = 0.36f; // metres; a share of the bounce
    const bool isFloor = _animType == AnimType::Floor;
    for (const Ref<ModelRenderer>& renderer : _renderers) {
        SceneObject& model = renderer->Owner();
        model.SetActive(true);
        Tween::LocalPosition(model, {}, _duration)
            .From((isFloor ? Vector3::up : Vector3::forward) * way)
            .Ease(isFloor ? _fallEase : OutBounce);
        // A bounce first touches its target after about 0.36 of its time, which is 0.18 seconds of
        // 0.5.
        KnockAfter(isFloor ? _duration : _duration * firstTouch);
        Tween growth = Tween::Scale(model, 1, _duration).From(0).Ease(isFloor ? _onLandEase : OutBounce);
        // The models start in order and take equally long, so the last one finishes the part;
        // until then the frame stays visible.
        if (!isFloor && renderer == _renderers.back()) growth.OnComplete([this] { HideOwnFrames(); });
        co_await Seconds{_sequenceDelay};
    }
}

void HousePart::KnockAfter(float seconds) const
{
    // The timer and its lambda hold on to the house, not to this part.
    Tween::Call(*_playerHouse, seconds, [house = _playerHouse] { house->onPartLands(); });
}
