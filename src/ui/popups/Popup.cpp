#include "ui/popups/Popup.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Group.hpp"
#include "kernel/canvas/UIUtilities.hpp"
#include "kernel/objects/ComponentExtension.hpp"
#include "kernel/services/RuntimeUI.hpp"
#include "ui/UIManager.hpp"
#include "ui/popups/PopupsController.hpp"

DESCRIBE(Popup) { FIELDS(group, rectTransform); }

// ---- Life

Popup& Popup::CreatePopup(SceneObject& parent) const { return Owner().Copy(&parent).Require<Popup>(); }

void Popup::RunPopup(float duration, Vector2 scale)
{
    closeTween.Kill();
    fadeTween.Kill();
    group->SetAlpha(1);
    data = {};
    data.duration = duration;
    data.size = scale;
    Owner().SetLocalScale({scale.x, scale.y, 1});
    closeTween = Tween::Call(*this, duration, [this] { ClosePopup(); }).Unscaled();
}

void Popup::ClosePopup(bool instantly)
{
    constexpr float fadeShare = 0.25f; // share of its duration
    closeTween.Kill();
    fadeTween.Kill();
    if (instantly) return End();
    fadeTween = Tween::Alpha(*group, 0, data.duration * fadeShare).From(1).Unscaled().EndWith(*this).OnComplete([this] {
        End();
    });
}

void Popup::End()
{
    ClearAllTweens();
    Owner().SetActive(false);
    onClose(this);
}

void Popup::ClearAllTweens()
{
    closeTween.Kill();
    fadeTween.Kill();
    Tween::KillAllOf(Owner());
    Tween::KillAllOf(*rectTransform);
}

// ---- Place

void Popup::SetPositionData(PopupSpace space, Vector3 position, SceneObject* parent)
{
    data.popupSpace = space;
    data.position = position;
    data.parent = parent;
    if (space == PopupSpace::WorldSpace) return PutIntoWorld(position, parent);

    PutOnScreen();
    if (space == PopupSpace::WorldToCanvasSpace)
        UIUtilities::AllignRectToWorldPoint(*rectTransform, position, *CameraHandler::GetInstance().mainCamera);
    else
        rectTransform->SetAnchoredPosition({position.x, position.y});
}

void Popup::PutIntoWorld(Vector3 position, SceneObject* parent)
{
    // A new canvas first fits itself to the screen.
    const Vector3 scale = Owner().GetLocalScale();
    const Vector2 size = rectTransform->GetSize();
    Owner().SetParent(parent ? parent : RuntimeUI::GetParent());
    Canvas& canvas = ComponentExtension::EnsureComponent<Canvas>(Owner());
    canvas.SetPlace(Canvas::Place::World);
    canvas.SetCoversWorld(true);
    canvas.SetSortingOrder(1); // or what somebody beside him wishes for hides the words
    Owner().SetLocalScale(scale);
    rectTransform->SetSize(size);
    Owner().SetPosition(position);
    const Vector3 view = position - CameraHandler::GetInstance().mainCamera->Owner().GetPosition();
    Owner().SetRotation(view.Length() > 1e-5f ? Quaternion::Look(view) : Quaternion());
}

void Popup::PutOnScreen()
{
    if (Canvas* own = GetComponent<Canvas>()) own->DestroyNow();
    if (const Ref controller = UIManager::GetModule<PopupsController>()) Owner().SetParent(&controller->Owner());
    Owner().SetLocalRotation({});
}

// ---- Motion

void Popup::SetAnimation(PopupAnimation animation, float value)
{
    data.animationType = animation;
    const bool isInWorld = data.popupSpace == PopupSpace::WorldSpace;
    if (animation == PopupAnimation::PunchScale) {
        constexpr float shareInWorld = 0.1f;
        const float strength = isInWorld ? value * shareInWorld : value;
        Tween::PunchScale(Owner(), Vector3::one * strength, data.duration, 3).Unscaled();
    } else if (animation == PopupAnimation::Up) {
        Tween rise = isInWorld ? Tween::Position(Owner(), Vector3::up * value, data.duration)
                               : Tween::AnchoredPosition(*rectTransform, {0, value}, data.duration);
        rise.Relative().Ease(Linear).Unscaled();
    }
}
