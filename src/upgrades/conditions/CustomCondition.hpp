#pragma once
#include "upgrades/UPEnumType.hpp"
#include "upgrades/conditions/IUP_Condition.hpp"

/// Met once a quest step has said so by its key. Nothing saves that: the step says it again in each run.
class CustomCondition final : public IUP_Condition {
public:
    DESCRIBED(CustomCondition);
    enum class TypePreset : int { ComingSoon };

    /// Fulfils the first condition of this scene that was initialised with this key.
    static void SetDone(const std::string& uniqueKey);
    void SetPreset(TypePreset typePreset);
    /// Links it to the best panel of the kind `_linkObjSMH`.
    void SetLinkObject(CustomCondition& customCondition) const;

    std::string Tooltip() const;
    bool ShowLast() const { return _showLast; }
    const std::string& GetLocalizationKey() const { return _localizationKey; }

    std::string nameCondition() const override { return _localizationKey; }
    std::string stringValue() const override { return _description; }
    Sprite* icon() const override { return _icon.Get(); }

protected:
    void OnInit() override;
    bool IsMet() override { return _isDone; }
    ConditionJson ToCell() const override { return {"CUSTOM", "", 0}; }

private:
    struct CustomConditions;

    UPEnumType _linkObjSMH = UPEnumType::None;
    bool _showLast = false;   ///< its slot shows only when nothing else is missing
    std::string _uniqueKey;   ///< empty = it is never met
    std::string _description; ///< English, for `_localizationKey`
    std::string _tooltip, _tooltipLocalizationKey;
    std::string _localizationKey;
    Ref<Sprite> _icon;

    bool _isDone = false;
};
