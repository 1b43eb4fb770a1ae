#pragma once
#include "engine/object/Component.hpp"

class ExpeditionGenerateLayer;
class ExpeditionGoal;
class LocationChunk;

/// Builds a level from pieces. Each piece fills a slot (`LocationChunk`). A generator has several layouts; each says
/// which piece fills which slot. The slots are the objects below this one, row by row: slots follow each other along
/// +x, rows along +z. The `ExpeditionSceneService` calls `Generate` before this component wakes.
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

    /// Builds the level. Call it only once in a scene.
    void Generate(int level);
    /// Logs an error and returns false if no layout has this key.
    bool Generate(const std::string& eventKey);

    Cell GetCoord(int index) const { return {index % _gridWidth, index / _gridWidth}; }
    /// The slot in this cell; may be none. Careful: `x` is not checked, so one step beyond the end of a row leads to
    /// the next row.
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
    bool _rotateBordersFromLevel = true;          ///< false: the land around the level is never turned
    bool _enableDynamicChunksSaves = true;        ///< puts the slot's name before the save keys of its piece
    std::vector<int> _exludeUniqueSaveKeysLevels; ///< layouts whose pieces keep their save keys as authored
    std::vector<std::string> _levelsKeys;         ///< the event key of each layout
    /// Templates for the empty cells around the level: a wall, and the land behind it. Each copy stands in the middle
    /// of its cell, a wall with its front away from the level.
    Ref<SceneObject> _borderTemplate, _borderCellTemplate;
    int _gridWidth = 1;
    std::vector<Cell> _ignoreBordersCoords; ///< slots around which there is neither wall nor land
    Ref<ExpeditionGoal> _goalGenerator;
    Ref<ExpeditionGenerateLayer> _layerGenerator; ///< may be missing, like `_goalGenerator`

    std::vector<Ref<LocationChunk>> _chunks;
    std::vector<Vector3> _borderCellPositions;
};
