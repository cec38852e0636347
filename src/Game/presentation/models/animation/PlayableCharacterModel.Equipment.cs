/*
 * Picks the weapon set in use, tells Behaviour of it at once, and passes it to the base class now
 * or in the middle of a sheathing or drawing clip. SetEquipItems compares the set with
 * _oldEquipWeapons to decide which. A visible change runs ChangeRoutine, with Apply also given as
 * the callback for being cut short, so the weapons change even if a blow interrupts.
 * SetNewEquipWeapons then stores the set for the next comparison.
 */
namespace Torvane;

// Weapons change places while the hand is there.
public partial class PlayableCharacterModel
{
    private WeaponType? _equippedWeaponType;
    private EquipWeapons? _oldEquipWeapons;

    public override void SetEquipItems(
        IList<CharacterItem>? equipItems,
        IList<EquipWeapons>? selectableWeaponSets,
        byte equipWeaponSet,
        bool isWeaponsSheathed
    )
    {
        // Stays empty when weapons are sheathed or there are no sets, so both hands count as bare.
        var newEquipWeapons = new EquipWeapons();
        if (!isWeaponsSheathed && selectableWeaponSets is { Count: > 0 })
        {
            if (equipWeaponSet >= selectableWeaponSets.Count)
            {
                // Copied before it is filled up, so the caller's list keeps its length. Set 2 of a
                // list of one gets two empty sets added.
                selectableWeaponSets = [.. selectableWeaponSets];
                while (equipWeaponSet >= selectableWeaponSets.Count)
                    selectableWeaponSets.Add(new EquipWeapons());
            }
            newEquipWeapons = selectableWeaponSets[equipWeaponSet];
        }
        var rightHand = newEquipWeapons.rightHand.GetWeaponItem();
        var leftHand = newEquipWeapons.leftHand.GetWeaponItem();
        _equippedWeaponType = (rightHand ?? leftHand)?.WeaponType;
        // A weapon held only in the left hand is passed in the first place too.
        Behaviour.SetEquipWeapons(rightHand ?? leftHand, leftHand, newEquipWeapons.leftHand.GetShieldItem());

        // The first set has nothing before it and is compared with itself, so it isn't taken for a
        // change.
        _oldEquipWeapons ??= newEquipWeapons;
        var isDiffer = newEquipWeapons.IsDiffer(_oldEquipWeapons, out var rightIsDiffer, out var leftIsDiffer);
        // In the first second after creation or a switch of models, weapons appear without being
        // drawn.
        if (!isDiffer || Time.UnscaledNow - SwitchedTime < 1)
            Apply();
        else
            StartActionCoroutine(ChangeRoutine(newEquipWeapons, rightIsDiffer, isWeaponsSheathed, Apply), Apply);

        void Apply() => SetNewEquipWeapons(newEquipWeapons, equipItems, selectableWeaponSets, equipWeaponSet, isWeaponsSheathed);
    }

    public void SetNewEquipWeapons(
        EquipWeapons? newEquipWeapons,
        IList<CharacterItem>? equipItems,
        IList<EquipWeapons>? selectableWeaponSets,
        byte equipWeaponSet,
        bool isWeaponsSheathed
    )
    {
        // A clone, so that later changes to the caller's object don't hide a difference. Null
        // keeps the set before.
        if (newEquipWeapons is not null)
            _oldEquipWeapons = newEquipWeapons.Clone();
        base.SetEquipItems(equipItems, selectableWeaponSets, equipWeaponSet, isWeaponsSheathed);
    }

    private IEnumerator<Wait> ChangeRoutine(EquipWeapons newEquipWeapons, bool rightIsDiffer, bool isWeaponsSheathed, Action apply)
    {
        // One clip serves both hands; the right one decides if both differ.
        var (state, rate) = GetHolsterState(newEquipWeapons, !rightIsDiffer, isWeaponsSheathed);
        var duration = state.clip is null ? 0 : Behaviour.PlayAction(state, 1);
        // The rate is the share of the clip before the swap: 1 second at 0.4 swaps after 0.4 and
        // ends 0.6 later. Without a clip the swap is immediate.
        var delay = duration * rate;
        if (delay > 0)
            yield return Seconds(delay);
        // From here on the swap is done, and cutting the rest of the clip short must not do it
        // again.
        _onStopAction = null;
        apply();
        if (duration > delay)
            yield return Seconds(duration - delay);
        _isDoingAction = false;
    }

    // An empty hand puts away what it held; else it draws the new weapon.
    private (ActionState State, float Rate) GetHolsterState(EquipWeapons newEquipWeapons, bool isLeftHand, bool isWeaponsSheathed)
    {
        var newItem = isLeftHand ? newEquipWeapons.leftHand : newEquipWeapons.rightHand;
        var isSheath = isWeaponsSheathed || newItem.IsEmptySlot();
        // What is put away is found in the old set, as the new slot may be empty. This needs
        // _oldEquipWeapons to be still unchanged, so it runs before apply.
        var item = !isSheath ? newItem : isLeftHand ? _oldEquipWeapons!.leftHand : _oldEquipWeapons!.rightHand;
        if (item.GetWeaponItem()?.WeaponType is { } type && TryGetWeaponAnimations(type.DataId, out var anims))
        {
            var own = Choose(isLeftHand ? anims.leftHandWeaponSheathingAnimation : anims.rightHandWeaponSheathingAnimation);
            if (own.State.clip is not null)
                return own;
        }
        return Choose(
            !isLeftHand ? defaultAnimations.rightHandWeaponSheathingAnimation
            : item.GetShieldItem() is not null ? defaultAnimations.leftHandShieldSheathingAnimation
            : defaultAnimations.leftHandWeaponSheathingAnimation
        );

        (ActionState State, float Rate) Choose(in HolsterAnimation animation) =>
            isSheath ? (animation.sheathState, animation.sheathedDurationRate) : (animation.unsheathState, animation.unsheathedDurationRate);
    }
}
