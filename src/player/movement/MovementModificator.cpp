/*
 * Hands a modificator the engine, body and ground checker that it works with, before its first
 * physics step.
 */
#include "player/movement/MovementModificator.hpp"
#include "engine/physics/Body.hpp"
#include "player/movement/GroundChecker.hpp"
#include "player/movement/MovementEngine.hpp"

void MovementModificator::Init(MovementEngine& engine, Body& body, GroundChecker& groundChecker)
{
    _engine = &engine;
    _rg = &body;
    _groundChecker = &groundChecker;
}
