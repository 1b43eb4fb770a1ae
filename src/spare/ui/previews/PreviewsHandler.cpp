/*
 * Places previews of skins under two holders and animates them. Items go under `previewHolder`;
 * characters and wear share `previewWearHolder`, where the pieces in `currentWears` are put onto
 * the figure from `GetFigure`. The pieces outlast a change of item or character, so a new
 * character is dressed in them at once. Each animation first stops or completes earlier tweens of
 * what it moves.
 */
#include "spare/ui/previews/PreviewsHandler.hpp"
#include "engine/data/Layers.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Sequence.hpp"

DESCRIBE(PreviewsHandler)
{
    FIELDS(previewHolder, previewWearHolder, previewRays, previewWearTarget, maxWearSlots);
    OPERATIONS(ClearPreview, SelectPreviewAnimation, ShowPreviewAnimation, RunIdlePreviewAnimation,
               HidePreviewAnimation);
}

// ---- What is shown

static bool HasPreviewAs(const ISkin* skin, ISkinType type)
{
    return skin && skin->GetPreview() && skin->GetSkinType() == type;
}

static void PutOnLayer(SceneObject& object, int layer)
{
    object.layer = layer;
    for (const auto& child : object.GetChildren()) PutOnLayer(*child, layer);
}

SceneObject& PreviewsHandler::Instantiate(const ISkin& skin, SceneObject& holder, Vector3 degrees, float scale)
{
    SceneObject& preview = skin.InstantiatePreview();
    preview.SetParent(&holder, SceneObject::Keep::LocalPose);
    preview.SetLocalPosition({});
    preview.SetLocalRotation(Quaternion::Euler(degrees));
    preview.SetLocalScale(Vector3::one * scale);
    PutOnLayer(preview, Layers::Find("UI"));
    return preview;
}

// The shown character goes first, then the authored wear target; null if there is neither.
SceneObject* PreviewsHandler::GetFigure() const { return (_character ? _character : previewWearTarget).Get(); }

void PreviewsHandler::RemovePreview()
{
    if (currentPreview) currentPreview->DestroyNow();
    if (previewWearTarget) previewWearTarget->SetActive(true);
}

void PreviewsHandler::SetItemPreview(const ISkin* skin)
{
    if (!HasPreviewAs(skin, ISkinType::item)) return;
    // The worn pieces are hidden with their holder, not destroyed, and show again with the next
    // character.
    if (GetFigure()) previewWearHolder->SetActive(false);
    RemovePreview();
    currentPreview = &Instantiate(*skin, *previewHolder, {0, 0, 20}, 300);
    previewShowed = true;
}

void PreviewsHandler::SetCharacterPreview(const ISkin* skin)
{
    if (!HasPreviewAs(skin, ISkinType::character)) return;
    // This switches the wear target on again, so it has to come before the line that hides it.
    RemovePreview();
    if (previewWearTarget) previewWearTarget->SetActive(false); // he stands in the same place
    previewWearHolder->SetActive(true);
    // `_character` must be set before `Dress`, which asks `GetFigure` whom to dress.
    _character = currentPreview = &Instantiate(*skin, *previewWearHolder, {0, 180, 0}, 100);
    Dress();
    previewShowed = true;
}

void PreviewsHandler::SetWearPreview(const ISkin* skin, int wearSlot)
{
    if (!HasPreviewAs(skin, ISkinType::wear)) return;
    if (!GetFigure()) return Log::Warning("Set Preview Wear Target", this);
    // Slots run from 0 to `maxWearSlots` - 1. With 3 slots, `at` throws for 3, and also for -1,
    // which the cast turns into a huge number.
    currentWears.resize(std::size_t(maxWearSlots));
    Worn& worn = currentWears.at(std::size_t(wearSlot));
    if (worn.preview) worn.preview->DestroyNow();
    worn = {&Instantiate(*skin, *previewWearHolder, {}, 1), skin};
    previewWearHolder->SetActive(true);
    Dress();
    previewShowed = true;
}

