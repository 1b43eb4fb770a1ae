/*
 * Writes the translation of the authored text into the `Text` on the same object. `OnWake` notes
 * the English text and `OnFirstFrame` checks the key. While the component is enabled, a change of
 * the language or of the text itself leads to another write.
 */
#include "config/localization/LocalizationComponent.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Text.hpp"

DESCRIBE(LocalizationComponent) { FIELDS(_disableLocalization, _key, _addStartText); }

void LocalizationComponent::OnWake()
{
    _label = GetComponent<Text>();
    // Taken before the first translation, because each later write starts from this text and not
    // from what the label shows.
    _baseText = _label->GetText();
}

void LocalizationComponent::OnEnabled()
{
    if (_disableLocalization) return;
    LocalizationConfig::onLanguageChange.Add(this, &LocalizationComponent::Localization);
    _label->onChanged.Add(this, &LocalizationComponent::Write);
    if (_hasTexts) Write(); // the language may have changed meanwhile
}

void LocalizationComponent::OnFirstFrame()
{
    // Until this has run, `OnEnabled` only subscribes and writes nothing.
    _hasTexts = !_disableLocalization && LocalizationConfig::CheckKey(_key, this);
    if (_hasTexts) Write();
}

void LocalizationComponent::OnDisabled()
{
    LocalizationConfig::onLanguageChange.Remove(this, &LocalizationComponent::Localization);
    _label->onChanged.Remove(this, &LocalizationComponent::Write);
}

void LocalizationComponent::Localization(MoravixLanguage) { Write(); }

void LocalizationComponent::Write()
{
    if (std::exchange(_isWriting, true)) return; // writing changes the text, which calls this again
    _label->SetText(_addStartText + LocalizationConfig::GetLocalizationFromKey(_key, _baseText, _label.Get()));
    _isWriting = false;
}
