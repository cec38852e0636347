using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Names what the player has got and should wear: it's of no use in the bag.</summary>
public sealed class WearHint : Component
{
    private const double BetweenLooks = 0.5;

    [Authored] private GameObject hint = null!;
    [Authored] private Label text = null!;

    // Whoever has taken it off again, or has read this and looked into his bag, doesn't want it.
    private readonly HashSet<string> unwanted = [];

    private Advice? advice;
    private double nextLook;
    private CharacterItem? gear;
    private bool isRead;
    private bool isConsidered;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow >= nextLook)
        {
            nextLook = Time.UnscaledNow + BetweenLooks;
            Look();
        }
        hint.SetActive(advice?.MayBeGiven(Unasked.MayTell && hint.Get<Prompt>()!.HasTurn) == true);
        isRead |= hint.ActiveSelf;
    }

    private void Look()
    {
        isConsidered |= isRead && CharacterPopup.Instance is { OpenedPage: CharacterPopup.ECharacterPopupPage.Inventory };
        if (isConsidered && CharacterPopup.Instance is null && gear is not null)
            unwanted.Add(gear.id);
        var found = GameInstance.PlayingCharacterEntity is { } player && player.Exists() ? FindBetter(player) : null;
        if (found?.id == gear?.id)
            return;
        (gear, isRead, isConsidered) = (found, false, false);
        advice = found is null ? null : new Advice($"Wear{found.GetItem()!.Id}");
        text.Text = found is null ? "" : TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_WEAR_THIS"), UICharacterItem.NameOf(found));
    }

    private void NoteWorn(BasePlayerCharacterEntity player)
    {
        for (var i = 0; i < player.EquipItems.Count; i++)
            unwanted.Add(player.EquipItems[i].id);
    }

    // The newest is last. What a character came with can wait, and so can a bow without an arrow.
    private CharacterItem? FindBetter(BasePlayerCharacterEntity player)
    {
        NoteWorn(player);
        var own = player.GetDatabase() as PlayerCharacter;
        for (var i = player.NonEquipItems.Count - 1; i >= 0; i--)
        {
            if (!unwanted.Contains(player.NonEquipItems[i].id)
                && BetterGear.IsBetter(player.NonEquipItems[i], player)
                && ReadyWeapons.HasAmmo(player, player.NonEquipItems[i])
                && player.NonEquipItems[i].GetItem() is BaseItem item
                && (own is null || !Array.Exists(own.StartItems, start => start.item == item)))
                return player.NonEquipItems[i];
        }
        return null;
    }
}
