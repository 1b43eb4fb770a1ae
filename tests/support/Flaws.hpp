#pragma once
#include <string>

/// What nobody should ever see on the screen, whatever he does: a picture that is lacking, a name that stands twice, a
/// price in the wrong colour. Each `Tap` asks it.
std::string FindFlaws();
