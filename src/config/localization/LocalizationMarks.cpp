#include "config/localization/LocalizationConfig.hpp"
#include "engine/object/Component.hpp"

/// Brings the words for units of time up to date when its scene begins.
class LocalizationInit final : public Component {
public:
    DESCRIBED(LocalizationInit);

protected:
    void OnFirstFrame() override
    {
        if (const Ref config = LocalizationConfig::Instance()) config->UpdateTimeLocalization();
    }
};
DESCRIBE(LocalizationInit) {}

/// The texts below its object have no keys, and nobody has to look for them.
class LocalizationDisableChild final : public Component {
public:
    DESCRIBED(LocalizationDisableChild);
};
DESCRIBE(LocalizationDisableChild) {}
