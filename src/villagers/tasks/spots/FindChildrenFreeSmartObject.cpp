#include "engine/behaviour/Task.hpp"
#include "kernel/collections/CollectionsExtensions.hpp"
#include "spots/SmartActionObject.hpp"

/// Finds a free spot below his own object, whoever it is meant for.
class FindChildrenFreeSmartObject final : public ActionTask<> {
public:
    DESCRIBED(FindChildrenFreeSmartObject);

protected:
    void OnUpdate() override
    {
        auto spots = Agent().GetComponentsInChildren<SmartActionObject>(SceneObject::Search::ActiveOnly);
        if (ShuffleResults) CollectionsExtensions::Shuffle(spots);
        const auto found = std::ranges::find_if(spots, [this](const SmartActionObject* spot) {
            return LayerMask.Contains(spot->Owner().layer) && (Tag.Get().empty() || spot->Owner().tag == Tag.Get()) &&
                   spot->CurrentState() == SmartActionObject::State::Free &&
                   std::ranges::count(ActionTags.Get(), spot->Tag()) > 0;
        });
        if (found != spots.end()) SmartObject.Set(*found);
        EndAction(found != spots.end());
    }

private:
    Required<Ref<SmartActionObject>> SmartObject;
    Parameter<std::string> Tag; ///< the tag of the spot's object; empty = any
    ::LayerMask LayerMask;
    Parameter<SmartObjectTags> ActionTags; ///< the kinds of work to look for
    bool ShuffleResults = false;           ///< takes any of them; false: the first
};
DESCRIBE(FindChildrenFreeSmartObject) { FIELDS(SmartObject, Tag, LayerMask, ActionTags, ShuffleResults); }