/// Puts all that is worn onto the figure who is shown now.
void PreviewsHandler::Dress()
{
    for (const Worn& worn : currentWears)
        if (worn.preview && worn.skin)
            Ref(worn.preview->GetComponent<IPreview>())->SetWearPreview(*worn.skin, *GetFigure());
}

void PreviewsHandler::ClearPreview()
{
    for (const Worn& worn : currentWears)
        if (worn.preview) worn.preview->DestroyNow();
    RemovePreview();
    StopIdling();
    previewShowed = false;
    previewWearHolder->SetActive(false);
}

// ---- How it moves

void PreviewsHandler::SelectPreviewAnimation(ISkinType skinType)
{
    SceneObject& holder = skinType == ISkinType::item ? *previewHolder : *previewWearHolder;
    const float growth = skinType == ISkinType::item ? 0.15f : 0.2f;
    _growth.Complete(); // or the holder would grow from the size that it has just now
    // Growing and shrinking by the same amount ends at the starting size: a wear holder at 1.25
    // goes to 1.45 and back.
    _growth = Sequence(holder)
                  .Append(Tween::Scale(holder, growth, 0.3f).Relative().Ease(OutSine))
                  .Append(Tween::Scale(holder, -growth, 0.5f).Relative().Ease(InOutSine));
}

void PreviewsHandler::ShowPreviewAnimation(ISkinType skinType)
{
    if (skinType != ISkinType::item) {
        Tween::KillAllOf(*previewWearHolder);
        // Kept in `_growth`, so a selection during these 0.7 seconds first completes it to 1.25.
        _growth = Tween::Scale(*previewWearHolder, 1.25f, 0.7f).From(0.f).Ease(OutBack, 1.5f);
        Tween::LocalRotation(*previewWearHolder, Quaternion::Euler({-10, 0, 0}), 0.7f)
            .From(Quaternion::Euler({-10, 80, 0}))
            .Ease(OutSine);
    } else if (currentPreview) {
        Tween::CompleteAllOf(*currentPreview);
        Tween::Scale(*currentPreview, 440, 1.15f).From(0.f);
        if (currentPreview->GetChildren().empty()) return;
        SceneObject& model = *currentPreview->GetChildren().front();
        Tween::CompleteAllOf(model);
        // Two whole turns end where they began, so completing an earlier spin leaves the model's
        // angle unchanged.
        Tween::Turn(model, {0, 0, 720}, 1.15f).Ease(OutCubic);
    }
}

void PreviewsHandler::RunIdlePreviewAnimation(ISkinType skinType)
{
    if (skinType == ISkinType::wear) return;
    // The relative rise below starts from the present position; without this, a repeated call in
    // mid-air could move the holder ever higher.
    StopIdling();
    Tween::Turn(*previewRays, {0, 0, -360}, 10).Ease(Linear).Repeat();
    if (skinType != ISkinType::item) return;
    previewHolder->SetLocalRotation(Quaternion::Euler({-20, 0, -20}));
    Tween::Turn(*previewHolder, {0, 0, -10}, 2).Ease(InOutSine).BackAndForth();
    Tween::LocalPosition(*previewHolder, {0, 15, 0}, 1).Relative().Ease(InOutSine).BackAndForth();
}

void PreviewsHandler::StopIdling()
{
    // Stored on the first call, before idling has moved the holder, and kept for all later ones.
    if (!_holderAtRest) _holderAtRest = previewHolder->GetLocalPosition();
    Tween::KillAllOf(*previewHolder);
    Tween::KillAllOf(*previewRays);
    previewHolder->SetLocalRotation({});
    previewHolder->SetLocalPosition(*_holderAtRest);
    // A growth tween killed above would leave the holder at a size in between.
    previewHolder->SetLocalScale(Vector3::one);
}

void PreviewsHandler::HidePreviewAnimation()
{
    const auto shrink = [](SceneObject& object, float seconds) {
        Tween::KillAllOf(object); // it may still grow
        Tween::Scale(object, 0, seconds);
    };
    if (currentPreview && currentPreview != _character) shrink(*currentPreview, 0.2f);
    if (previewWearHolder->IsActive()) shrink(*previewWearHolder, 0.35f); // the character goes with it
}
