/*
 * Fills a table from the seed, then makes each sample from the difference of two entries and
 * writes it back, so a sample depends on the calls before it.
 */
#include "kernel/collections/SeededRandom.hpp"
#include <cstdlib>
#include <limits>

// Knuth's subtractive generator. Stored orders rest on every detail of it.

static constexpr std::int32_t largestSample = std::numeric_limits<std::int32_t>::max();

/// Large seeds overflow, and count on the wrapped result.
static std::int32_t SubtractWrapped(std::int32_t a, std::int32_t b)
{
    // Unsigned subtraction wraps by definition; signed overflow would be undefined.
    const auto difference = std::int32_t(std::uint32_t(a) - std::uint32_t(b));
    return difference < 0 ? difference + largestSample : difference;
}

SeededRandom::SeededRandom(int seed)
{
    // The smallest int has no positive counterpart for std::abs to return. Seeds 5 and -5 give the
    // same numbers.
    const std::int32_t distance = seed == std::numeric_limits<int>::min() ? largestSample : std::abs(seed);
    std::int32_t previous = 161803398 - distance;
    std::int32_t next = 1;
    _table[55] = previous;
    for (int i = 1; i < 55; ++i) {
        // 21 and 55 share no factor, so this visits each index from 1 to 54 once: 21, 42, 8, 29
        // and so on.
        std::int32_t& entry = _table[21 * i % 55];
        entry = next;
        next = SubtractWrapped(previous, next);
        previous = entry;
    }
    for (int round = 0; round < 4; ++round)
        for (int i = 1; i < 56; ++i) _table[i] = SubtractWrapped(_table[i], _table[1 + (i + 30) % 55]);
}

int SeededRandom::NextSample()
{
    // Runs from 1 to 55 and back to 1, which leaves out index 0.
    _first = _first % 55 + 1;
    _second = _second % 55 + 1;
    std::int32_t sample = std::int32_t(std::uint32_t(_table[_first]) - std::uint32_t(_table[_second]));
    // Otherwise the fraction in Next could reach 1, and the result `limit`.
    if (sample == largestSample) --sample;
    if (sample < 0) sample += largestSample;
    return _table[_first] = sample;
}

int SeededRandom::Next(int limit) { return int(NextSample() * (1.0 / largestSample) * limit); }
