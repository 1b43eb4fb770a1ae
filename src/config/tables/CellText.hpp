#pragma once
#include "kernel/utilities/KeyText.hpp"
#include <stdexcept>

/// Reads and writes values as they stand in tables, whatever the system's language.
struct CellText {
    static std::string Write(bool value) { return value ? "True" : "False"; }
    static std::string Write(int value) { return std::to_string(value); }
    static std::string Write(float value);
    static std::string Write(double value);
    static std::string Write(std::string value) { return value; }
    static std::string Write(const char* value) { return value; }
    template <class E>
        requires std::is_enum_v<E>
    static std::string Write(E value)
    {
        return TextOfKey(value);
    }

    /// The largest values that a table may hold. A larger value is a mistake that would stall or spoil the game.
    struct Most {
        static constexpr int count = 1'000'000;    ///< of items, caps or gems
        static constexpr int room = 10'000;        ///< units that fit into a stockpile or a machine
        static constexpr int seconds = 31'536'000; ///< a year
        static constexpr int metres = 1'000;
        static constexpr int factor = 1'000;
    };

    // These throw std::invalid_argument when the text does not fit.
    static void Read(const std::string& text, bool& value);
    static void Read(const std::string& text, int& value);
    static void Read(const std::string& text, float& value); ///< ignores commas: "1,5" is 15
    static void Read(const std::string& text, double& value);
    static void Read(const std::string& text, std::string& value) { value = text; }
    /// Also throws when the number is outside the limits.
    template <class T>
    static void Read(const std::string& text, T& value, std::type_identity_t<T> least, std::type_identity_t<T> greatest)
    {
        T number = 0;
        Read(text, number);
        if (number < least || number > greatest)
            throw std::invalid_argument("'" + text + "' is not from " + Write(least) + " to " + Write(greatest));
        value = number;
    }
    template <class E>
        requires std::is_enum_v<E>
    static void Read(const std::string& text, E& value)
    {
        value = E(ReadEnum(NamesOf(value), text));
    }

private:
    static int ReadEnum(std::span<const EnumName> names, const std::string& text);
};
