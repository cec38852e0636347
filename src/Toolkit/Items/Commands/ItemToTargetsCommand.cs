namespace Toolkit;

/// <summary>An item that a player uses on others.</summary>
public class ItemToTargetsCommand<T1, T2> : BaseItemCommand<T1, T2> where T1 : BaseItemMasterData where T2 : BaseItemData<T1>
{
    public BasePlayerController user = null!;
    public BasePlayerController[] targets = [];

    public virtual void Init(BasePlayerController user, BasePlayerController[] targets, T2 data)
    {
        Init(data);
        (this.user, this.targets) = (user, targets);
    }
}
