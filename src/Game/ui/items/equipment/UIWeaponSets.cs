namespace Torvane;

/// <summary>The weapons in hand, and those that a click takes in hand.</summary>
public partial class UIWeaponSets : UIBase
{
    public UIWeaponSet? currentWeaponSet;
    public UIWeaponSet[] otherWeaponSets = [];

    /// <summary>Seen once there are other weapons to take in hand.</summary>
    public GameObject? choice;

    private BasePlayerCharacterEntity? followed;

    public void UpdateOwningCharacterData()
    {
        if (GameInstance.PlayingCharacter is { } character)
            UpdateData(character);
    }

    public void UpdateData(IPlayerCharacterData playerCharacter)
    {
        var (sets, current, shown) = (playerCharacter.SelectableWeaponSets, playerCharacter.EquipWeaponSet, 0);
        currentWeaponSet?.SetData(this, current, Find(current));
        for (byte set = 0; set < GameInstance.Singleton.maxEquipWeaponSet; set++)
        {
            var place = set == current ? currentWeaponSet : shown < otherWeaponSets.Length ? otherWeaponSets[shown++] : null;
            if (set != current)
                place?.SetData(this, set, Find(set));
            place?.Transform.SiblingIndex = int.MaxValue; // in the same order as in the bag, whichever is in hand
        }
        choice?.SetActive(
            Array.Exists(otherWeaponSets, other => other.EquipWeapons is { } hands && (hands.rightHand.NotEmptySlot() || hands.leftHand.NotEmptySlot())));

        EquipWeapons Find(int set) => set < sets.Count ? sets[set] : new EquipWeapons();
    }

    public void ChangeWeaponSet(byte index) => BasePlayerCharacterController.Singleton?.TakeInHand(index);

    protected override void OnEnabled()
    {
        UpdateOwningCharacterData();
        followed = GameInstance.PlayingCharacterEntity;
        followed?.onRecached += UpdateOwningCharacterData;
    }

    protected override void OnDisabled()
    {
        followed?.onRecached -= UpdateOwningCharacterData;
        followed = null;
    }
}
