#include "engine/canvas/Text.hpp"
#include "shop/ShopTexts.hpp"
#include "shop/store/PurchasesConfig.hpp"

/// Lets the text beside it say for how many days VIP brings its bonuses.
class VipBonusesLocalization final : public Component {
public:
    DESCRIBED(VipBonusesLocalization);

protected:
    void OnFirstFrame() override { Require<Text>().SetText(ShopTexts::VipHeadline(_config->VipDurationSeconds)); }

private:
    Ref<PurchasesConfig> _config;
};
DESCRIBE(VipBonusesLocalization) { FIELDS(_config); }
