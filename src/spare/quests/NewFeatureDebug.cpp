/*
 * Has the UI loader load the window hidden, then shows it with the model from this component's
 * fields.
 */
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/tutorials/NewFeatureWindow.hpp"
#include "ui/UIElementLoader.hpp"

/// Lets a developer's button open a `NewFeatureWindow`.
class NewFeatureDebug final : public Component {
public:
    DESCRIBED(NewFeatureDebug);

    void Show()
    {
        // If there is no loader or it returns no window, the call does nothing.
        const Ref loader = DiNodeExternal::Get<UIElementLoader>();
        if (auto* const window = loader ? loader->Load<NewFeatureWindow>({}, /*show*/ false) : nullptr)
            window->ShowWindow(_model);
    }

private:
    NewFeatureModel _model;
};

DESCRIBE(NewFeatureDebug)
{
    FIELDS(_model);
    OPERATIONS(Show);
}
