#include "engine/canvas/Text.hpp"
#include "ui/popups/Popup.hpp"

/// A floating line of text.
class RequireLevelPopup final : public Popup {
public:
    DESCRIBED(RequireLevelPopup);

private:
    Ref<Text> _text;
};
DESCRIBE(RequireLevelPopup) { FIELDS(_text); }
