namespace Torvane;

public partial class HeavyBlow
{
    private const float FastestEscape = 10; // metres a second
    private const int LongestDelay = 400;
    private const float AMoment = 0.2f;
    private const int BetweenWords = 100; // a guest tells where he is once a tick, and his copy walks there

    // A guest is judged by where he was when he saw it land, and word of that takes as long as his line is slow.
    private async Task Land(
        BaseCharacterEntity user, int level, CharacterItem weapon, int seed, Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        uint targetObjectId, BlowArea area)
    {
        var info = user.GetInfo();
        var from = user.EntityTransform.Position;
        var game = GameInstance.Singleton;
        var mask = 1 << game.playerLayer | 1 << game.playingLayer | 1 << game.monsterLayer | 1 << game.buildingLayer;
        var near = user.FindAliveEntities<DamageableEntity>(area.Middle, area.Size + FastestEscape * (LongestDelay + BetweenWords) / 1000, false, true, true, mask);
        var waited = 0;
        var isMet = false;
        leaves?.ApplySkill(user, level, false, weapon, seed, 0, leaves.GetAttackDamages(user, level, false), 0, AimPosition.CreatePosition(area.Middle), null, null);
        near.RemoveAll(target => target.ObjectId != targetObjectId && !target.IsEnemy(info)); // bystanders
        foreach (var (delay, target) in near.Select(target => (GetDelay(target), target)).OrderBy(entry => entry.Item1))
        {
            if (delay > waited)
                await Wait.UnscaledMilliseconds(delay - waited);
            waited = Math.Max(waited, delay);
            if (target.IsDead() || !target.CanReceiveDamageFrom(info) || target is BaseCharacterEntity { IsRolling: true } || !area.Contains(target.EntityTransform.Position) || !HasComeTo(target, user, from, area, targetObjectId))
                continue;
            isMet = true;
            if (target.ObjectId == targetObjectId)
                target.HuntersTurn.NoteMet();
            target.ApplyDamage(HitBoxPosition.None, from, info, damageAmounts, weapon, this, level, seed);
            if (target is BaseCharacterEntity character and not BasePlayerCharacterEntity { Level: 1 }) // who is new has enough to learn from the blow itself
                applyStatusEffect.ApplyStatusEffect(level, info, weapon, character);
        }
        var activity = user.Get<MonsterActivityComponent>();
        if (isMet)
        {
            activity?.EndRow();
            activity?.TakeTribute();
        }
        if (isMet || next.Exists() || user.IsDead())
            return;
        var prey = near.Find(target => target.ObjectId == targetObjectId) as BaseCharacterEntity;
        var isAnswered = prey is { IsRolling: true } || prey is null || activity?.HasOnlyRunOn(prey) != true;
        var mate = crash.Exists() ? FindMateInWay(user, area.Forward, FindWayLeft(user, area)) : null;
        var daze = mate.Exists() || HasCrashed(user, area) ? crash : isAnswered ? activity?.Shorten(offBalance) ?? offBalance : null;
        if (daze.Exists())
        {
            user.ApplyBuff(daze.DataId, BuffType.StatusEffect, level, info, weapon);
            mate?.ApplyBuff(daze.DataId, BuffType.StatusEffect, level, info, weapon);
        }
        if (chance.Exists() && isAnswered && prey?.IsDead() == false)
            prey.ApplyBuff(chance.DataId, BuffType.StatusEffect, level, info, weapon);
    }

    /// <summary>Whether it will hit who stands there then.</summary>
    public static bool IsAimedAt(Vector3 place, BaseCharacterEntity user) => FindArea(user)?.Contains(place) == true;

    /// <summary>What somebody is about to strike.</summary>
    public static BlowArea? FindArea(BaseCharacterEntity user) =>
        user is { UsingSkill: HeavyBlow blow, CanStepAway: false }
            ? blow.GetArea(user.UseSkillComponent.UsingSkillAim, user.UseSkillComponent.UsingSkillLevel)
            : null;

    /// <summary>Seconds until the last of those that are marked where somebody rises is over: he has seen none of them begin.</summary>
    public static float FindTimeToLast(BaseCharacterEntity riser)
    {
        var last = 0.0;
        foreach (var identity in riser.CurrentGameManager.Assets.SpawnedObjects)
        {
            if (identity.Get<BaseCharacterEntity>() is { } user && IsAimedAt(riser.EntityTransform.Position, user))
                last = Math.Max(last, user.UseSkillComponent.LastUseSkillEndTime + AMoment - Time.UnscaledNow);
        }
        return (float)last;
    }

    /// <summary>Where somebody will stand who is about to run along a lane.</summary>
    public static Vector3? FindEndOfCharge(BaseCharacterEntity user) =>
        user.UsingSkill is HeavyBlow { leap: > 0 } && FindArea(user) is { Shape: BlowShape.Lane } lane ? lane.End : null;

    /// <summary>Milliseconds until it is known here where he was when he saw a blow land.</summary>
    public static int GetDelay(DamageableEntity target) =>
        target is BaseCharacterEntity { IsOwnedByDistantPlayer: true } && target.CurrentGameManager.TryGetPlayer(target.ConnectionId, out var player)
            ? Math.Min(player.Rtt, LongestDelay) + BetweenWords
            : 0;
}
