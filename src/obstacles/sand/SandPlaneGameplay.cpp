/*
 * Takes one patch from its saved record to its removal. Waking loads the record, and the first
 * frame hands the saved shape to the `SandPlane` before starting it. From then on each changed
 * read-back marks the saved image as stale, tells the listeners and compares progress with the
 * threshold. Past that, the patch is marked as cleaned, sinks, is saved and destroyed. Finds are
 * counted from the same progress, and the image is encoded only when a save asks for it.
 */
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "engine/data/GreyPng.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/ground/LooseSand.hpp"
#include "kernel/objects/TweenUtilities.hpp"
#include "obstacles/sand/SandPlane.hpp"
#include "obstacles/sand/SandPlaneCollider.hpp"
#include "obstacles/sand/SandPresetsConfig.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "save/SaveableExtension.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "world/zones/ZoneGameplay.hpp"
#include "world/zones/ZoneGameplayConfig.hpp"

DESCRIBE(SandPlaneGameplay::SaveStruct) { FIELDS(IsCleaned, heighmap); }
DESCRIBE(SandPlaneGameplay)
{
    FIELDS(UseRequiredLevel, ToolRequiredLevel, CleaningCompletionThreshold, Weight, AreaToEnergyCoef, ResourceCount,
           CollectedResourceCount, UseVgEnergy, _lockInteractable, _lockInteractableMessage, NeedSaveHeightMap,
           AttachedZoneGameplay, _onSink);
    OPERATIONS(SetLockStatus, SetLockMsg, ForceClean, ShowTutorialToSand, Diactivate,
               SetDensityRelativeToResourceCount);
}

void SandPlaneGameplay::ApplyPreset(const SandPreset& preset)
{
    Weight = preset.SandWeight;
    // Works on the current count, so a second call compounds: 10 at 1.5 gives 15, then 22.5, which
    // rounds to the even 22.
    ResourceCount = int(std::nearbyint(preset.SanResModifier * float(ResourceCount)));
    Require<SandPlane>().SetSourceMaterial(preset.SandMaterial.Get());
}

// ---- Start

void SandPlaneGameplay::OnWake()
{
    // Has to come before the forced save below, because `Save` returns an empty string while there
    // is no plane.
    _sandPlane = GetComponent<SandPlane>();
    const bool wasForced = IsCleaned;
    Load();
    if (wasForced) SaveableExtension::ForceSave(*this); // its object goes off, and saves pass over such objects
    if (IsCleaned) Owner().SetActive(false);
}

void SandPlaneGameplay::OnFirstFrame()
{
    if (!IsCleaned && !_image.empty()) RestoreShape();
    // Added before `Init`, so that the first read-back, which settles what was already collected,
    // is not missed.
    _sandPlane->onRecalculate.Add(this, &SandPlaneGameplay::OnRecalculate);
    _sandPlane->Init();
    if (AttachedZoneGameplay && !AttachedZoneGameplay->IsOpen()) FollowZone();
}

void SandPlaneGameplay::FollowZone()
{
    // The colour to return to is taken from the source material, because the tint overwrites
    // `_Color` on the surface.
    const Ref own = _sandPlane->sourceMaterial();
    const Color locked = ZoneGameplayConfig::InForce().GetSandPlaneLockColor(own.Get()),
                free = own ? own->color : Color();
    const auto tint = [this](const Color& color) { _sandPlane->Surface().material.Set("_Color", color); };
    tint(locked);
    AttachedZoneGameplay->OnOpen.Add(this, [this, free, tint] {
        constexpr float seconds = 0.3f;
        Tween::Value(*this, _sandPlane->Surface().material.GetColor("_Color"), free, seconds, tint).Ease(OutSine);
    });
}

// ---- The record

void SandPlaneGameplay::Load()
{
    SaveStruct saved;
    if (!SaveableExtension::LoadData(*this, saved) || !NeedSaveHeightMap) return;
    // Combined with "or", so that an older record can't undo a `ForceClean` that came before
    // waking.
    IsCleaned |= saved.IsCleaned;
    _image = std::move(saved.heighmap);
}

std::string SandPlaneGameplay::Save()
{
    if (!_sandPlane) return "";
    if (IsCleaned || !NeedSaveHeightMap) return WriteRecord(SaveStruct{IsCleaned, {}});
    // Read-backs only set the flag, so digging costs no encoding. If encoding fails, the flag
    // stays set: this save writes the previous image and the next one tries again.
    if (_isImageStale) EncodeShape();
    if (_record.empty()) _record = WriteRecord(SaveStruct{false, _image});
    return _record;
}

void SandPlaneGameplay::RestoreShape()
{
    auto pixels = GreyPng::Decode(_image, HeightMap::size, HeightMap::size);
    std::optional<HeightMap>& shape = _sandPlane->startHeightMapFromSaves;
    if (pixels) shape = HeightMap{std::move(*pixels)};
    // Digging heaps nothing up: such sand could wall him in.
    if (shape && !shape->LimitTo(_sandPlane->DrawAuthoredShape())) return;

    // Reached when the image can't be decoded or had to be limited. The limited shape replaces the
    // image; without a shape the image is emptied, which stands for the authored shape.
    SaveDamage::Report(SaveableExtension::GetKey(*this, Owner().name), "Не удалось загрузить текстуру.");
    _image = shape ? GreyPng::Encode(shape->pixels, HeightMap::size, HeightMap::size) : std::vector<std::uint8_t>();
    _record.clear();
}

