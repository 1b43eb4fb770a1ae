/*
 * Compares the expedition being visited with the chosen one on the first frame, and sets the
 * object's active state only if they match.
 */
#include "engine/platform/Log.hpp"
#include "expeditions/levels/ExpeditionSceneService.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "kernel/services/DiNodeExternal.hpp"

/// Switches its object on or off in one expedition, and leaves it alone in all others.
class SetEnableObjectInSelectExpedition final : public Component {
public:
    DESCRIBED(SetEnableObjectInSelectExpedition);
    enum class TypeEnable : int { Enable, Disable };

protected:
    void OnFirstFrame() override
    {
        // With no expedition chosen the object stays as it is, and nothing is logged.
        if (!_expeditionData) return;
        const auto* const visit = DiNodeExternal::TryGet<ExpeditionSceneService>();
        if (!visit) return Log::Error("ExpeditionSceneService = null", this);
        // Names are compared, not assets, so two assets with the same expedition name count as
        // one.
        if (visit->Data().ExpeditionName() == _expeditionData->ExpeditionName())
            Owner().SetActive(_typeEnable == TypeEnable::Enable);
    }

private:
    TypeEnable _typeEnable = TypeEnable::Enable;
    Ref<ExpeditionData> _expeditionData;
};
ENUM_NAMES(SetEnableObjectInSelectExpedition::TypeEnable, Enable, Disable)
DESCRIBE(SetEnableObjectInSelectExpedition) { FIELDS(_typeEnable, _expeditionData); }
