/*
 * Fades out the models that cover a room while a stay timer runs, and fades them back in when it
 * ends. `UpdateStay` and `HideInstant` refill the timer, `OnPhysicsStep` drains it, and these hide
 * or show through `SetHide`, which works on the list `_datas`. A model over several rooms has a
 * marker with a count, which keeps one room from showing it while the player is in another.
 */
#include "spots/Room.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/time/Time.hpp"
#include "kernel/objects/ComponentExtension.hpp"

DESCRIBE(RoomRendererObject) {}
DESCRIBE(Room)
{
    FIELDS(_uniqueKey, _hideOnStart, _timeHideOnStart, _renderers, _transparentRenderers, _fadeTime, _useDymamicList);
    OPERATIONS(UpdateStay, HideInstant, AddMesh, AddColliderSizeX);
}

void RoomRendererObject::Fade(ModelRenderer& renderer, bool isHidden, float seconds)
{
    const float now = renderer.material.GetFloat("_Alpha");
    // Kept from the first fade only: a later fade may start half way, say at 0.4, and must still
    // be able to return to the model's own alpha.
    if (!_alpha) _alpha = now;
    _fade.Kill();
    _fade = Tween::Value(renderer, now, isHidden ? 0 : *_alpha, seconds,
                         [&renderer](float alpha) { renderer.material.Set("_Alpha", alpha); });
}

void Room::OnWake()
{
    for (const auto* list : {&_renderers, &_transparentRenderers})
        for (const Ref<ModelRenderer>& renderer : *list)
            if (renderer) AddData(*renderer);
}

void Room::OnFirstFrame()
{
    if (!_hideOnStart || _timeHideOnStart <= 0) return;
    SetHide(true, true, 0);
    _stayTime = _timeHideOnStart;
}

// ---- Hiding

void Room::UpdateStay(float stayTime)
{
    if (stayTime <= 0) return;
    _stayTime = stayTime;
    SetHide(true);
}

void Room::HideInstant()
{
    _stayTime = usualStay;
    SetHide(true, true);
}

void Room::OnPhysicsStep()
{
    // The step that takes the timer to zero or below shows the models; later steps stop here.
    if (_stayTime <= 0) return;
    _stayTime -= Time::Step();
    SetHide(_stayTime > 0);
}

/// Nothing counts its stay any more.
void Room::OnDisabled()
{
    _stayTime = 0;
    SetHide(false);
}

void Room::SetHide(bool hide, bool instant, std::optional<float> overrideTime)
{
    if (std::exchange(_state, hide) == hide && !instant) return;
    std::erase_if(_datas, [](const MeshRendererData& data) { return !data.renderer; });
    // With the player in two rooms under one roof the count is 2; when he leaves one it is 1, and
    // the roof stays hidden.
    for (const auto& [renderer, marker] : _datas)
        if (hide || marker->triggersCount() <= 0) marker->Fade(*renderer, hide, overrideTime.value_or(_fadeTime));
}

void Room::SetTriggersCountToRenderers(int count)
{
    for (const auto& [renderer, marker] : _datas)
        if (marker) marker->SetTriggersCount(count);
    // `OnDisabled` has already set `_state` to false, but models with a count above zero stayed
    // hidden. `instant` gets past the early return in `SetHide`, so they can show now.
    if (!IsLive()) SetHide(false, true); // it was switched off around him
}

// ---- What covers it

void Room::AddData(ModelRenderer& renderer)
{
    if (std::ranges::any_of(_datas, [&](const MeshRendererData& data) { return data.renderer == &renderer; })) return;
    _datas.push_back({&renderer, &ComponentExtension::EnsureComponent<RoomRendererObject>(renderer.Owner())});
    if (_state) _datas.back().roomRendererObject->Fade(renderer, true, _fadeTime);
}

void Room::AddData(const SceneObject& parent)
{
    for (auto* renderer : parent.GetComponentsInChildren<ModelRenderer>(SceneObject::Search::All)) AddData(*renderer);
}

void Room::AddMesh(ModelRenderer* renderer)
{
    if (_useDymamicList) AddData(*renderer);
}

void Room::AddColliderSizeX(float value)
{
    auto* const box = GetComponent<BoxCollider>();
    if (!box) return Log::Error("Коллайдер не найден для изменения размера", &Owner());
    // Moving the centre by half the growth keeps the left side in place: centre 0, size 4 and
    // `value` 2 give centre 1, size 6, so -2 to 2 becomes -2 to 4.
    box->SetBox(box->GetCenter() + Vector3::right * (value / 2), box->GetSize() + Vector3::right * value);
}
