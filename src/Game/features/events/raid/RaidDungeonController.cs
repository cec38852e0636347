namespace Torvane;

public partial class RaidDungeonController : Component
{
    public static RaidDungeonController? Instance { get; private set; }

    protected override void OnCreated() => Instance = this;

    public void AddPlayer(long connectionId) => throw new NotImplementedException();
}
