namespace Torvane;

/// <summary>One match.</summary>
public partial class BattleRoyaleGameData
{
    /// <summary>X and z in the world.</summary>
    public Vector2 SafeAreaCenter;

    public float CurrentSafeAreaScale;

    /// <summary>In the order of their ranks.</summary>
    public Dictionary<string, int> PlayerLadderDict = [];

    /// <summary>As a client was told last.</summary>
    public int AliveCount;
}
