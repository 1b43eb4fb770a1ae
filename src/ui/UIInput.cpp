#include "ui/UIInput.hpp"

DESCRIBE(UIInput) {}
