#include "engine/platform/Device.hpp"
#include "engine/Engine.hpp"

Device& Device::Get() { return Engine::Get().Shared<Device>(); }
