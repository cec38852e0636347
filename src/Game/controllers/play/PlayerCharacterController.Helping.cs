namespace Torvane;

/// <summary>What the character does for friends: calling the fallen back, and healing whoever needs it most.</summary>
public partial class PlayerCharacterController
{
    private const float NeedsItHimself = 0.5f;
    private const float HardlyHurt = 0.9f; // while a friend needs it more

    // Whom the player may have meant.
    private const float InSight = 40;

    // In place of whoever is chosen.
    private BaseCharacterEntity? _healed;

    /// <summary>Whom a press or a click would call back to life; nobody if the character doesn't know how.</summary>
    public BasePlayerCharacterEntity? FindFallen() => FindRaising(out _) is null ? null : FindNearestFallen();

    /// <summary>Whom he is calling back just now.</summary>
    public BasePlayerCharacterEntity? FindCalled() =>
        PlayingCharacterEntity is { } character ? SimpleResurrectionSkill.FindCalled(character) : null;

    /// <summary>Whole seconds until he can call anybody again.</summary>
    public int FindTimeUntilCall()
    {
        var character = PlayingCharacterEntity!;
        return FindRaising(out _) is { } skill && character.IndexOfSkillUsage(SkillUsageType.Skill, skill.DataId) is >= 0 and var index
            ? Numbers.CeilToInt(character.SkillUsages[index].coolDownRemainsDuration)
            : 0;
    }

    /// <summary>False if there is nothing to do for him.</summary>
    public bool CallBack(BasePlayerCharacterEntity? fallen)
    {
        if (FindCalled() is { } called && called == fallen)
            return true;
        if (!fallen.Exists() || !fallen.IsDead() || FindRaising(out var level) is not { } skill)
            return false;
        SelectedEntity = fallen;
        SetQueueUsingSkill(default, skill, level);
        return true;
    }

    // Friends fall among foes, and a click on a friend's name isn't meant for those.
    private bool CanCallBack(BasePlayerCharacterEntity? fallen) =>
        fallen.Exists() && fallen.IsDead() && fallen.IsAlly(PlayingCharacterEntity!.GetInfo()) && FindRaising(out _) is not null;

    /// <summary>Whom the skill would heal now: whoever is chosen, as long as there is something to heal, else whoever needs it most.</summary>
    public BaseCharacterEntity? FindHealed(BaseSkill skill, int level)
    {
        if (skill is not Skill { HealsAllies: true })
            return null;
        var character = PlayingCharacterEntity!;
        return SelectedGameEntity is BasePlayerCharacterEntity chosen && !chosen.IsDead() && ShareOfLife(chosen) < 1 && chosen.IsAlly(character.GetInfo())
            ? chosen
            : FindWounded(skill.GetCastDistance(character, level, _isLeftHandAttacking)) ?? (BaseCharacterEntity)character;
    }

    // Unless he is in need himself.
    private BasePlayerCharacterEntity? FindWounded(float reach)
    {
        var character = PlayingCharacterEntity!;
        var (wounded, least) = ((BasePlayerCharacterEntity?)null, ShareOfLife(character));
        if (least < NeedsItHimself || PlayersNearby() is not { } players)
            return null;
        foreach (var player in players)
        {
            if (!player.IsDead()
                && ShareOfLife(player) is var share
                && share < least
                && player.IsAlly(character.GetInfo())
                && character.IsGameEntityInDistance(player, reach, true))
                (wounded, least) = (player, share);
        }
        return wounded;
    }

    // Nobody within reach is worse off than he. The player is told why it's wasted, or why it heals himself.
    private bool IsWastedOnHimself(BasePlayerCharacterEntity character)
    {
        var own = ShareOfLife(character);
        if (own >= NeedsItHimself && FindWorseOffFriend(character, own) is not null)
        {
            TellTooFar();
            return own >= HardlyHurt;
        }
        if (own >= 1)
            ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_NOBODY_HURT"));
        return own >= 1;
    }

    // To who is worse off than he, but nobody who steers or stands before a wall is sent anywhere.
    private bool GoesUpToHeal(BasePlayerCharacterEntity character)
    {
        var own = ShareOfLife(character);
        if (own < NeedsItHimself
            || autoCombat
            || autoHarvest
            || ReadMoveDirection() != Vector3.Zero
            || FindWorseOffFriend(character, own) is not { } friend
            || Vector3.Distance(friend.EntityTransform.Position, EntityTransform.Position) > InSight
            || IsHeldUp(EntityTransform.Position, LongestStand))
            return false;
        _isFollowingTarget = false;
        GetUseSkillDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        UpdateTargetEntityPosition(EntityTransform.Position, friend.EntityTransform.Position, reach);
        return true;
    }

    // The nearest of those out of reach.
    private BasePlayerCharacterEntity? FindWorseOffFriend(BasePlayerCharacterEntity character, float own)
    {
        var (nearest, least) = ((BasePlayerCharacterEntity?)null, float.PositiveInfinity);
        foreach (var identity in character.CurrentGameManager.Assets.SpawnedObjects)
        {
            if (identity.Get<BasePlayerCharacterEntity>() is { } player
                && !player.IsDead()
                && ShareOfLife(player) < own
                && player.IsAlly(character.GetInfo())
                && Vector3.Distance(player.EntityTransform.Position, EntityTransform.Position) is var distance
                && distance < least
                && (character.PartyId > 0 && player.PartyId == character.PartyId || distance < InSight))
                (nearest, least) = (player, distance);
        }
        return nearest;
    }

    private BasePlayerCharacterEntity? FindNearestFallen()
    {
        if (PlayersNearby() is not { } players)
            return null;
        var (nearest, least) = ((BasePlayerCharacterEntity?)null, float.MaxValue);
        foreach (var player in players)
        {
            var distance = Vector3.DistanceSquared(player.EntityTransform.Position, EntityTransform.Position);
            if (distance < least && player.IsDead() && player.IsAlly(PlayingCharacterEntity!.GetInfo()))
                (nearest, least) = (player, distance);
        }
        return nearest;
    }

    private SimpleResurrectionSkill? FindRaising(out int level)
    {
        level = 0;
        if (PlayingCharacterEntity is not { } character || character.IsDead())
            return null;
        foreach (var (skill, known) in character.CachedData.Skills)
        {
            if (known > 0 && skill is SimpleResurrectionSkill raising)
            {
                level = known;
                return raising;
            }
        }
        return null;
    }

    private static float ShareOfLife(BaseCharacterEntity character) => character.CurrentHp / (float)Math.Max(1, character.MaxHp);
}
