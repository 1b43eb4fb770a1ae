#include "expeditions/map/UIExpeditionLocation.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/windows/UIExpedition.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "quests/search/ICustomSMH.hpp"

/// The hint for what only an expedition gives: it shows the way out of the valley, or points at a place on the map.
class SMHExpedition final : public Component, public ICustomSMH {
public:
    DESCRIBED(SMHExpedition);
    enum class TypeShow : int { ShowMap, ShowEnter };

    /// Without a place to show it would only muffle the sound, and others could answer.
    bool isEnable() const override
    {
        return _isEnable && (_typeShow == TypeShow::ShowEnter ? bool(_enter) : bool(_location));
    }
    SceneObject& go() const override { return Owner(); }
    const std::vector<CustomSMHService::SMHType>& type() const override { return _type; }
    std::vector<Ref<InventoryElement>> items() const override { return GetResources(); }
    Ref<SceneObject> focusTarget() const override { return _typeShow == TypeShow::ShowEnter ? _enter : nullptr; }

    void OnAction(CustomSMHService::SMHType type, InventoryElement* item) override
    {
        const bool isAsked =
            std::ranges::count(_type, type) > 0 || (item && std::ranges::count(GetResources(), Ref(item)) > 0);
        if (!isAsked) return;
        if (_typeShow == TypeShow::ShowEnter)
            return CameraStaticService::ShowTutorCamera(_enter.Get(), CameraStaticService::usualDelay,
                                                        /*useDummyRoomImpact*/ false);
        if (const Ref hud = DiNodeExternal::Get<UIExpedition>()) hud->Show();
        _location->ShowTutorial(true);
    }

protected:
    void OnWake() override { AllSmh().push_back(this); }
    void OnDestroyed() override { std::erase(AllSmh(), Ref<ICustomSMH>(this)); }

private:
    std::vector<Ref<InventoryElement>> GetResources() const
    {
        std::vector<Ref<InventoryElement>> found;
        if (const Ref data = _location ? _location->Data() : nullptr)
            for (const auto& resource :
                 data->EventName().empty() ? data->DefaultResources() : data->AvailableResources())
                found.push_back(resource.Item.Get());
        found.insert(found.end(), _items.begin(), _items.end());
        return found;
    }

    bool _isEnable = true;
    TypeShow _typeShow = TypeShow::ShowMap;
    Ref<SceneObject> _enter;             ///< for `ShowEnter`: where he rides off
    Ref<UIExpeditionLocation> _location; ///< for `ShowMap`; with `ShowEnter` it may be missing
    std::vector<Ref<InventoryElement>> _items;
    std::vector<CustomSMHService::SMHType> _type;
};
ENUM_NAMES(SMHExpedition::TypeShow, ShowMap, ShowEnter)
DESCRIBE(SMHExpedition) { FIELDS(_isEnable, _typeShow, _enter, _location, _items, _type); }
