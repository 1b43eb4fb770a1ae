/*
 * Holds a duration in hours, minutes and seconds, convertible to and from plain seconds.
 */
#pragma once
#include "engine/object/Describe.hpp"

/// An authored duration.
struct DetailedTime {
    int hour = 0, min = 0, sec = 0;
    DESCRIBED(DetailedTime);

    int Time() const; ///< seconds
    static DetailedTime GetDetailedTime(int seconds);
};
