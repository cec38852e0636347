/*
 * Keeps the match's data and the ids of those still alive, and lets other code reach the
 * controller through Instance.
 */
namespace Torvane;

public partial class BattleRoyaleController : Component
{
    public static BattleRoyaleController? Instance { get; private set; }

    /// <summary>
    /// Reset puts a new object here for each match, so don't keep a reference to the old one.
    /// </summary>
    [RunTime] public BattleRoyaleGameData GameData = new();

    /// <summary>Character ids.</summary>
    protected readonly List<string> alivePlayerList = [];

    public int AliveCount => alivePlayerList.Count;

    protected override void OnCreated() => Instance = this;

    public void SetSafeArea(float centerX, float centerZ, float currentScale) => throw new NotImplementedException();
}
