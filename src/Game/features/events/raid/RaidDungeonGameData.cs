namespace Torvane;

/// <summary>For ladders of the raid; nobody fills them yet.</summary>
public partial class RaidDungeonGameData
{
    public Dictionary<string, int> GuildLadderDict = [];
    public Dictionary<string, int> PlayerLadderDict = [];
}
