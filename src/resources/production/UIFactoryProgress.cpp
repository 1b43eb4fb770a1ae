/*
 * Mirrors one `ResourcesFactory` on screen. On the first frame it subscribes to the machine's
 * events; the start and completion events switch `_isCrafting`, and while that is set, each frame
 * reads the progress anew. The count of waiting units is not read per frame, but when an event
 * reports a change. The factory is used without a null check, so it must be set by then.
 */
#include "camera/CameraHandler.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "resources/production/ResourcesFactory.hpp"
#include "resources/stock/ResourcesCargo.hpp"

/// The board over a machine: what goes in and comes out, how far its craft is, and how many units wait. Each of its
/// parts may be missing.
class UIFactoryProgress final : public Component {
public:
    DESCRIBED(UIFactoryProgress);

    SceneEvent<> OnProgressStarted, OnProgressEnded;

    void SetFactory(ResourcesFactory* factory) { _factory = factory; } ///< to be called before its first frame

    void SetCrafting(bool isCrafting)
    {
        _isCrafting = isCrafting;
        if (isCrafting) return OnProgressStarted();
        // The bar is emptied first, so listeners of `OnProgressEnded` find it at 0.
        ShowProgress(0);
        OnProgressEnded();
    }

    void UpdateText()
    {
        if (!_factoryStatus) return;
        const int waiting = _factory->GetInputOccupiedSlotsCount();
        _factoryStatus->SetText(std::to_string(waiting));
        // At 0 the whole label object is switched off; with 3 occupied slots it is on and reads
        // "3".
        _factoryStatus->Owner().SetActive(waiting != 0);
    }

    void CraftProgress() { ShowProgress(_factory->CraftProgress()); }

protected:
    void OnFirstFrame() override
    {
        // Copied once: the board does not follow a camera that turns later.
        Owner().SetRotation(CameraHandler::GetInstance().mainCamera->Owner().GetRotation());
        _factory->onCraftStarted.Add(this, [this] { SetCrafting(true); });
        _factory->onCraftCompleted.Add(this, [this] { SetCrafting(false); });
        _factory->onResourceCrafted.Add(this, &UIFactoryProgress::UpdateText);
        _factory->onFactoryUpgrade.Add(this, &UIFactoryProgress::UpdateText);
        if (const Ref input = _factory->ResourcesCargoInput())
            input->onResourceAdded.Add(this, &UIFactoryProgress::UpdateText);

        if (_resourceInputIcon) _resourceInputIcon->SetSprite(_factory->GetInputResourceSprite());
        if (const Ref output = _factory->ResourcesCargoOutput(); output && _resourceOutputIcon)
            _resourceOutputIcon->SetSprite(output->GetResourceSprite());
        // Shows what the input holds already, as the events only report later changes.
        UpdateText();
    }

    void OnFrame() override
    {
        if (!_isCrafting) return;
        CraftProgress();
        // `SetCanCraft(false)` stops the crafts without `onCraftCompleted`, so the board has to
        // notice it here. `SetCrafting` clears `_isCrafting`, so the end is not raised again in
        // the next frame.
        if (!_factory->CanCraft()) SetCrafting(false);
    }

private:
    void ShowProgress(float progress) const
    {
        if (_slider) _slider->SetValue(progress);
        if (_sliderImage) _sliderImage->SetFill(progress);
    }

    Ref<Slider> _slider;
    Ref<Image> _sliderImage, _resourceInputIcon, _resourceOutputIcon;
    Ref<Text> _factoryStatus;
    Ref<ResourcesFactory> _factory;

    bool _isCrafting = false;
};
DESCRIBE(UIFactoryProgress)
{
    FIELDS(_slider, _sliderImage, _resourceInputIcon, _resourceOutputIcon, _factoryStatus, _factory, OnProgressStarted,
           OnProgressEnded);
    OPERATIONS(SetFactory, SetCrafting, UpdateText, CraftProgress);
}
