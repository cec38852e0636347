namespace Torvane;

// Of several who fight it none is forgotten: its heavy blows are for one after the other, it rests less, and when one has fallen or
// got away, it turns to the next. Whoever strikes it at hand keeps it, though: that is what a blade does for a bow. A cry that draws it
// comes before all that.
public partial class MonsterActivityComponent
{
    private const double Remembers = 4;
    private const float Farthest = 14;

    private const float StillThere = 22; // with a bow, too
    private const int MostAtIt = 5;

    /// <summary>What it has while several fight it, a level for each but the first.</summary>
    public StatusEffect? cornered;

    /// <summary>What it has then in place of any longer daze after a blow that hit nobody. Whoever has this also strikes on without a pause: it would fall to several before it had done anything.</summary>
    public StatusEffect? dazeAmongSeveral;

    private const double BetweenBreaks = 6;
    private const double LooksForArchers = 0.5;
    private const double BetweenRuns = 12;
    private const float StaysAtArcher = 5; // common blows don't draw it back at once

    private double _breaksAgainAt;
    private double _runsAgainAt;
    private double _renewsAt;
    private DamageableEntity? _struckLast;
    private bool _hasGivenUpOne; // two who can't be reached would keep it for ever
    private BaseCharacterEntity? _drawnBy;
    private double _drawnUntil;

    private bool HasLostTarget => !Entity.TryGetTargetEntity(out DamageableEntity? target) || target.IsInSafeArea || target.IsHideOrDead();

    private bool IsDrawn => Time.UnscaledNow < _drawnUntil && Entity.GetTargetEntity() == _drawnBy && !HasLostTarget;

    /// <summary>Clients know it, too.</summary>
    public bool IsCornered => cornered.Exists() && Entity.IndexOfBuff(BuffType.StatusEffect, cornered.DataId) >= 0;

    // Of each blow, what a beast of the first levels feels while it is alone against several. With others of its kind it feels more.
    private static readonly float[] sharesOfBlows = [0.5f, 0.6f, 0.7f];

    /// <summary>Beginners fell each of their first beasts with a few blows, and two at once would be done before it has shown them anything. Whoever is left alone with it strikes as hard as ever.</summary>
    public float FindShareOfBlows()
    {
        if (Entity.Level > sharesOfBlows.Length || !IsCornered)
            return 1;
        var share = sharesOfBlows[Math.Max(1, Entity.Level) - 1];
        return FindMates().Exists(mate => mate.GetTargetEntity() is not null) ? (1 + share) / 2 : share;
    }

    private bool IsPressed => dazeAmongSeveral.Exists() && IsCornered;

    /// <summary>Friends have enough time together to use it.</summary>
    public StatusEffect? Shorten(StatusEffect? daze) => daze.Exists() && IsPressed ? dazeAmongSeveral : daze;

    /// <summary>Whoever is at peace stays so.</summary>
    public bool BeDrawnBy(BaseCharacterEntity crier, float seconds)
    {
        if (!Entity.TryGetTargetEntity(out DamageableEntity? _))
            return false;
        Entity.SetAttackTarget(crier);
        (_drawnBy, _drawnUntil) = (crier, Time.UnscaledNow + seconds);
        _followEnemyElasped = 0;
        return true;
    }

    // Also while one strikes it and his friend another of its pack, or neither would be in danger. No blow holds it up while both are at it,
    // or they could take turns at that. A chief is meant for several as he is.
    private bool BeCornered(BaseCharacterEntity attacker)
    {
        if (!cornered.Exists() || Entity.IsBoss)
            return false;
        var attackers = Entity.CountAttackers(Remembers);
        if (Time.UnscaledNow >= _renewsAt && Math.Max(attackers, CountHunters(attacker)) is > 1 and var hunters)
        {
            Entity.ApplyBuff(cornered.DataId, BuffType.StatusEffect, Math.Min(hunters, MostAtIt) - 1, Entity.GetInfo(), null);
            _renewsAt = Time.UnscaledNow + cornered.Buff.GetDuration(1) / 2;
        }
        return attackers > 1;
    }

    // Of those who fight its pack beside him, or in a party are about to. A friend who hunts a deer helps nobody.
    private int CountHunters(BaseCharacterEntity attacker)
    {
        if (attacker is not BasePlayerCharacterEntity player)
            return 1;
        var mask = 1 << CurrentGameInstance.playerLayer | 1 << CurrentGameInstance.playingLayer;
        var others = Entity.FindAliveEntities<BasePlayerCharacterEntity>(Farthest, false, true, true, mask);
        others.Remove(player);
        if (others.Count == 0)
            return 1;
        var pack = Entity.FindAliveEntities<BaseMonsterCharacterEntity>(Farthest, true, false, false, 1 << CurrentGameInstance.monsterLayer);
        pack.RemoveAll(beast => !IsMate(beast));
        pack.Add(Entity);
        return 1 + others.Count(other => pack.Exists(beast =>
            beast.IsFoughtBy(other, Remembers) || player.PartyId > 0 && other.PartyId == player.PartyId && other.GetTargetEntity() == beast));
    }

