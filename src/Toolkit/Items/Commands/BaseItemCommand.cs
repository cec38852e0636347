namespace Toolkit;

/// <summary>Puts an item to use and out of use again. What that means is a game's to say.</summary>
public abstract class BaseItemCommand<T1, T2> where T1 : BaseItemMasterData where T2 : BaseItemData<T1>
{
    protected T2 data = null!;

    public virtual void Init(T2 data) => this.data = data;

    public virtual void OnUse() { }

    public virtual void UsingProcess() { }

    public virtual void OnUseEnd() { }

    public virtual void OnUnuse() { }

    public virtual void UnusingProcess() { }

    public virtual void OnUnuseEnd() { }
}
