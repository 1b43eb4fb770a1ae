/*
 * Describes Kernel::Action to the engine, with no fields or operations.
 */
#include "kernel/states/Action.hpp"

DESCRIBE(Kernel::Action) {}
