#pragma once
#include "engine/object/Describe.hpp"
#include "quests/search/CustomSMHService.hpp"

class Sprite;

/// What a level or a craft waits for, besides its price. A condition with wrong data is reported and counts as met, so
/// that bad data locks nothing.
class IUP_Condition : public Object {
public:
    /// A condition as it stands in the recipe table.
    struct ConditionJson {
        std::string conditionType; ///< the kind of condition
        std::string type;          ///< what the condition is about, such as a kind of panel
        int value = 0;
        bool operator==(const ConditionJson&) const = default;
        DESCRIBED(ConditionJson);
    };

    /// To be called in each scene, before the first call of `condition`.
    void Init();
    /// Whether it is met.
    bool condition() { return _isErrorValidation || IsMet(); }
    /// Whether its data is wrong. Also logs what is wrong.
    virtual bool IsErrorValidation() const { return false; }

    // What the player sees of it: the icon, and below it `stringValue` and `floatValue`, translated by
    // `localizationKey`.
    virtual std::string nameCondition() const = 0;
    virtual std::string localizationKey() const { return {}; }
    virtual float floatValue() const { return -1; } ///< -1 = no number is shown
    virtual std::string stringValue() const { return {}; }
    virtual Ref<Sprite> icon() const = 0;

    // What the player is shown when he taps it
    virtual Ref<Object> linkObject() const { return nullptr; } ///< an item, an upgrade panel or a scene object
    virtual CustomSMHService::SMHType customSMH() const { return CustomSMHService::SMHType::None; }

    std::string GetJson() const;
    bool HasCellOf(const IUP_Condition& other) const { return ToCell() == other.ToCell(); }
    /// Makes a condition from a cell of the recipe table; none for an unknown kind. Throws when a part is unreadable.
    static std::shared_ptr<IUP_Condition> FromCell(const std::string& kind, const std::string& type,
                                                   const std::string& value);

protected:
    virtual void OnInit() {}
    virtual bool IsMet() = 0;
    virtual ConditionJson ToCell() const = 0;
    virtual void ReadCell(const std::string& /*type*/, const std::string& /*value*/) {}
    /// Helper for `IsErrorValidation`: logs the message if `isWrong` is true, and returns `isWrong`.
    static bool ReportIf(bool isWrong, const char* message);

private:
    bool _isErrorValidation = false;
};
