namespace Torvane;

/// <summary>Nobody strikes from a safe area. Whoever is asked to while a friend is attacked before it steps out first.</summary>
public partial class BrevantCharacterController
{
    private const float PastHim = 1; // metres; he may stand on its very edge

    private BaseMonsterCharacterEntity? _foeOutside;
    private Action? _pressedInside;

    /// <param name="press">What is done once he is outside.</param>
    private bool StepsOutToHelp(Action press)
    {
        if (autoCombat || PlayingCharacterEntity is not { IsInSafeArea: true } || FindFoeOutside() is not { } foe)
            return false;
        EndWay();
        _isFollowingTarget = false;
        (_foeOutside, _pressedInside) = (foe, press);
        return true;
    }

    private static bool IsRefusedInside(string skillId) =>
        GameInstance.Skills.TryGetValue(BaseGameData.MakeDataId(skillId), out var skill) && skill is { IsForEnemies: true, canUseInSafeZone: false };

    private void StepOut()
    {
        if (_pressedInside is not { } press)
            return;
        var foe = _foeOutside!;
        var isOver = !IsStillOutside(foe) || IsSteering || _isFollowingTarget || _destination is not null || _placeAfterBlow is not null || _isLed;
        if (!isOver && PlayingCharacterEntity!.IsInSafeArea)
        {
            UpdateTargetEntityPosition(EntityTransform.Position, foe.EntityTransform.Position, StoppingDistance - PastHim);
            return;
        }
        (_foeOutside, _pressedInside) = (null, null);
        if (isOver)
            return;
        Stop();
        _choice.Make(foe);
        Mark(foe); // until a moment ago he could be hurt by nobody in there, and so he isn't among the others yet
        press();
    }

    private BaseMonsterCharacterEntity? FindFoeOutside()
    {
        var (nearest, least) = ((BaseMonsterCharacterEntity?)null, FarthestHelp);
        var count = _physicFunctions.OverlapObjects(EntityTransform.Position, FarthestHelp, 1 << CurrentGameInstance.monsterLayer);
        for (var i = 0; i < count; i++)
        {
            if (_physicFunctions.GetOverlapObject(i).Get<IGameEntity>()?.Entity is BaseMonsterCharacterEntity beast
                && IsHuntingFriend(beast)
                && IsStillOutside(beast)
                && Vector3.Distance(beast.EntityTransform.Position, EntityTransform.Position) is var distance
                && distance < least)
                (nearest, least) = (beast, distance);
        }
        return nearest;
    }

    private static bool IsStillOutside(BaseMonsterCharacterEntity beast) =>
        beast.Exists() && !beast.IsHideOrDead() && beast is { IsInSafeArea: false, IsImmune: false } && !IsHarmless(beast);
}
