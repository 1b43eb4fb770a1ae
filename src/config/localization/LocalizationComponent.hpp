#pragma once
#include "engine/object/Component.hpp"
#include "sdk/MoravixLanguage.hpp"

class Text;

/// Keeps the text on the same object in the player's language. The authored text must be the English one.
class LocalizationComponent final : public Component {
public:
    DESCRIBED(LocalizationComponent);
    bool DisableLocalization() const { return _disableLocalization; }
    const std::string& Key() const { return _key; }
    void Localization(MoravixLanguage language);

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFirstFrame() override;
    void OnDisabled() override;

private:
    void Write();

    bool _disableLocalization = false;
    std::string _key;
    std::string _addStartText; ///< put before the text, never translated

    Ref<Text> _label;
    std::string _baseText;
    bool _hasTexts = false;
    bool _isWriting = false;
};
