/*
 * Stores small values as text through the save service and turns the text back into numbers on
 * reading. Each writer ends in SetString, and each reader starts from GetString, where a missing
 * value and an empty one look the same. The number readers share one path that falls back to the
 * default and reports text that does not parse. Counts and moments add their own range checks on
 * top.
 */
#include "save/SaveServicePrefs.hpp"
#include "kernel/time/Timestamps.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

void SaveServicePrefs::SetString(std::string_view key, const std::string& value, std::string_view category)
{
    SaveService::SetExternalSaveData(key, value, category);
}

void SaveServicePrefs::SetInt(std::string_view key, int value, std::string_view category)
{
    SetString(key, std::to_string(value), category);
}

void SaveServicePrefs::SetFloat(std::string_view key, float value, std::string_view category)
{
    SetString(key, InvariantNumber::Write(value), category);
}

std::string SaveServicePrefs::GetString(std::string_view key, const std::string& defaultValue)
{
    std::string text;
    SaveService::GetExternalSaveData(key, text);
    return text.empty() ? defaultValue : text;
}

static std::optional<int> ReadSavedInt(std::string_view text)
{
    // Blanks around the number are accepted. Text of blanks alone becomes empty here and then
    // fails to parse.
    constexpr std::string_view space = " \t\n\v\f\r";
    text.remove_prefix(std::min(text.find_first_not_of(space), text.size()));
    text = text.substr(0, text.find_last_not_of(space) + 1);
    // std::from_chars takes a minus but no plus, so "+5" loses its sign and gives 5, while "+-5"
    // keeps it and is refused.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    int value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The whole text must be used up: "12.5" stops at the point and gives none instead of 12.
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return value;
}

static std::optional<float> ReadSavedFloat(std::string_view text)
{
    const std::optional<double> value = InvariantNumber::Read(text);
    // A finite double can lie beyond the range of float: 1e39 would turn into infinity, so it
    // counts as unreadable.
    const bool isTooLarge = value && std::isfinite(*value) && !std::isfinite(float(*value));
    return isTooLarge ? std::nullopt : std::optional<float>(value);
}

template <class Number>
static Number GetSavedNumber(std::string_view key, std::optional<Number> (*read)(std::string_view), Number defaultValue)
{
    const std::string text = SaveServicePrefs::GetString(key);
    // A missing value is normal and is not reported, unlike text that cannot be read.
    if (text.empty()) return defaultValue;
    const std::optional<Number> value = read(text);
    if (!value) SaveDamage::Report(key, "The saved value of " + std::string(key) + " is no fitting number: " + text);
    return value.value_or(defaultValue);
}

int SaveServicePrefs::GetInt(std::string_view key, int defaultValue)
{
    return GetSavedNumber(key, &ReadSavedInt, defaultValue);
}

float SaveServicePrefs::GetFloat(std::string_view key, float defaultValue)
{
    return GetSavedNumber(key, &ReadSavedFloat, defaultValue);
}

int SaveServicePrefs::GetCount(std::string_view key)
{
    const int count = GetInt(key);
    if (count < 0) SaveDamage::Report(key);
    return std::max(count, 0);
}

int SaveServicePrefs::Increment(std::string_view key, std::string_view category)
{
    // Lowering the count before adding 1 avoids overflow: 2147483647 becomes 2147483646 and then
    // 2147483647 again. A negative count starts over at 1.
    const int count = std::min(GetCount(key), std::numeric_limits<int>::max() - 1) + 1;
    SetInt(key, count, category);
    return count;
}

std::optional<double> SaveServicePrefs::GetMoment(std::string_view key)
{
    const std::string text = GetString(key);
    if (text.empty()) return {};
    if (Timestamps::IsSound(text)) return InvariantNumber::Read(text);
    SaveDamage::Report(key);
    return {};
}
