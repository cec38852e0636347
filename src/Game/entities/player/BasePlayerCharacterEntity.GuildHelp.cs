namespace Torvane;

public abstract partial class BasePlayerCharacterEntity
{
    protected readonly List<GuildRequestHelpData> requestHelpList = [];

    /// <summary>What the player has asked the guild for.</summary>
    public IReadOnlyList<GuildRequestHelpData> RequestHelpList => requestHelpList;

    public void SetRequestHelpData(GuildRequestHelpData[] requests)
    {
        requestHelpList.Clear();
        requestHelpList.AddRange(requests);
    }
}
