/*
 * Describes a component without fields of its own, since its object's place is all it offers.
 */
#include "ui/widgets/UiResourceListPoint.hpp"

DESCRIBE(UiResourceListPoint) {}
