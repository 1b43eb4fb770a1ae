#pragma once

class PhysicsWorld;
struct PlacedBody;

/// Does one physics step for a body that keeps its rotation, such as a walking character. The body moves by its
/// velocity, is pushed out of solid things and slides along them. Steep slopes stop it like walls. What ends within a
/// metre holds it only for a moment, then it goes round that.
void Slide(PlacedBody& placed, PhysicsWorld& world);
