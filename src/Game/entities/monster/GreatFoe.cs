namespace Torvane;

/// <summary>
/// Of whom there are stories. He rises and speaks as soon as somebody steps on his ground, and leaves him to his guards first. Whoever
/// is there sees him fall, and it takes the heart out of those guards.
/// </summary>
public partial class GreatFoe : BaseGameEntityComponent<BaseMonsterCharacterEntity>
{
    private const double BetweenLooks = 0.25;
    private const float Audience = 30;
    private const double BeforeLoot = 2.6; // seconds in which only he is looked at
    private const float AroundHim = 5;

    private static GreatFoe? s_lastFallen;

    /// <summary>Metres around his home.</summary>
    public float ground;

    /// <summary>Nearer than this nobody is left to the guards.</summary>
    public float nearest;

    /// <summary>Seconds in which he strikes nobody who leaves him alone.</summary>
    public float speaksFor;

    /// <summary>Keys of what he says as he rises, and as he falls.</summary>
    public string greeting = "";
    public string lastWords = "";

    /// <summary>For each who has fought him and has none.</summary>
    public BaseItem? trophy;

    private double _looksAt;
    private double? _roseAt;
    private bool _wasSitting;
    private double _fellAt;

    /// <summary>Before the eyes of the player here.</summary>
    public static event Action<GreatFoe>? Rises;

    /// <inheritdoc cref="Rises"/>
    public static event Action<GreatFoe>? Falls;

    /// <summary>Somebody is on his ground.</summary>
    public bool IsUp => _roseAt is not null;

    public override void EntityUpdate()
    {
        if (Entity.IsDead())
            return;
        if (Entity.IsServer && Time.UnscaledNow >= _looksAt)
        {
            _looksAt = Time.UnscaledNow + BetweenLooks;
            Receive();
        }
        var isSitting = Entity.ExtraMovementState == ExtraMovementState.IsCrouching;
        if (_wasSitting && !isSitting && IsSeen())
            Rises?.Invoke(this);
        _wasSitting = isSitting;
    }

    public override void EntityOnDeath()
    {
        (_roseAt, _wasSitting) = (null, false);
        if (IsSeen())
        {
            (s_lastFallen, _fellAt) = (this, Time.UnscaledNow);
            Falls?.Invoke(this);
        }
        if (!Entity.IsServer)
            return;
        foreach (var guard in FindGuards(Audience))
            guard.Get<MonsterActivityComponent>()?.LoseHeart(Entity.EntityTransform.Position);
    }

    /// <summary>Nobody who has earned it picks it out of what he leaves.</summary>
    public void HandOver(IEnumerable<BasePlayerCharacterEntity> fighters, List<CharacterItem> drops)
    {
        if (!trophy.Exists())
            return;
        foreach (var fighter in fighters)
        {
            if (fighter.Owns(trophy.DataId) || fighter.IncreasingItemsWillOverwhelming(trophy.DataId, 1))
                continue;
            drops.RemoveAll(drop => drop.dataId == trophy.DataId);
            fighter.IncreaseItems(CharacterItem.Create(trophy));
            fighter.FillEmptySlots();
            GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(fighter.ConnectionId, RewardGivenType.KillMonster, trophy.DataId, 1);
        }
    }

    /// <summary>His body would hardly be seen for the bags and their light.</summary>
    public static bool KeepsBackLoot(Vector3 place) =>
        s_lastFallen.Exists() && Time.UnscaledNow - s_lastFallen._fellAt < BeforeLoot
        && Vector3.Distance(place, s_lastFallen.Entity.EntityTransform.Position) < AroundHim;

    private void Receive()
    {
        if (Entity.GetTargetEntity() is not null)
        {
            _roseAt ??= Time.UnscaledNow;
            return;
        }
        if (FindGuest() is not { } guest)
        {
            _roseAt = null;
            return;
        }
        if (_roseAt is null)
        {
            _roseAt = Time.UnscaledNow;
            foreach (var guard in FindGuards(ground))
                guard.SetAttackTarget(guest);
        }
        Entity.SetLookRotation(Angles.LookRotation(MapPlane.Along(guest.EntityTransform.Position - Entity.EntityTransform.Position)));
        var isLeftToGuards = Vector3.Distance(guest.EntityTransform.Position, Entity.EntityTransform.Position) > nearest
            && FindGuards(ground).Exists(guard => guard.GetTargetEntity() == guest);
        if (Time.UnscaledNow - _roseAt >= speaksFor && !isLeftToGuards)
            Entity.SetAttackTarget(guest);
    }

    private BasePlayerCharacterEntity? FindGuest()
    {
        var mask = 1 << CurrentGameInstance.playerLayer | 1 << CurrentGameInstance.playingLayer;
        return Entity.FindAliveEntities<BasePlayerCharacterEntity>(Entity.SpawnPosition, ground, false, true, false, mask)
            .Where(player => player.CanReceiveDamageFrom(Entity.GetInfo()))
            .MinBy(player => Vector3.DistanceSquared(player.EntityTransform.Position, Entity.EntityTransform.Position));
    }

    private List<BaseMonsterCharacterEntity> FindGuards(float distance)
    {
        var guards = Entity.FindAliveEntities<BaseMonsterCharacterEntity>(distance, true, false, false, 1 << CurrentGameInstance.monsterLayer);
        guards.RemoveAll(guard => guard is not { IsBoss: false, IsSummoned: false, IsImmune: false });
        return guards;
    }

    private bool IsSeen() =>
        MainLoop.HasWindow && GameInstance.PlayingCharacterEntity is { } player && player.Exists()
        && Vector3.Distance(player.EntityTransform.Position, Entity.EntityTransform.Position) < Audience;
}
