namespace Torvane;

/// <summary>Somebody in the match, fallen or not.</summary>
public partial class BattleRoyalePlayerData
{
    public long ConnectId;

    /// <summary>The character's.</summary>
    public string Id = "";

    public string UserId = "";
    public string UserName = "";

    /// <summary>Kills.</summary>
    public int Score;
}
