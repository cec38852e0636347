namespace Toolkit;

/// <summary>Something that is worn while it's selected.</summary>
public abstract class BaseCostumeItem<T1, T2> : BaseItemView<T1, T2> where T1 : BaseItemMasterData where T2 : BaseItemData<T1>
{
    public override void Select() => data.isUsing = true;

    public override void UnSelect() => data.isUsing = false;
}
