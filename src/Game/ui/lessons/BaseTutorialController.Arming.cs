namespace Torvane;

public abstract partial class BaseTutorialController
{
    private const double LongestAnswer = 2;

    /// <summary>Weapons that had to make room are one key away then, not at the bottom of the bag.</summary>
    protected Task PutOn(string itemId, Action<bool> then)
    {
        var hands = GameInstance.PlayingCharacter?.EquipWeapons ?? new EquipWeapons();
        string[] held = [hands.rightHand.id, hands.leftHand.id];
        return OnUseItem(itemId, true, async isWorn =>
        {
            if (isWorn)
            {
                await Soon(() => !IsInBag(itemId));
                await KeepAtHand(held);
            }
            then(isWorn);
        });
    }

    protected static byte FindOtherSet(IPlayerCharacterData player) =>
        (byte)((player.EquipWeaponSet + 1) % GameInstance.Singleton.maxEquipWeaponSet);

    protected async Task Soon(Func<bool> hasCome)
    {
        var latest = Time.Now + LongestAnswer;
        await Wait.Until(() => hasCome() || Time.Now > latest, UntilLeft);
    }

    private async Task KeepAtHand(string[] weapons)
    {
        if (GameInstance.PlayingCharacter is not { } player)
            return;
        var other = FindOtherSet(player);
        if (player.SelectableWeaponSets.ElementAtOrDefault(other) is { } taken && (taken.rightHand.NotEmptySlot() || taken.leftHand.NotEmptySlot()))
            return;
        foreach (var id in weapons)
        {
            if (string.IsNullOrEmpty(id) || player.IndexOfNonEquipItem(id) is not (>= 0 and var index))
                continue;
            GameInstance.ClientInventoryHandlers?.RequestEquipItem(
                player, index, other, ClientInventoryActions.ResponseEquipArmor, ClientInventoryActions.ResponseEquipWeapon);
            await Soon(() => player.IndexOfNonEquipItem(id) < 0);
        }
    }
}
