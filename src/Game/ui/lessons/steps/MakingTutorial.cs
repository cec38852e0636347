using Brevant;

namespace Torvane;

/// <summary>The thing at one place of the fire's list is made, and then worn, if it can be.</summary>
public abstract class MakingTutorial<TState>(TutorialPanel tutorialPanel, TutorialType tutorialType, int craftIndex, string? itemEquipId = null)
    : CampfireTutorial<TState>(tutorialPanel, tutorialType) where TState : struct, Enum
{
    private const double LongestAnswer = 2;

    private TState AfterMaking => itemEquipId is null ? End : states[^2];

    protected override void AddStates()
    {
        AddFireStates(states[1], states[2], AfterMaking);
        if (itemEquipId is not null)
            On(AfterMaking, () => ShowUse(itemEquipId).Forget(EndLessons));
    }

    /// <summary>
    /// Whoever has looked into his bag, or carries weapons or wears clothes that he didn't come with, needn't be shown how. Nobody
    /// who has fought wolves is praised for a stick.
    /// </summary>
    private static bool HasFoundOut(string itemId) =>
        FoundOut.Knows(FoundOut.Bag)
        || (GameInstance.Items.GetValueOrDefault(BaseGameData.MakeDataId(itemId)) is IWeaponItem ? Outfit.IsArmed : Outfit.HasNewClothes);

    private async Task ShowUse(string itemId)
    {
        await Soon(() => IsInBag(itemId));
        // Whoever was killed with it in his hand goes on.
        if (await IsStillHere() && IsInBag(itemId) && !HasFoundOut(itemId))
            Say(AfterMaking, () => Wear(itemId).Forget(EndLessons));
        else
            state.Change(End);
    }

    private Task Wear(string itemId)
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
            state.Change(End);
        });
    }

    /// <summary>Weapons that had to make room are one key away then, not at the bottom of the bag.</summary>
    private async Task KeepAtHand(string[] weapons)
    {
        if (GameInstance.PlayingCharacter is not { } player)
            return;
        var other = (byte)((player.EquipWeaponSet + 1) % GameInstance.Singleton.maxEquipWeaponSet);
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
        // Nobody goes on with the worse one.
        if (player.SelectableWeaponSets.ElementAtOrDefault(other) is { } before && Strength(before) > Strength(player.EquipWeapons))
            GameInstance.ClientInventoryHandlers?.RequestSwitchEquipWeaponSet(
                new RequestSwitchEquipWeaponSetMessage { equipWeaponSet = other }, ClientInventoryActions.ResponseSwitchEquipWeaponSet);
    }

    private static float Strength(EquipWeapons weapons)
    {
        var damage = weapons.rightHand.GetWeaponItem().GetDamageAmount(1, 1).Value;
        return damage.min + damage.max;
    }

    private async Task Soon(Func<bool> hasCome)
    {
        var latest = Time.Now + LongestAnswer;
        await Wait.Until(() => hasCome() || Time.Now > latest, UntilLeft);
    }

    protected override void Lead(CraftPopup craftPopup) =>
        OnCraftItem(craftIndex, craftPopup, () =>
        {
            LeaveFire(craftPopup);
            OnOrdered();
        }).Forget(EndLessons);

    protected virtual void OnOrdered() { }
}
