#pragma once
#include <string>
#include <vector>

/// A save, and the wall clock at that time.
struct Moment {
    std::string save;
    double utc;
};

/// Some 400 of one play-through, whatever was going on. Takes half a minute.
std::vector<Moment> CollectMoments();
