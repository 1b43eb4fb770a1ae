#pragma once

class PhysicsWorld;
struct PlacedBody;

/// One physics step of a body that keeps its rotation, such as a walking character: it goes on by its velocity, is
/// pushed out of whatever solid it then stands in, and slides along it. Steep slopes are walls to it.
void Slide(PlacedBody& placed, PhysicsWorld& world);
