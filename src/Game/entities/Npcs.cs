/*
 * Pairs a map with its Npc entries; both may be null.
 */
namespace Torvane;

public partial struct Npcs
{
    public BaseMapInfo? mapInfo;
    public Npc[]? npcs;
}
