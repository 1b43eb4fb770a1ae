#include "engine/behaviour/Task.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/SmartActionObject.hpp"

/// Finds a free spot near him that he may use. It need not be the nearest.
class FindClosestFreeSmartObject final : public ActionTask<CharacterSmartActionSystem> {
public:
    DESCRIBED(FindClosestFreeSmartObject);

protected:
    void OnUpdate() override
    {
        SmartActionObject* const spot = Agent().FindSmartActionObject(FindRadius.Get(), Tag.Get(), LayerMask,
                                                                      UseSmartObjectTags ? &ActionTags.Get() : nullptr);
        EndAction(spot != nullptr);
        if (!spot) return;
        FoundedSmartObject.Set(spot);
        FoundedSmartObjectTag.Set(spot->Tag());
    }

private:
    Required<Ref<SmartActionObject>> FoundedSmartObject;
    Parameter<SmartObjectTag> FoundedSmartObjectTag;
    Parameter<float> FindRadius;    ///< metres
    Parameter<std::string> Tag;     ///< the tag of the spot's object; empty = any
    bool UseSmartObjectTags = true; ///< takes only spots for one of the kinds of work in `ActionTags`
    ::LayerMask LayerMask;
    Parameter<SmartObjectTags> ActionTags;
};
DESCRIBE(FindClosestFreeSmartObject)
{
    FIELDS(FoundedSmartObject, FoundedSmartObjectTag, FindRadius, Tag, UseSmartObjectTags, LayerMask, ActionTags);
}
