#pragma once
#include "upgrades/UPEnumType.hpp"
#include "upgrades/conditions/IUP_Condition.hpp"

/// Met once a quest step has called `SetDone` with the key of this condition. This is not saved: the step calls
/// `SetDone` again in each run of the game.
class CustomCondition final : public IUP_Condition {
public:
    DESCRIBED(CustomCondition);
    enum class TypePreset : int { ComingSoon };

    /// Fulfils the scene's condition with this key. If several have the key, only the one that was initialised first.
    static void SetDone(const std::string& uniqueKey);
    void SetPreset(TypePreset typePreset);

    std::string Tooltip() const;
    bool ShowLast() const { return _showLast; }
    const std::string& GetLocalizationKey() const { return _localizationKey; }

    std::string nameCondition() const override { return _localizationKey; }
    std::string stringValue() const override { return _description; }
    Ref<Sprite> icon() const override { return _icon; }
    Ref<Object> linkObject() const override;

protected:
    void OnInit() override;
    bool IsMet() override { return _isDone; }
    ConditionJson ToCell() const override { return {"CUSTOM", "", 0}; }

private:
    struct CustomConditions;

    UPEnumType _linkObjSMH = UPEnumType::None; ///< a tap shows the panel of this kind that has the highest level
    bool _showLast = false;                    ///< shows its slot only when all other conditions are met
    std::string _uniqueKey;                    ///< empty = it is never met
    std::string _description;                  ///< English text; `_localizationKey` is the key of its translation
    std::string _tooltip, _tooltipLocalizationKey;
    std::string _localizationKey;
    Ref<Sprite> _icon;

    bool _isDone = false;
};
