#pragma once
#include "kernel/utilities/KeyText.hpp"

/// Values as tables write them, the same whatever the system's language.
struct CellText {
    static std::string Write(bool value) { return value ? "True" : "False"; }
    static std::string Write(int value) { return std::to_string(value); }
    static std::string Write(float value);
    static std::string Write(double value);
    static std::string Write(std::string value) { return value; }
    static std::string Write(const char* value) { return value; }
    template <class E>
    requires std::is_enum_v<E>
    static std::string Write(E value) { return TextOfKey(value); }

    // These throw std::invalid_argument when the text is no such value.
    static void Read(const std::string& text, bool& value);
    static void Read(const std::string& text, int& value);
    static void Read(const std::string& text, float& value); ///< "1,5" is 15
    static void Read(const std::string& text, double& value);
    static void Read(const std::string& text, std::string& value) { value = text; }
    template <class E>
    requires std::is_enum_v<E>
    static void Read(const std::string& text, E& value) { value = E(ReadEnum(NamesOf(value), text)); }

private:
    static int ReadEnum(std::span<const EnumName> names, const std::string& text);
};
