/*
 * Copies the authored rows into a new model and opens the radio window with it, so that the window
 * can be seen with any content.
 */
#include "crafting/radio/RadioSlotModel.hpp"
#include "crafting/radio/RadioWindow.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "ui/UIElementLoader.hpp"

/// For developers: shows the list with any rows.
class RadioWindowDebug final : public Component {
public:
    DESCRIBED(RadioWindowDebug);

    void Show()
    {
        RadioModel model;
        for (const auto& row : _model) model.Models.push_back(row.get());
        // The window is loaded hidden, so it first appears with the model in place. Without a
        // loader nothing opens.
        if (const Ref loader = DiNodeExternal::Get<UIElementLoader>())
            loader->Load<RadioWindow>({}, /*show*/ false)->ShowWindow(std::move(model));
    }

private:
    std::vector<std::shared_ptr<RadioSlotModel>> _model;
};
DESCRIBE(RadioWindowDebug)
{
    FIELDS(_model);
    OPERATIONS(Show);
}
