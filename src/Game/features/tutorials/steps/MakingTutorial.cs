/*
 * Fills in the fire lesson of CampfireTutorial for one entry of the craft list. AddStates sets up
 * the telling, the making and, if an item id was given, the wearing. Lead is called when the fire
 * is opened and guides the player to the entry at craftIndex.
 */
using Brevant;

namespace Torvane;

/// <summary>The thing at one place of the fire's list is made, and then worn, if it can be.</summary>
public abstract class MakingTutorial<TState>(TutorialPanel tutorialPanel, TutorialType tutorialType, int craftIndex, string? itemEquipId = null)
    : CampfireTutorial<TState>(tutorialPanel, tutorialType) where TState : struct, Enum
{
    /// <summary>
    /// With an item to wear, the last state but one does the wearing: index 3 of five states.
    /// Without one, making leads straight to End.
    /// </summary>
    private TState AfterMaking => itemEquipId is null ? End : states[^2];

    // Nobody should lose his shield by being taught.
    private bool WouldEmptyOtherHand =>
        GameInstance.Items.GetValueOrDefault(BaseGameData.MakeDataId(itemEquipId!)) is IWeaponItem weapon
        && weapon.GetEquipType() == WeaponItemEquipType.TwoHand
        && GameInstance.PlayingCharacter?.EquipWeapons.NotEmptyLeftHandSlot() == true;

    protected override void AddStates()
    {
        AddFireStates(states[1], states[2], AfterMaking);
        if (itemEquipId is not null)
        {
            On(AfterMaking, () =>
            {
                // A two-handed weapon is not put on while the left hand holds something; the
                // lesson ends instead.
                if (WouldEmptyOtherHand)
                    state.Change(End);
                else
                    Say(AfterMaking, () => OnUseItem(itemEquipId, true, _ => state.Change(End)).Forget());
            });
        }
    }

    protected override void Lead(CraftPopup craftPopup) =>
        OnCraftItem(craftIndex, craftPopup, () =>
        {
            // Closes the popup and stops listening for the fire before OnOrdered runs, so a
            // subclass's follow-up starts with the fire's work cleared away.
            LeaveFire(craftPopup);
            OnOrdered();
        }).Forget();

    protected virtual void OnOrdered() { }
}
