namespace Torvane;

/// <summary>
/// Whoever gathers by himself stays where he began, and takes whichever of his tools there is work for. So does whoever is sent to a tree or
/// a boulder.
/// </summary>
public partial class BrevantCharacterController
{
    private const float AroundWorkPlace = 30;
    private const double LookForToolAgainDelay = 0.5;

    private Vector3 _workPlace;
    private byte? _weaponsBeforeWork;
    private double _nextLookForOtherTool;
    private bool _isOtherToolComing;
    private (string Id, bool IsInBag) _triedTool;

    private void BeginWork()
    {
        _triedTool = default;
        if (PlayingCharacterEntity is { } character)
            _workPlace = character.EntityTransform.Position;
    }

    // What he had in hand is what he means to fight with.
    private void EndWork()
    {
        if (_weaponsBeforeWork is { } set)
            TakeInHand(set);
        _weaponsBeforeWork = null;
    }

    // Who fights besides goes wherever that leads him.
    private bool IsNearWorkPlace(Vector3 place) => !autoHarvest || autoCombat || Vector3.Distance(place, _workPlace) < AroundWorkPlace;

    private bool TakesOtherTool(BasePlayerCharacterEntity character)
    {
        if (!autoHarvest || autoCombat)
            return false;
        if (Time.UnscaledNow >= _nextLookForOtherTool)
            (_nextLookForOtherTool, _isOtherToolComing) = (Time.UnscaledNow + LookForToolAgainDelay, IsChangingWeapons || TakeOtherTool(character));
        return _isOtherToolComing;
    }

    /// <param name="work">What he is sent to; otherwise whatever is near.</param>
    private bool TakeOtherTool(BasePlayerCharacterEntity character, HarvestableEntity? work = null)
    {
        for (byte set = 0; set < character.SelectableWeaponSets.Count; set++)
        {
            if (set == character.EquipWeaponSet || !MayTake(character, character.SelectableWeaponSets[set].rightHand, work, isInBag: false))
                continue;
            if (!_isToolInHand && work is null)
                _weaponsBeforeWork ??= character.EquipWeaponSet;
            TakeInHand(set);
            return true;
        }
        if (FindSetForTool(character) is not { } free)
            return false;
        for (var i = 0; i < character.NonEquipItems.Count; i++)
        {
            if (!MayTake(character, character.NonEquipItems[i], work, isInBag: true))
                continue;
            GameInstance.ClientInventoryHandlers?.RequestEquipItem(
                i, InventoryType.EquipWeaponRight, free, ClientInventoryActions.ResponseEquipArmor, ClientInventoryActions.ResponseEquipWeapon);
            return true;
        }
        return false;
    }

    // What didn't come when it was asked for isn't waited for again.
    private bool MayTake(BasePlayerCharacterEntity character, CharacterItem? item, HarvestableEntity? work, bool isInBag)
    {
        if (item?.GetWeaponItem() is not { } tool
            || _triedTool == (item.id, isInBag)
            || !Tools.IsTool(tool.WeaponType)
            || !ReadyWeapons.IsReady(character, item)
            || !item.GetEquipmentItem()!.CanEquip(character, item.level, out _)
            || (work is null ? FindWorkFor<HarvestableEntity>(character, tool.WeaponType, SearchDistance, 0, out _, out _) is null : !Tools.IsFor(work, tool.WeaponType)))
            return false;
        _triedTool = (item.id, isInBag);
        return true;
    }

    // No weapon gives way to a tool: it is needed as soon as a wolf comes.
    private static byte? FindSetForTool(BasePlayerCharacterEntity character)
    {
        for (byte set = 0; set < GameInstance.Singleton.maxEquipWeaponSet; set++)
        {
            if (set >= character.SelectableWeaponSets.Count
                || character.SelectableWeaponSets[set] is var hands
                && (Tools.IsTool(hands.rightHand.GetWeaponItem()?.WeaponType) || hands.rightHand.IsEmptySlot() && hands.leftHand.IsEmptySlot()))
                return set;
        }
        return null;
    }
}
