#include "save/document/GlobalSaveConfig.hpp"

DESCRIBE(GlobalSaveConfig) {}
