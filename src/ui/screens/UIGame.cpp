/*
 * Describes a layer that adds no fields of its own.
 */
#include "ui/screens/UIGame.hpp"

DESCRIBE(UIGame) {}
