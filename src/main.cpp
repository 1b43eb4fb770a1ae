/*
 * Starts the program in one of two ways. When the first argument does not begin with a dash, all
 * arguments go to Commands::Run as a command; otherwise ReadOptions turns them into options for
 * RunApplication. A standard exception from either way ends here as a message on stderr and exit
 * code 1.
 */
#include "authoring/Commands.hpp"
#include "engine/platform/Application.hpp"
#include "engine/platform/Files.hpp"
#include <charconv>
#include <cstdio>
#include <iostream>
#include <stdexcept>
#include <string_view>
#include <vector>

static float ReadNumber(std::string_view text, std::string_view option)
{
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // Parsing stops at the first character that is no digit, so "12px" reads as 12 and is refused
    // only because the end was not reached. Empty text, numbers too large for an int, zero and
    // negative numbers are refused too.
    if (error != std::errc() || end != text.data() + text.size() || number < 1)
        throw std::invalid_argument(std::string(option) + " needs a number, not \"" + std::string(text) + "\"");
    return float(number);
}

static ApplicationOptions ReadOptions(int count, char** arguments)
{
    ApplicationOptions options;
    options.title = "Out of the Sand";
    for (int i = 1; i < count; ++i) {
        const std::string_view option = arguments[i];
        if (option == "--headless" || option == "--as-phone") {
            options.isHeadless = true;
            // Or-ing keeps an earlier choice: a later --headless does not undo --as-phone.
            options.drawsAsPhone |= option == "--as-phone";
            continue;
        }
        if (option == "--log") {
            options.showsLog = true;
            continue;
        }
        const bool takesValue =
            option == "--data" || option == "--size" || option == "--frames" || option == "--screenshot";
        // Tested before the missing value, so that an unknown option at the very end is reported
        // as unknown.
        if (!takesValue) throw std::invalid_argument("Unknown option " + std::string(option) + "; try --help");
        if (i + 1 == count) throw std::invalid_argument(std::string(option) + " needs a value");
        // Steps past the value, so that the loop does not read it as the next option.
        const std::string_view value = arguments[++i];
        if (option == "--data") options.data = value;
        if (option == "--screenshot") options.screenshot = value;
        if (option == "--frames") options.frames = int(ReadNumber(value, option));
        if (option == "--size") {
            // "1280x720" has its cross at 4 and gives 1280 and 720. Without a cross the second
            // part is empty, which ReadNumber refuses, so "1280" alone is an error.
            const std::size_t cross = value.find('x');
            options.size = Vector2{ReadNumber(value.substr(0, cross), option),
                                   ReadNumber(cross == value.npos ? "" : value.substr(cross + 1), option)};
        }
    }
    return options;
}

int main(int count, char** arguments)
{
    try {
        // Looks at all arguments before anything else is read, so --help also works after a
        // command or beside a wrong option.
        for (int i = 1; i < count; ++i)
            if (std::string_view(arguments[i]) == "--help")
                return std::cout << Files::Read(FindContent() / "help.txt"), 0;
        if (count > 1 && arguments[1][0] != '-')
            Commands::Run(std::vector<std::string>(arguments + 1, arguments + count), FindContent(), std::cout);
        else
            RunApplication(ReadOptions(count, arguments));
        return 0;
    } catch (const std::exception& error) {
        std::cout.flush(); // the fault comes last, also in a pipe
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
