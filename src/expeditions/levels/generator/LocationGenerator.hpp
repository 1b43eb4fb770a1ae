#pragma once
#include "engine/object/Component.hpp"

class ExpeditionGenerateLayer;
class ExpeditionGoal;
class LocationChunk;

/// Puts a level together from pieces. Its slots stand below it, row by row: the next one in +x, the next row in +z.
/// It is asked before it wakes.
class LocationGenerator final : public Component {
public:
    DESCRIBED(LocationGenerator);
    static constexpr int order = 1;
    struct Cell {
        int x = 0, y = 0;
        bool operator==(const Cell&) const = default;
        DESCRIBED(Cell);
    };
    enum class Side : int { Up, Down, Left, Right };

    /// Builds the level, once in a scene.
    void Generate(int level);
    /// False, with an error in the log, when no layout carries that key.
    bool Generate(const std::string& eventKey);

    Cell GetCoord(int index) const { return {index % _gridWidth, index / _gridWidth}; }
    /// The slot there; none off the grid, but a step off the end of a row leads into the next one.
    LocationChunk* GetAtCoord(Cell cell);
    bool IsCoordNotEmpty(Cell cell, int level);
    bool HasNeighbor(int index, Side side, int level);

protected:
    void OnWake() override;

private:
    const std::vector<Ref<LocationChunk>>& Chunks();
    std::vector<int> FindBordered(int level);
    void GenerateSides(int index, int level);
    void GenerateCorners(int index, int level);
    void CreateCell(Vector3 position, Cell cell, int level);
    void CleanUp();

    bool _generateCorners = true;
    bool _rotateBordersFromLevel = true;          ///< cells turn towards the level
    bool _enableDynamicChunksSaves = true;        ///< a slot's name comes before the save keys of its piece ...
    std::vector<int> _exludeUniqueSaveKeysLevels; ///< ... but not in these layouts
    std::vector<std::string> _levelsKeys;         ///< for events: the key of each layout
    /// A wall, and the land behind it. Both are put in the middle of the empty cell; the wall's front looks outwards.
    Ref<SceneObject> _borderTemplate, _borderCellTemplate;
    int _gridWidth = 1;
    std::vector<Cell> _ignoreBordersCoords; ///< slots that get neither
    Ref<ExpeditionGoal> _goalGenerator;
    Ref<ExpeditionGenerateLayer> _layerGenerator; ///< both may be missing

    std::vector<Ref<LocationChunk>> _chunks;
    std::vector<Vector3> _borderCellPositions;
};
