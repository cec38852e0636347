using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Tells beginners what to do with clothes that they have just got: they are of no use in the bag.</summary>
public sealed class WearHint : Component
{
    private const double BetweenLooks = 0.5;

    [Authored] private GameObject hint = null!;
    [Authored] private Label text = null!;
    [Authored] private int endLevel;

    private Advice advice = null!;
    private double nextLook;
    private BaseItem? clothes;

    protected override void OnStarted() => advice = new("ToldWear");

    protected override void OnFrame()
    {
        if (!advice.IsOver && Time.UnscaledNow >= nextLook)
        {
            nextLook = Time.UnscaledNow + BetweenLooks;
            clothes = GameInstance.PlayingCharacterEntity is { } player && player.Exists() && player.Level < endLevel ? FindClothes(player) : null;
            if (clothes is not null)
                text.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_WEAR_THIS"), clothes.Title);
        }
        hint.SetActive(advice.MayBeGiven(clothes is not null && Unasked.MayTell && hint.Get<Prompt>()!.HasTurn));
    }

    // Nobody takes off anything for it, and what a character came with can wait.
    private static BaseItem? FindClothes(BasePlayerCharacterEntity player)
    {
        var own = player.GetDatabase() as PlayerCharacter;
        for (var i = player.NonEquipItems.Count - 1; i >= 0; i--)
        {
            if (player.NonEquipItems[i].GetArmorItem() is BaseItem item and IArmorItem armor
                && armor.Requirement.level <= player.Level
                && IsPlaceFree(player, armor)
                && (own is null || !Array.Exists(own.StartItems, start => start.item == item)))
                return item;
        }
        return null;
    }

    private static bool IsPlaceFree(BasePlayerCharacterEntity player, IArmorItem armor)
    {
        for (var i = 0; i < player.EquipItems.Count; i++)
        {
            if (player.EquipItems[i].GetArmorItem()?.GetEquipPosition() == armor.GetEquipPosition())
                return false;
        }
        return true;
    }
}
