/*
 * Fills a drop-down with the levels of an expedition followed by its events, and on `Go` turns the
 * chosen entry back into a level or an event before loading the scene. `Go` and `OnFirstFrame`
 * both rely on this order and on `CountLevels`, so they must change together.
 */
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/DropDown.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "save/scenes/SceneLoadUtility.hpp"

/// A row of the developer's panel that jumps to any level or event of one expedition, or just to a scene.
class ExpeditionDebugSlot final : public Component {
public:
    DESCRIBED(ExpeditionDebugSlot);

    void Go()
    {
        if (_onlyScene) return SceneLoadUtility::LoadScene(_sceneReference);
        if (_dropdown->GetOptions().empty()) return;
        // Levels take the first indices. With 5 levels, values 0 to 4 are levels and 5 is the
        // first event; with `_onlyEvents` the count is 0, so every entry is an event.
        if (_dropdown->GetValue() < CountLevels()) {
            // An event takes precedence over the level when the scene is built, so it has to be
            // cleared first.
            _expedition->ResetEvent();
            _expedition->SetLevel(_dropdown->GetValue());
        } else {
            // The caption comes from `GetEventLabel` and serves here as the event's key.
            _expedition->EnableEvent(_dropdown->GetCaption());
        }
        SceneLoadUtility::LoadScene(_expedition->ExpeditionScene());
    }

protected:
    void OnFirstFrame() override
    {
        if (!_expedition) return;
        std::vector<std::string> options;
        // Labels start at 1 but indices at 0, so "Level 1" leads to `SetLevel(0)`.
        for (int level = 1; level <= CountLevels(); ++level) options.push_back("Level " + std::to_string(level));
        for (int i = 0; i < _expedition->EventsCount(); ++i) options.push_back(_expedition->GetEventLabel(i));
        _dropdown->SetOptions(std::move(options));
        _dropdown->ShowValue(_expedition->Level());
        _label->SetText(_expedition->name);
    }

private:
    int CountLevels() const { return _onlyEvents ? 0 : _expedition->MaxLevels(); }

    bool _onlyScene = false;
    SceneReference _sceneReference;
    Ref<ExpeditionData> _expedition;
    Ref<Text> _label;
    Ref<DropDown> _dropdown;
    bool _onlyEvents = false;
};
DESCRIBE(ExpeditionDebugSlot)
{
    FIELDS(_onlyScene, _sceneReference, _expedition, _label, _dropdown, _onlyEvents);
    OPERATIONS(Go);
}
