namespace Torvane;

// What somebody has hidden or lost is a find. It stays where it is for all who come, and each of them has it once and for all;
// only whoever has lost it and is asked for it finds it again.
public partial class ItemDropEntity
{
    private BaseItem? keepsake;

    /// <summary>False for whoever has had his: it still lies there for others.</summary>
    public bool IsShown => ModelContainer.GameObject.ActiveSelf;

    internal void ShowToWhomItIsFor()
    {
        var isShown = GameInstance.PlayingCharacterEntity is not { } player || IsFor(player);
        if (ModelContainer.GameObject.ActiveSelf != isShown)
            ModelContainer.GameObject.SetActive(isShown);
    }

    private bool IsFor(BaseCharacterEntity character) =>
        keepsake is null
        || character is BasePlayerCharacterEntity player
        && (player.CountMissing(keepsake.DataId) > 0
            || !player.GetPrivateBoolean(KeyOf(keepsake)) && player.CountNonEquipItems(keepsake.DataId) < Math.Max(1, ItemDropData.amount));

    private void LeaveForOthers(BasePlayerCharacterEntity finder)
    {
        finder.SetPrivateBoolean(KeyOf(keepsake!), true);
        InitDropItems();
    }

    private static int KeyOf(BaseItem item) => BaseGameData.MakeDataId($"Found {item.Id}");
}
