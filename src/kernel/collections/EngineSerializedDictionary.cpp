/*
 * Logs dictionary entries that are dropped on reading, outside the template so its header doesn't
 * include the logger.
 */
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include "engine/platform/Log.hpp"

void DictionaryReading::LogNullValue(const std::string& key)
{
    Log::Info("Dictionary found key with null value, key: " + key);
}

void DictionaryReading::LogNullKey() { Log::Info("Dictionary value apply error, key: _the key is missing"); }
