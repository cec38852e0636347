using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Below a bag that nothing has made larger yet it says what would: a satchel that lies in it unused, or else one that can be made.</summary>
public sealed class MorePlaces : Component
{
    [Authored] private Toggle all = null!;
    [Authored] private GameObject hint = null!;
    [Authored] private Label words = null!;

    private (BaseItem? Unused, string? Language) told;

    protected override void OnFrame()
    {
        var player = GameInstance.PlayingCharacterEntity;
        hint.SetActive(all.IsOn && player is not null && player.CachedData.LimitItemSlot == GameInstance.Singleton.baseSlotLimit);
        if (!hint.ActiveSelf)
            return;
        var now = (FindUnused(player!), LanguageManager.CurrentLanguageKey);
        if (told == now)
            return;
        told = now;
        var texts = LocalizeManager.Instance;
        words.Text = now.Item1 is { } bag ? TextFormat.Format(texts.GetText("TEXT_USE_BAG"), bag.Title) : texts.GetText("TEXT_MORE_PLACES");
    }

    private static BaseItem? FindUnused(BasePlayerCharacterEntity player)
    {
        for (var i = 0; i < player.NonEquipItems.Count; i++)
        {
            if (player.NonEquipItems[i].GetItem() is BagItem bag)
                return bag;
        }
        return null;
    }
}
