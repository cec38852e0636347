namespace Torvane;

/// <summary>What grows or stands right beside the character and can be worked on, so that its key can be named.</summary>
public partial class BrevantCharacterController
{
    private const double BetweenGlances = 0.2;

    private HarvestableEntity? _workAtHand;
    private double _nextGlance;

    public override bool ShouldShowPickUpButtons() => FindNextToTake() is not null;

    /// <summary>What can be worked on as he stands there comes before what takes another tool. That one only counts if a quest wants it.</summary>
    public HarvestableEntity? FindWorkAtHand()
    {
        if (Time.UnscaledNow >= _nextGlance)
            (_nextGlance, _workAtHand) = (Time.UnscaledNow + BetweenGlances, LookForWork());
        return _workAtHand.Exists() && !_workAtHand.IsHideOrDead() ? _workAtHand : null;
    }

    /// <summary>What the tool in hand is for.</summary>
    public bool IsReadyFor(HarvestableEntity work) => PlayingCharacterEntity is { } character && Tools.IsInHandFor(work, character);

    /// <summary>With the button that shows it, if the character has it with him.</summary>
    public (string Title, string Button) FindToolFor(HarvestableEntity work)
    {
        var character = PlayingCharacterEntity!;
        foreach (var set in character.SelectableWeaponSets)
        {
            if (set.rightHand.GetWeaponItem() is { } ready && Tools.IsFor(work, ready.WeaponType))
                return (((BaseItem)ready).Title, "SwitchEquipWeaponSet");
        }
        foreach (var item in Tools.FindCarried(character))
        {
            if (Tools.IsFor(work, item.WeaponType))
                return (((BaseItem)item).Title, "Bag");
        }
        return (work.harvestable.harvestEffectivenesses[0].weaponType?.Title ?? "", "");
    }

    internal HarvestableEntity? FindPlantAtHand() =>
        FindWorkAtHand() is { } plant && FindSkillFor(plant, PlayingCharacterEntity!) is not null ? plant : null;

    private HarvestableEntity? LookForWork()
    {
        if (PlayingCharacterEntity is not { IsInSafeArea: false } character || character.IsDead() || IsFightNear())
            return null;
        var (ready, other) = (new Nearest<HarvestableEntity>(), new Nearest<HarvestableEntity>());
        var count = character.FindPhysicFunctions.OverlapObjects(character.EntityTransform.Position, BlowReach, 1 << CurrentGameInstance.harvestableLayer);
        for (var i = 0; i < count; i++)
        {
            if (FindDamageable<HarvestableEntity>(character, i) is not { } work || work.IsHideOrDead())
                continue;
            var distance = Vector3.Distance(work.EntityTransform.Position, character.EntityTransform.Position);
            ref var nearest = ref IsReadyFor(work) || FindSkillFor(work, character) is not null ? ref ready : ref other;
            if (distance < nearest.Length)
                (nearest.Entity, nearest.Length) = (work, distance);
        }
        return ready.Entity ?? (other.Entity is { } wanted && IsWantedByQuest(wanted, character) ? wanted : null);
    }

    private static bool IsWantedByQuest(HarvestableEntity work, BasePlayerCharacterEntity character)
    {
        for (var i = 0; i < character.Quests.Count; i++)
        {
            if (character.Quests[i] is { isComplete: false } entry
                && Brevant.QuestPlaces.Of(entry) is { Place: not null, IsWanted: { } isWanted }
                && isWanted(work))
                return true;
        }
        return false;
    }
}
