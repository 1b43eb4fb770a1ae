#include "crafting/stations/CraftStationBehaviour.hpp"
#include "engine/object/Component.hpp"

/// Lets a scene open the window of a station.
class CraftStationShow final : public Component {
public:
    DESCRIBED(CraftStationShow);

    void Show()
    {
        if (auto* const station = CraftStationBehaviour::Find(_type))
            CraftStationBehaviour::ShowPopup(*station, /*enableRadioImage*/ false);
    }

private:
    CraftStationEnumType _type{};
};
DESCRIBE(CraftStationShow)
{
    FIELDS(_type);
    OPERATIONS(Show);
}
