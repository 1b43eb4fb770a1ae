#include "engine/platform/Device.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Folders.hpp"
#include <random>

Device& Device::Get() { return Engine::Get().Shared<Device>(); }

const std::string& Device::GetUniqueId()
{
    constexpr std::string_view digits = "0123456789abcdef";
    constexpr std::size_t length = 32;
    std::string& id = Get()._uniqueId;
    if (!id.empty()) return id;

    const std::filesystem::path file = Folders::Persistent() / "device_id";
    std::string text = std::filesystem::exists(file) ? Files::Read(file).substr(0, length) : "";
    if (text.size() != length || text.find_first_not_of(digits) != text.npos) {
        std::random_device chance; // not the game's, which can be seeded: the backend knows the player by it
        for (text.clear(); text.size() < length;) text += digits[chance() % digits.size()];
        Files::Write(file, text, Files::OldText::Drop, Files::Readers::Owner);
    }
    Files::HideFromOthers(file); // older games let everybody read it
    return id = text;
}
