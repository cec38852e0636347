using Engine.Space;

namespace Torvane;

// Each device moves its own copy, so that a leap fits its picture however slow the line is.
public partial class HeavyBlow
{
    private const float Beside = 0.6f; // whoever leans against a wall stands off the ground that is walked on
    private const float Width = 0.7f; // half of both bodies
    private const float Abreast = 0.9f;
    private const float FastestLeap = 25; // metres a second

    /// <summary>Whoever leaps needs a free and even way.</summary>
    public bool CanReach(BaseCharacterEntity user, Vector3 place, int level) =>
        MapPlane.Along(place - user.EntityTransform.Position).Length() >= nearest
        && (leap <= 0 || user.TryGet<Agent>(out var agent)
            && agent.LeadsStraightTo(shape == BlowShape.Lane ? GetArea(Aim(user, place), level).End : place, Beside));

    /// <summary>By a stun, or by an arrow through the foot of whoever is about to run. That doesn't keep a chief from it.</summary>
    public bool IsPrevented(BaseCharacterEntity user) =>
        user.GetCaches() is var held && (held.DisallowUseSkill || leap > 0 && held.DisallowMove && user is not BaseMonsterCharacterEntity { IsBoss: true });

    private async Task Leap(BaseCharacterEntity user, BlowArea area, uint targetObjectId, float seconds)
    {
        var teleports = user.TimesTeleported;
        var lands = Time.UnscaledNow + seconds;
        await Wait.UnscaledMilliseconds((int)((seconds - leap) * 1000));
        if (!user.Exists() || !user.TryGet<Agent>(out var agent))
            return;
        user.CurrentGameManager.Assets.TryGetSpawnedObject<DamageableEntity>(targetObjectId, out var target);
        if (area.Shape == BlowShape.Lane)
        {
            await Charge(user, agent, area, target, lands);
            return;
        }
        var way = MapPlane.Along(area.End - user.EntityTransform.Position);
        var end = area.End + way.Normalized() * overrun;
        var runsOn = leap * overrun / MathF.Max(way.Length(), 1);
        var hasLanded = false;
        for (var left = 1f; left > 0 && user.Exists() && user.UsingSkill == this && user.TimesTeleported == teleports; await Wait.Frame)
        {
            left = (float)(lands - Time.UnscaledNow);
            var step = MapPlane.Along(end - user.EntityTransform.Position);
            var isStopped = target.Exists() && (!hasLanded && area.Contains(target.EntityTransform.Position) || IsInWay(target, user, step));
            hasLanded = left <= 0;
            left += isStopped ? 0 : runsOn;
            if (isStopped)
                step = StopBefore(target!, user);
            Run(agent, step, left);
        }
    }

    // All along the lane, as its mark says: whoever stands in it is struck in passing.
    private async Task Charge(BaseCharacterEntity user, Agent agent, BlowArea area, DamageableEntity? target, double lands)
    {
        var teleports = user.TimesTeleported;
        var runsOn = 0f;
        var hasLanded = false;
        for (var left = 1f;
            left > 0 && user.Exists() && !user.IsDead() && (hasLanded || user.UsingSkill == this) && user.TimesTeleported == teleports;
            await Wait.Frame)
        {
            left = (float)(lands - Time.UnscaledNow);
            hasLanded = left <= 0;
            var step = MapPlane.Along(area.End - user.EntityTransform.Position);
            var isMet = !hasLanded && target.Exists() && area.Contains(target.EntityTransform.Position);
            if (!hasLanded)
                runsOn = isMet ? leap * Vector3.Dot(area.End - target!.EntityTransform.Position, area.Forward) / area.Length : 0;
            if (isMet || target.Exists() && IsInWay(target, user, step))
                step = PassBy(target!, user, area.Forward);
            Run(agent, step, isMet ? left : left + runsOn);
            left += runsOn;
        }
    }

    private static void Run(Agent agent, Vector3 step, float seconds)
    {
        agent.DrivesPosition = true;
        step *= Math.Clamp(Time.UnscaledDelta / (seconds + Time.UnscaledDelta), 0, 1);
        agent.Move(step.Normalized() * MathF.Min(step.Length(), FastestLeap * Time.UnscaledDelta)); // also when his prey leaves his way at last
    }

    // Also who has left the mark towards whoever comes.
    private static bool IsInWay(DamageableEntity target, BaseCharacterEntity user, Vector3 step)
    {
        var way = MapPlane.Along(target.EntityTransform.Position - user.EntityTransform.Position);
        var ahead = Vector3.Dot(way, step.Normalized());
        return ahead > 0 && ahead < step.Length() && (way - step.Normalized() * ahead).Length() < Width;
    }

    private static Vector3 PassBy(DamageableEntity target, BaseCharacterEntity user, Vector3 forward)
    {
        var way = MapPlane.Along(target.EntityTransform.Position - user.EntityTransform.Position);
        var right = Vector3.Cross(Vector3.UnitY, forward);
        return way + right * (Vector3.Dot(way, right) > 0 ? -Abreast : Abreast);
    }

    // Nobody is run over.
    private static Vector3 StopBefore(DamageableEntity target, BaseCharacterEntity user)
    {
        var way = MapPlane.Along(target.EntityTransform.Position - user.EntityTransform.Position);
        var room = user.TryGet<MonsterActivityComponent>(out var activity) ? activity.FindRoom(target) : 1;
        return way.Normalized() * MathF.Max(way.Length() - room, 0);
    }
}
