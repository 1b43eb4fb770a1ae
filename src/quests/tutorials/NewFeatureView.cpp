/*
 * Fills the announcement card from a model and animates its parts. `Init` makes the icon slots
 * before it starts the pop-in, because that scales the slots just made. The button subscription
 * and the animation are kept in fields, so that the next `Init` can end them.
 */
#include "quests/tutorials/NewFeatureView.hpp"
#include "config/localization/LocalizationComponent.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/time/Sequence.hpp"

DESCRIBE(NewFeatureView)
{
    FIELDS(_titleText, _titleNameText, _featureImage, _featureBackgroundImage, _descriptionText, _descriptionText2,
           _parentSlots, _iconSlotWindowTemplate, _okButton, _buttonText, _parts);
}

void NewFeatureView::Init(const NewFeatureModel& model)
{
    const auto showPicture = [](Image& image, const Ref<Sprite>& sprite) {
        image.SetSprite(sprite);
        image.SetEnabled(bool(sprite));
    };
    showPicture(*_featureImage, model.FeatureSprite);
    showPicture(*_featureBackgroundImage, model.FeatureBackgroundSprite);
    ShowTexts(model);
    ShowSlots(model.iconSlots);
    SetOkButtonAction(model.okButtonAction);
    PopIn(model);
}

void NewFeatureView::SetOkButtonAction(std::function<void()> action)
{
    // The action of the last card goes first, so a reused button calls only the newest one; 0
    // marks that none is held.
    _okButton->onClick.Remove(_okAction);
    _okAction = action ? _okButton->onClick.Add(this, std::move(action)) : 0;
}

void NewFeatureView::ShowTexts(const NewFeatureModel& model) const
{
    const auto hasWords = [](const LocalizationString& words) {
        return !words.text.empty() || !words.localizationKey.empty();
    };
    const auto write = [&](Text& label, const LocalizationString& words) {
        // A card may leave texts out, and nobody needs to be warned of that.
        label.SetText(hasWords(words) ? words.GetText() : words.addStartText);
    };
    write(*_titleText, model.TitleString);
    write(*_titleNameText, model.TitleNameString);
    write(*_descriptionText, model.DescriptionString);
    write(*_descriptionText2, model.DescriptionString2);

    const bool hasCaption = hasWords(model.ButtonText);
    // Switched off while the model brings its own caption, and on again for a later card without
    // one.
    if (auto* const authored = _buttonText->GetComponent<LocalizationComponent>()) authored->SetEnabled(!hasCaption);
    if (hasCaption) _buttonText->SetText(model.ButtonText.GetText());
}

void NewFeatureView::ShowSlots(const std::vector<IconSlotModel>& slots) const
{
    // At once, so that `PopIn` and `GetSlotCount` find only the new slots.
    _parentSlots->DestroyChildrenNow();
    for (const IconSlotModel& slot : slots)
        _iconSlotWindowTemplate->Owner().Copy(&*_parentSlots).Require<IconSlotWindow>().ShowWindow(slot);
}

void NewFeatureView::PopIn(const NewFeatureModel& model)
{
    constexpr float usualDelay = 0.15f, popTime = 0.2f;
    _sequence.Kill();
    // The slots pop in singly below this parent, so it must itself stand at full size.
    _parentSlots->SetLocalScale(Vector3::one);
    Sequence sequence(*this);
    const auto pop = [&sequence](SceneObject& part, float delay) {
        part.SetLocalScale({});
        // Waits and tweens run one after the other: with the usual delay a part starts 0.35 s
        // after the one before, 0.2 s of growing plus 0.15 s of waiting.
        sequence.Wait(delay).Append(Tween::Scale(part, 1, popTime).Ease(OutBack));
    };

    const std::vector<float>& delays = model.delayList;
    for (std::size_t i = 0; i < _parts.size(); ++i) {
        if (!_parts[i]) continue;
        const bool isNeeded = _parts[i].Get() == &_okButton->Owner(); // nothing else closes the window
        const bool isIncluded = isNeeded || i >= model.includePartsList.size() || model.includePartsList[i];
        _parts[i]->SetActive(isIncluded);
        if (!isIncluded) continue;

        // With delays of 0.5 and 0.1, part 0 waits 0.5 s and parts from 1 on wait 0.1 s. A part
        // that is left out still uses up its index.
        const float delay = delays.empty() ? usualDelay : delays[std::min(i, delays.size() - 1)];
        // Each slot waits the full delay of this part, so more slots make the sequence longer.
        if (_parts[i] == _parentSlots)
            for (const auto& slot : _parentSlots->GetChildren()) pop(*slot, delay);
        else
            pop(*_parts[i], delay);
    }
    _sequence = sequence;
}
