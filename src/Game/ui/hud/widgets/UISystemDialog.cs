/*
 * Readies a button that uses a resurrection potion out of the bag. Show marks the button busy and
 * starts LookForPotion, which waits 1000 ms and then allows or refuses the button by what
 * FindPotion returns. A click searches again, because the bag may have changed since and the
 * server is sent an index.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Offers the dead a potion, if they have one.</summary>
public partial class UISystemDialog : UIBase
{
    private const string PotionId = "resurrection_potion";
    private const int MillisecondsUntilBagIsThere = 1000;

    public Button? resurrectionButton;

    public override void Show()
    {
        base.Show();
        resurrectionButton?.IsBusy = true;
        LookForPotion().Forget();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        resurrectionButton?.onClick.Add(Use);
    }

    private async Task LookForPotion()
    {
        await Wait.Milliseconds(MillisecondsUntilBagIsThere);
        // The dialog can be destroyed during the wait, and its button must be left alone then.
        if (!this.Exists())
            return;
        resurrectionButton?.IsBusy = false;
        resurrectionButton?.AllowIf(FindPotion() >= 0, "TEXT_NO_EMBER", Reason.Lack);
    }

    private static void Use()
    {
        if (FindPotion() is >= 0 and var index)
            GameInstance.PlayingCharacterEntity?.CallServerUseItem(index);
    }

    /// <summary>
    /// Gives the index of the first potion, or -1 without a player or a potion. Index 0 is a find,
    /// hence the tests for &gt;= 0.
    /// </summary>
    private static int FindPotion()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return -1;
        for (var i = 0; i < player.NonEquipItems.Count; i++)
        {
            if (player.NonEquipItems[i] is { } entry && entry.NotEmptySlot() && entry.GetUsableItem() is not null && entry.GetItem()?.Id == PotionId)
                return i;
        }
        return -1;
    }
}
