/*
 * Measures how fast nested save data is turned into a JSON file and back. Scenes of objects are
 * made once; each round then writes them all to a temporary file and reads that file into fresh
 * scenes, with one stopwatch for each half. An object's state becomes text inside its record, the
 * record becomes text inside its scene, and the scene becomes text inside the file, so reading has
 * to parse layer by layer in the opposite order. The checks come from the file's size and from
 * values that were read back.
 */
#include "Benchmark.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/Record.hpp"
#include <cmath>
#include <filesystem>
#include <fstream>

namespace {

struct SavedState {
    bool isDone = false;
    float progress = 0;
    std::string resource;
    DESCRIBED(SavedState);
};
DESCRIBE(SavedState) { FIELDS(isDone, progress, resource); }

struct SavedObject {
    float health = 0, restoreTime = 0;
    Vector3 position;
    std::string state; ///< text of a SavedState
    DESCRIBED(SavedObject);
};
DESCRIBE(SavedObject) { FIELDS(health, restoreTime, position, state); }

struct GameObject {
    std::string name;
    SavedObject record;
    // Same content as record.state, but as fields. MakeScenes fills only this one; the text
    // follows in Write.
    SavedState state;
};
struct GameScene {
    std::string name;
    std::vector<GameObject> objects;
};

std::vector<GameScene> MakeScenes()
{
    Numbers numbers;
    // Rounds down to quarters, which a float holds exactly: a draw of 13.7 becomes 13 and then
    // 3.25. The values therefore stay short as text.
    const auto quarters = [&](double high) { return float(std::floor(numbers.Between(0, high * 4)) / 4); };
    std::vector<GameScene> scenes;
    for (int i = 0; i < 10; ++i) {
        GameScene& scene = scenes.emplace_back("scene_" + std::to_string(i));
        for (int j = 0; j < 2000; ++j) {
            GameObject& object = scene.objects.emplace_back("object_" + std::to_string(j));
            object.record.health = quarters(100);
            object.record.restoreTime = quarters(60);
            for (auto [axis, high] : {std::pair(&Vector3::x, 200.0), {&Vector3::y, 10.0}, {&Vector3::z, 200.0}})
                object.record.position.*axis = quarters(high);
            object.state = {j % 2 == 0, quarters(1), "wood"};
        }
    }
    return scenes;
}

std::size_t Write(const std::filesystem::path& path, std::vector<GameScene>& scenes)
{
    Json file = Json::Object();
    for (GameScene& scene : scenes) {
        Json objects = Json::Object();
        for (GameObject& object : scene.objects) {
            // Must come before the record is written in the next line, since the record carries
            // the state as text.
            object.record.state = WriteRecord(object.state);
            objects.Set(object.name, WriteRecord(object.record));
        }
        // Stored as one string, not as nested JSON, so the quotes of the inner layers are escaped
        // again.
        file.Set(scene.name, objects.Write());
    }
    const std::string text = file.Write();
    // The temporary stream closes at the end of this statement, so the file is complete when Read
    // asks for its size.
    std::ofstream(path, std::ios::binary) << text;
    return text.size();
}

std::vector<GameScene> Read(const std::filesystem::path& path)
{
    std::string text(std::filesystem::file_size(path), '\0');
    std::ifstream(path, std::ios::binary).read(text.data(), std::streamsize(text.size()));
    std::vector<GameScene> scenes;
    const Json file = Json::Parse(text);
    for (const auto& [name, sceneText] : file.Members()) {
        GameScene& scene = scenes.emplace_back(name);
        const Json objects = Json::Parse(sceneText.AsText());
        for (const auto& [objectName, record] : objects.Members()) {
            GameObject& object = scene.objects.emplace_back(objectName);
            ReadRecord(object.record, record.AsText());
            // Works only after the line above, which fills the text that is parsed here.
            ReadRecord(object.state, object.record.state);
        }
    }
    return scenes;
}

}

/// 20,000 records go to a file of 5 MB and come back.
WORKLOAD(MeasureSaves, "save")
{
    const std::filesystem::path path = std::filesystem::temp_directory_path() / "benchmark-save.json";
    std::vector<GameScene> scenes = MakeScenes(), readScenes;
    std::vector<double> writing, reading;
    std::size_t size = 0;
    for (int i = 0; i < 10; ++i) {
        const Stopwatch write;
        size = Write(path, scenes);
        writing.push_back(write.Milliseconds());
        const Stopwatch read;
        readScenes = Read(path);
        reading.push_back(read.Milliseconds());
    }
    std::filesystem::remove(path);
    double sum = 0;
    for (const GameScene& scene : readScenes)
        for (const GameObject& object : scene.objects)
            sum += object.record.health + object.record.position.x + object.state.progress;
    // The division is one of integers: 5,234,567 bytes give 52, so a few bytes more or less leave
    // the check as it is.
    Report("save write", writing, double(size / 100000));
    Report("save read", reading, sum);
}
