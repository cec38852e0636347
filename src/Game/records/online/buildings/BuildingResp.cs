/*
 * Answers a question to the database with one building's saved data.
 */
namespace Torvane;

public partial struct BuildingResp : IDatabaseRecord
{
    public BuildingSaveData? BuildingData { get; set; }
}
