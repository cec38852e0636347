namespace Toolkit;

public abstract class CostumeCommand<T1, T2> : ItemMySelfCommand<T1, T2> where T1 : BaseItemMasterData where T2 : BaseCostumeData<T1>
{
    private T2? costumeData;

    internal T2? CostumeData => costumeData;

    public override void Init(BasePlayerController user, T2 data)
    {
        base.Init(user, data);
        costumeData = data;
    }

    public override void OnUse() { }

    public override void OnUnuse() { }
}
