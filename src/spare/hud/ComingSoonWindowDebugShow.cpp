#include "hud/coming_soon/ComingSoonWindow.hpp"

/// For developers: shows the window with any data.
class ComingSoonWindowDebugShow final : public Component {
public:
    DESCRIBED(ComingSoonWindowDebugShow);

    void Show() { ComingSoonWindow::LoadAndShow(_data); }

private:
    ComingSoonData _data;
};
DESCRIBE(ComingSoonWindowDebugShow)
{
    FIELDS(_data);
    OPERATIONS(Show);
}
