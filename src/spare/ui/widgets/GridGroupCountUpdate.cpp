/*
 * Compares the number of children of a grid with a list of presets in every frame, and gives the
 * grid the top padding and constraint that belong to that number. The grid itself serves as the
 * memory: its present values are compared with the wanted ones, so it is touched only when they
 * differ.
 */
#include "engine/canvas/layout/GridLayout.hpp"

/// How a grid lays out its tiles.
struct GridGroupCountSettings {
    int paddingTop = 0;
    GridLayout::Constraint constraint = GridLayout::Constraint::Flexible;
    int constraintCount = 1;
    DESCRIBED(GridGroupCountSettings);
};
DESCRIBE(GridGroupCountSettings) { FIELDS(paddingTop, constraint, constraintCount); }

struct GridGroupCountPreset {
    int countItems = 0;
    GridGroupCountSettings constraintSettings;
    DESCRIBED(GridGroupCountPreset);
};
DESCRIBE(GridGroupCountPreset) { FIELDS(countItems, constraintSettings); }

/// Lets the grid beside it suit the number of its tiles.
class GridGroupCountUpdate final : public Component {
public:
    DESCRIBED(GridGroupCountUpdate);
    void UpdateCount()
    {
        // Without presets the grid keeps its own setup, and even `_baseSettings` is not applied.
        if (_countPresets.empty()) return;
        GridLayout& grid = Require<GridLayout>();
        // Inactive children count as well.
        const GridGroupCountSettings& wanted = FindSettings(int(Owner().GetChildren().size()));
        const bool isSame = grid.GetConstraint() == wanted.constraint &&
                            grid.GetConstraintCount() == wanted.constraintCount &&
                            grid.GetPadding().top == float(wanted.paddingTop);
        // This runs in every frame, so without the early return the grid would be arranged anew
        // each time.
        if (isSame) return;
        // The padding is copied whole so that the other three sides stay as they are.
        Padding padding = grid.GetPadding();
        padding.top = float(wanted.paddingTop);
        grid.SetPadding(padding);
        grid.SetConstraint(wanted.constraint, wanted.constraintCount);
        if (!_disableRebuildLayout) Layout::ArrangeNow(grid.GetElement());
    }

protected:
    void OnFrame() override { UpdateCount(); }

private:
    const GridGroupCountSettings& FindSettings(int count) const
    {
        // Only an exact count matches, and the first such preset wins. With presets for 3 and 6, a
        // grid of 4 tiles gets `_baseSettings`.
        for (const GridGroupCountPreset& preset : _countPresets)
            if (preset.countItems == count) return preset.constraintSettings;
        return _baseSettings;
    }

    bool _disableRebuildLayout = false; ///< the layout is arranged only before the next picture
    GridGroupCountSettings _baseSettings;
    std::vector<GridGroupCountPreset> _countPresets;
};
DESCRIBE(GridGroupCountUpdate)
{
    FIELDS(_disableRebuildLayout, _baseSettings, _countPresets);
    OPERATIONS(UpdateCount);
}