    private bool IsHeldBy(BaseCharacterEntity prey) =>
        Entity.IsFoughtBy(prey, Remembers) && Vector3.Distance(prey.EntityTransform.Position, Entity.EntityTransform.Position) < leastDistance + ArmsLength;

    // To whom others of its pack don't keep busy. Nor does it run to and fro: whoever is far away is only struck by what reaches him.
    private void TurnToNextAttacker()
    {
        if (IsDrawn || Entity.FindWorstAttacker(Remembers, _struckLast) is not { } next || Entity.GetTargetEntity() is not DamageableEntity before || next == before)
            return;
        var distance = Vector3.Distance(next.EntityTransform.Position, Entity.EntityTransform.Position);
        if (IsHuntedByOthers(next))
            return;
        if (distance > Farthest)
        {
            RunAt(next, distance);
            return;
        }
        Entity.SetAttackTarget(next);
        if (distance <= SomeSteps)
            return;
        if (FindBlowThatLands(next) is { Blow: { } blow, Level: var level })
            (_queueSkill, _queueSkillLevel) = (blow, level);
        else
        {
            Entity.SetAttackTarget(before);
            RunAt(next, distance);
        }
    }

    // An archer whom no blow reaches would stand and shoot as at a target while his friend does the fighting.
    private void RunAt(BaseCharacterEntity archer, float distance)
    {
        if (distance > StillThere || Time.UnscaledNow < _runsAgainAt || IsShooting || Entity.IsBoss)
            return;
        _runsAgainAt = Time.UnscaledNow + BetweenRuns;
        BeDrawnBy(archer, StaysAtArcher);
        ClearActionState();
    }

    private bool IsHuntedByOthers(BaseCharacterEntity prey) =>
        Entity.FindAliveEntities<BaseMonsterCharacterEntity>(Earshot, true, true, true, 1 << CurrentGameInstance.monsterLayer)
            .Exists(other => other != Entity && other.GetTargetEntity() == prey);

    // Of several whom a blade holds one runs past it at times, to a friend who shoots from behind and has nobody at him, or he would never be in
    // danger. His mark tells him in time, and a cry or a strike of the other draws it back.
    private void BreakThrough()
    {
        if (Time.UnscaledNow < _breaksAgainAt || IsDrawn || IsShooting || Entity.IsBoss
            || Entity.GetTargetEntity() is not BasePlayerCharacterEntity holder)
            return;
        var isFirstLook = _breaksAgainAt == 0;
        _breaksAgainAt = Time.UnscaledNow + LooksForArchers;
        if (isFirstLook || !IsHuntedByOthers(holder))
            return;
        foreach (var friend in FindFriends(holder))
        {
            if (friend == holder || !friend.HuntersTurn.IsPreyFighting || IsHuntedByOthers(friend)
                || Vector3.Distance(friend.EntityTransform.Position, Entity.EntityTransform.Position) is var way && (way < leastDistance + ArmsLength || way > Farthest))
                continue;
            BeDrawnBy(friend, StaysAtArcher);
            _breaksAgainAt = Time.UnscaledNow + BetweenBreaks;
            (_queueSkill, _queueSkillLevel) = FindBlowThatLands(friend);
            return;
        }
    }

    // Also those who have only come along.
    private List<BaseCharacterEntity> FindFriends(BaseCharacterEntity enemy)
    {
        var friends = new List<BaseCharacterEntity> { enemy };
        if (enemy is not BasePlayerCharacterEntity player)
            return friends;
        var mask = 1 << CurrentGameInstance.playerLayer | 1 << CurrentGameInstance.playingLayer;
        foreach (var other in Entity.FindAliveEntities<BasePlayerCharacterEntity>(StillThere, false, true, true, mask))
        {
            if (other != player && !other.IsHideOrDead() && !other.IsInSafeArea && (other.HuntersTurn.IsPreyFighting || other.PartyId > 0 && other.PartyId == player.PartyId))
                friends.Add(other);
        }
        return friends;
    }

    private bool TurnToWhoIsLeft()
    {
        if (Entity.Characteristic == MonsterCharacteristic.NoHarm
            || Entity.CurrentHp >= Entity.MaxHp
            || Entity.FindNearestAttacker(StillThere, Entity.GetTargetEntity()) is not { } next)
            return false;
        Entity.SetAttackTarget(next);
        ClearActionState();
        _followEnemyElasped = 0;
        return true;
    }

    private bool TurnFromWhoCantBeReached()
    {
        if (_hasGivenUpOne || !TurnToWhoIsLeft())
            return false;
        _hasGivenUpOne = true;
        return true;
    }
}
