namespace Torvane;

public abstract partial class BasePlayerCharacterEntity
{
    /// <summary>On its way to another map.</summary>
    public bool IsWarping => throw new NotImplementedException();

    public void SetRequestHelpData(GuildRequestHelpData[] requests) => throw new NotImplementedException();
}
