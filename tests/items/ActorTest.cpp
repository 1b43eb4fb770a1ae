/*
 * Defines the type description of TestActor, with no members of its own.
 */
#include "items/ActorTest.hpp"

DESCRIBE(TestActor) {}
