using Brevant;

namespace Torvane;

/// <summary>The thing at one place of the fire's list is made, and then worn, if it can be.</summary>
public abstract class MakingTutorial<TState>(TutorialPanel tutorialPanel, TutorialType tutorialType, int craftIndex, string? itemEquipId = null)
    : CampfireTutorial<TState>(tutorialPanel, tutorialType) where TState : struct, Enum
{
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

    private Task Wear(string itemId) => PutOn(itemId, isWorn =>
    {
        if (isWorn)
            TakeBetterInHand();
        state.Change(End);
    });

    /// <summary>Nobody goes on with the worse one.</summary>
    private static void TakeBetterInHand()
    {
        if (GameInstance.PlayingCharacter is not { } player)
            return;
        var other = FindOtherSet(player);
        if (player.SelectableWeaponSets.ElementAtOrDefault(other) is { } before && Strength(before) > Strength(player.EquipWeapons))
            GameInstance.ClientInventoryHandlers?.RequestSwitchEquipWeaponSet(
                new RequestSwitchEquipWeaponSetMessage { equipWeaponSet = other }, ClientInventoryActions.ResponseSwitchEquipWeaponSet);
    }

    private static float Strength(EquipWeapons weapons)
    {
        var damage = weapons.rightHand.GetWeaponItem().GetDamageAmount(1, 1).Value;
        return damage.min + damage.max;
    }

    protected override void Lead(CraftPopup craftPopup) =>
        OnCraftItem(craftIndex, craftPopup, () =>
        {
            LeaveFire(craftPopup);
            OnOrdered();
        }).Forget(EndLessons);

    protected virtual void OnOrdered() { }
}
