/*
 * Answers a question to the database with a list of saved buildings.
 */
namespace Torvane;

public partial struct BuildingsResp : IDatabaseRecord
{
    public List<BuildingSaveData>? List { get; set; }
}
