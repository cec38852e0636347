namespace Toolkit;

/// <summary>An item that players use on themselves.</summary>
public class ItemMySelfCommand<T1, T2> : BaseItemCommand<T1, T2> where T1 : BaseItemMasterData where T2 : BaseItemData<T1>
{
    public BasePlayerController user = null!;

    public virtual void Init(BasePlayerController user, T2 data)
    {
        Init(data);
        this.user = user;
    }
}