void SandPlaneGameplay::EncodeShape()
{
    try {
        _image = GreyPng::Encode(_sandPlane->TempTexture()->pixels, HeightMap::size, HeightMap::size);
        _isImageStale = false;
        _record.clear();
    } catch (const std::exception& error) {
        Log::Error(error.what(), &Owner());
    }
}

// ---- Cleaning

float SandPlaneGameplay::CleaningProgressWithoutThreshold() const
{
    return _sandPlane ? _sandPlane->cleaningProgressNormalized() : 0;
}

float SandPlaneGameplay::CleaningProgressNormalized() const
{
    const float progress = CleaningProgressWithoutThreshold();
    // With a threshold of 0.9, 0.45 gone gives 0.5. Testing for progress first also avoids 0 / 0
    // when the threshold is 0.
    return progress > 0 ? Clamp01(progress / CleaningCompletionThreshold) : 0;
}

void SandPlaneGameplay::OnRecalculate()
{
    // The first read-back shows the shape just loaded or authored, so the image is still good.
    // `CollectedResourceCount` is not in the record and is rebuilt here instead: with 10 resources
    // and a normalized progress of 0.5, 5 count as taken.
    if (std::exchange(_isShapeKnown, true))
        _isImageStale = true;
    else
        GetDropCount(CleaningProgressNormalized()); // he has what lay in the sand that was gone at the start
    OnCleaning();
    const float gone = CleaningProgressWithoutThreshold();
    // More than a threshold of 1 can't be gone, so the second test lets such a patch finish.
    // `IsCleaned` keeps read-backs during the sinking from starting it again.
    if (!IsCleaned && (gone > CleaningCompletionThreshold || gone == 1)) Clean();
}

void SandPlaneGameplay::ForceClean()
{
    // Done before any event is raised, so that listeners asking `GetDropCount` get 0.
    CollectedResourceCount = ResourceCount;
    IsCleaned |= !_sandPlane; // without a plane it has not woken, so there is no sand to sink
    if (IsCleaned)
        OnCleaned();
    else
        Clean();
}

void SandPlaneGameplay::Clean()
{
    constexpr float seconds = 1, deeper = 0.1f; // metres
    // Set before the sinking starts, so that a save made meanwhile already records the patch as
    // cleaned.
    IsCleaned = true;
    if (auto* const walls = Owner().GetComponentInChildren<SandPlaneCollider>(SceneObject::Search::All))
        walls->Owner().SetActive(false);
    // Relative to where the object stands: sand 3 m high goes down by 3.1 m, which puts its top
    // below the ground.
    Tween::Position(Owner(), -Vector3::up * (Require<SandPlane>().height + deeper), seconds)
        .Relative()
        .Ease(InSine)
        .EndWith(*this)
        .OnComplete([this] { Diactivate(); });
    if (IsLive()) _onSink();
    User::GetData().SaveDataAsync();
    OnCleaned();
}

void SandPlaneGameplay::Diactivate()
{
    Log::Info("Destroy sand");
    // Must precede `Destroy`. If the patch is not cleaned yet, this keeps its present shape.
    SaveableExtension::ForceSave(*this);
    Owner().Destroy();
}

// ---- Finds

int SandPlaneGameplay::CalculateCollectedResourceCount(float progress) const
{
    return std::min(int(std::nearbyint(float(ResourceCount) * progress)), ResourceCount);
}

int SandPlaneGameplay::GetDropCount(float progress)
{
    // Pays out only the difference: with 10 resources and 3 taken, progress 0.5 gives 2, and
    // asking again gives 0. The lower bound matters when `ResourceCount` has been reduced after
    // finds came out.
    const int count = std::max(CalculateCollectedResourceCount(progress) - CollectedResourceCount, 0);
    CollectedResourceCount += count;
    return count;
}

float SandPlaneGameplay::DensityRelativeToResourceCount() const
{
    const float area = _sandPlane ? _sandPlane->startArea() : 0;
    return area > 0 ? float(ResourceCount) / area : 0;
}

void SandPlaneGameplay::SetDensityRelativeToResourceCount(float density)
{
    const float area = _sandPlane ? _sandPlane->startArea() : 0;
    if (area > 0) ResourceCount = int(std::nearbyint(area * density));
}

// ---- Showing it

void SandPlaneGameplay::ShowTutorialToSand()
{
    constexpr float highSand = 90, flight = 1, gleam = 0.15f;
    if (!IsLive()) return;
    CameraStaticService::ShowTutorCamera(_sandPlane->GetRandomPointOnPlane(highSand));
    DelayCall(flight, [this] { PlayBlinkAnimation(Color(), gleam); });
}

void SandPlaneGameplay::PlayBlinkAnimation(const Color& color, float value)
{
    constexpr float secondsToPeak = 0.35f;
    if (!_sandPlane || _blinkPeak.IsRunning()) return;
    // Past its peak, the earlier blink may still be fading; it is stopped so that two don't drive
    // the same materials.
    _outlineAnimation.Kill();
    _outlineAnimation = TweenUtilities::BlinkMaterials(_sandPlane->Surface(), value, secondsToPeak, 1, color);
    _blinkPeak = Tween::Call(*this, secondsToPeak, [this] { OnFailure(); });
}
