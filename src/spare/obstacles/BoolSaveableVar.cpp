/*
 * Keeps one bool in the save and passes it to the scene through two events, one with the value and
 * one with its opposite. Waking takes the saved value, or the start value if none was loaded, and
 * sends it through the same setter as later changes.
 */
#include "engine/data/Record.hpp"
#include "engine/object/Component.hpp"
#include "save/SaveableExtension.hpp"

/// A switch that the game remembers. It makes the scene's calls whenever it is set, and at each start.
class BoolSaveableVar final : public Component, public ISaveable {
public:
    DESCRIBED(BoolSaveableVar);
    using BoolEvent = SceneEvent<bool>;
    struct SaveStruct {
        bool value = false;
        DESCRIBED(SaveStruct);
    };

    void SetValue(bool value)
    {
        // Stored before the events, so that a save made by a listener already holds the new value.
        _value = value;
        _setValue(value);
        _setValueInvert(!value);
    }
    std::string Save() override { return WriteRecord(SaveStruct{_value}); }

protected:
    void OnWake() override
    {
        SaveStruct saved;
        SetValue(SaveableExtension::LoadData(*this, saved) ? saved.value : _startValue);
    }

private:
    bool _startValue = false;
    BoolEvent _setValue, _setValueInvert;

    bool _value = false;
};
DESCRIBE(BoolSaveableVar::SaveStruct) { FIELDS(value); }
DESCRIBE(BoolSaveableVar)
{
    FIELDS(_startValue, _setValue, _setValueInvert);
    OPERATIONS(SetValue);
}
