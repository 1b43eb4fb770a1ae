/*
 * Lists the label and image fields of the three popup kinds.
 */
#include "ui/popups/PopupKinds.hpp"

DESCRIBE(TextPopup) { FIELDS(textComponent, textComponent2); }
DESCRIBE(IconPopup) { FIELDS(imageComponent); }
DESCRIBE(TextIconPopup) { FIELDS(textComponent, textComponent2, imageComponent); }
