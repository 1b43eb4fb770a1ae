#include "buildings/houses/House.hpp"
#include "engine/canvas/Text.hpp"
#include "upgrades/looks/UpgradableItem.hpp"

/// A small dwelling, known by its letter.
class Bungalow final : public House {
public:
    DESCRIBED(Bungalow);
    Bungalow() : House("Bungalow") {}

    const std::string& Letter() const { return _letter; }
    void OnUpgrade() override { _upgradableItem->UpLevel(false); }

private:
    std::string _letter;
};
DESCRIBE(Bungalow) { FIELDS(_letter); }

/// A sign among the looks of a bungalow, which shows its letter.
class BungalowPart final : public Component {
public:
    DESCRIBED(BungalowPart);

protected:
    void OnFirstFrame() override
    {
        if (const auto* bungalow = Owner().GetComponentInParent<Bungalow>()) _text->SetText(bungalow->Letter());
    }

private:
    Ref<Text> _text;
};
DESCRIBE(BungalowPart) { FIELDS(_text); }
