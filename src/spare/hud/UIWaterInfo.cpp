/*
 * Links the water data of the container on the first frame and from then on rewrites the text
 * whenever the level or the maximum reports a change.
 */
#include "buildings/water/WaterData.hpp"
#include "engine/canvas/Text.hpp"
#include "save/data/DataContainer.hpp"

/// Shows the `WaterData` of the container beside it: "10/25". Until that changes, its authored text stands.
class UIWaterInfo final : public Component {
public:
    DESCRIBED(UIWaterInfo);

protected:
    void OnFirstFrame() override
    {
        // Linking has to come first, because both subscriptions go through `_waterData`.
        Require<DataContainer>().TryLinkData(_waterData);
        _waterData->onLevelWaterChanged.Add(this, &UIWaterInfo::UpdateText);
        _waterData->onMaxWaterChanged.Add(this, &UIWaterInfo::UpdateText);
    }

private:
    void UpdateText()
    {
        // Both events lead here, so the whole text is built anew, whichever of the two numbers
        // changed.
        _waterCount->SetText(std::to_string(_waterData->CurrentWaterCount) + "/" +
                             std::to_string(_waterData->MaxWaterCount));
    }

    Ref<Text> _waterCount;

    Ref<WaterData> _waterData;
};
DESCRIBE(UIWaterInfo) { FIELDS(_waterCount); }
