namespace Torvane;

/// <summary>What trees, rocks and herbs are worked with.</summary>
internal static class Tools
{
    /// <summary>Whether anything at all is worked with it.</summary>
    public static bool IsTool(WeaponType? weaponType)
    {
        foreach (var harvestable in GameInstance.Harvestables.Values)
        {
            if (IsFor(harvestable, weaponType))
                return true;
        }
        return false;
    }

    /// <summary>Rather than for a fight: what does a work best is named first there.</summary>
    public static bool IsMadeForWork(WeaponType? weaponType) =>
        weaponType.Exists() && GameInstance.Harvestables.Values.Any(work => FindBest(work) == weaponType);

    public static WeaponType? FindBest(Harvestable? work) => work is { harvestEffectivenesses: [{ weaponType: { } best }, ..] } ? best : null;

    public static bool IsFor(HarvestableEntity work, WeaponType? weaponType) => IsFor(work.harvestable, weaponType);

    public static bool IsInHandFor(HarvestableEntity work, BasePlayerCharacterEntity character) =>
        IsFor(work, character.EquipWeapons.GetRightHandWeaponItem()?.WeaponType);

    /// <summary>With the button that shows it, if the character has it with him.</summary>
    public static (string Title, string Button) FindFor(HarvestableEntity work, BasePlayerCharacterEntity character)
    {
        foreach (var set in character.SelectableWeaponSets)
        {
            if (set.rightHand.GetWeaponItem() is { } ready && IsFor(work, ready.WeaponType))
                return (((BaseItem)ready).Title, "SwitchEquipWeaponSet");
        }
        foreach (var item in FindCarried(character))
        {
            if (IsFor(work, item.WeaponType))
                return (((BaseItem)item).Title, "Bag");
        }
        return (work.harvestable.harvestEffectivenesses[0].weaponType?.Title ?? "", "");
    }

    /// <summary>Weapons among them, but none that he has put away at home.</summary>
    public static IEnumerable<IWeaponItem> FindCarried(BasePlayerCharacterEntity character) =>
        character.NonEquipItems.Concat(character.SelectableWeaponSets.SelectMany(set => new[] { set.rightHand, set.leftHand }))
            .Select(item => item?.GetItem())
            .OfType<IWeaponItem>();

    /// <summary>What a task can't be done without, and whether the character has it or something else that will do.</summary>
    public static (WeaponType Tool, bool IsCarried)? FindNeeded(in QuestTask task, BasePlayerCharacterEntity character)
    {
        WeaponType? needed = null;
        foreach (var work in GameInstance.Harvestables.Values)
        {
            if (!IsWorkOf(task, work) || FindBest(work) is not { } best)
                continue;
            foreach (var carried in FindCarried(character))
            {
                if (IsFor(work, carried.WeaponType))
                    return (best, true);
            }
            needed ??= best;
        }
        return needed is null ? null : (needed, false);
    }

    private static bool IsWorkOf(in QuestTask task, Harvestable work)
    {
        if (task.taskType == QuestTaskType.Harvest)
            return task.Harvestable == work;
        if (task.taskType != QuestTaskType.CollectItem || task.itemAmount.item is not { } item)
            return false;
        foreach (var way in work.harvestEffectivenesses)
        {
            if (way.items is { } given && Array.Exists(given, drop => drop.item == item))
                return true;
        }
        return false;
    }

    private static bool IsFor(Harvestable? harvestable, WeaponType? weaponType)
    {
        if (!weaponType.Exists() || !harvestable.Exists())
            return false;
        foreach (var effectiveness in harvestable.harvestEffectivenesses)
        {
            if (effectiveness.weaponType.Exists() && effectiveness.weaponType.Id == weaponType.Id)
                return true;
        }
        return false;
    }
}
