namespace Torvane;

/// <summary>What grows or stands right beside the character and can be worked on, so that its key can be named.</summary>
public partial class BrevantCharacterController
{
    private const double BetweenGlances = 0.2;

    private const float FewStepsToWork = 5;

    private const double BetweenAdvice = 8;

    private double _nextAdvice;
    private HarvestableEntity? _workForTool;
    private double _nextLookForTool;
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

    protected override bool IsAtWork => FindWorkForTool() is not null;

    /// <summary>What the tool in his hand is for, some steps away at most.</summary>
    private HarvestableEntity? FindWorkForTool()
    {
        if (Time.UnscaledNow >= _nextLookForTool)
            (_nextLookForTool, _workForTool) = (Time.UnscaledNow + BetweenGlances, LookForWorkWithTool());
        return _workForTool.Exists() && !_workForTool.IsHideOrDead() ? _workForTool : null;
    }

    private HarvestableEntity? LookForWorkWithTool()
    {
        var (character, nearest) = (PlayingCharacterEntity!, new Nearest<HarvestableEntity>());
        var tool = character.EquipWeapons.GetRightHandWeaponItem()?.WeaponType;
        var count = character.FindPhysicFunctions.OverlapObjects(character.EntityTransform.Position, FewStepsToWork, 1 << CurrentGameInstance.harvestableLayer);
        for (var i = 0; i < count; i++)
        {
            if (FindDamageable<HarvestableEntity>(character, i) is { } work && !work.IsHideOrDead() && Tools.IsFor(work, tool)
                && Vector3.Distance(work.EntityTransform.Position, character.EntityTransform.Position) is var distance && distance < nearest.Length)
                (nearest.Entity, nearest.Length) = (work, distance);
        }
        return nearest.Entity;
    }

    // Most rocks and trees only stand there.
    private bool TellWhereToWork()
    {
        if (!Tools.IsMadeForWork(PlayingCharacterEntity!.EquipWeapons.GetRightHandWeaponItem()?.WeaponType))
            return false;
        if (Time.UnscaledNow >= _nextAdvice && FindWorkForTool() is null)
        {
            _nextAdvice = Time.UnscaledNow + BetweenAdvice;
            ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_NO_WORK_HERE"));
        }
        return true;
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
            ref var nearest = ref Tools.IsInHandFor(work, character) || FindSkillFor(work, character) is not null ? ref ready : ref other;
            if (distance < nearest.Length)
                (nearest.Entity, nearest.Length) = (work, distance);
        }
        return ready.Entity ?? (other.Entity is { } wanted && OpenTasks.Want(wanted, character) ? wanted : null);
    }
}
