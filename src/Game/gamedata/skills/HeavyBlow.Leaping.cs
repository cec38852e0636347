using Engine.Space;

namespace Torvane;

// Each device moves its own copy, so that a leap fits its picture however slow the line is.
public partial class HeavyBlow
{
    private const float Beside = 0.6f; // whoever leans against a wall stands off the ground that is walked on
    private const float BeforePrey = 1; // nobody leaps into him, and he may stand in a bush
    private const float Width = 0.7f; // half of both bodies
    private const float Abreast = 0.9f;
    private const float FastestLeap = 25; // metres a second
    private const float BeforeSafety = 0.25f; // nobody could strike back there

    /// <summary>Whoever leaps needs his feet, and a free and even way.</summary>
    public bool CanReach(BaseCharacterEntity user, Vector3 place, int level) =>
        !IsPrevented(user)
        && MapPlane.Along(place - user.EntityTransform.Position).Length() >= nearest
        && (leap <= 0 || user.TryGet<Agent>(out var agent)
            && (shape == BlowShape.Lane && !crash.Exists() ? agent.LeadsStraightTo(GetArea(Aim(user, place), level).End, Beside) : agent.LeadsStraightTo(place, BeforePrey))
            && !((crash.Exists() || shape == BlowShape.Spot) && MapPlane.Along(place - user.EntityTransform.Position) is var way && FindMateInWay(user, way.Normalized(), way.Length() - FindHalfLength(user)).Exists()));

    /// <summary>By a stun, or by an arrow through the foot of whoever is about to run.</summary>
    public bool IsPrevented(BaseCharacterEntity user) =>
        user.GetCaches() is var held && (held.DisallowUseSkill || held.DisallowMove && NeedsFeet(user));

    /// <summary>A chief runs with an arrow in his foot, too.</summary>
    public bool NeedsFeet(BaseCharacterEntity user) => leap > 0 && user is not BaseMonsterCharacterEntity { IsBoss: true };

    // Others of its pack, or a gate that has closed, may have held it up: nobody is struck from afar by whoever has to run for it.
    private bool HasComeTo(DamageableEntity target, BaseCharacterEntity user, Vector3 from, BlowArea area, uint preyId)
    {
        if (leap <= 0 || !user.TryGet<Agent>(out var agent))
            return true;
        var room = Beside + (user.TryGet<MonsterActivityComponent>(out var activity) ? activity.FindRoom(target) : BeforePrey);
        if (area.Shape != BlowShape.Lane)
            return MapPlane.Along(area.End - from).Length() <= area.Size + room;
        var ahead = FindAhead(target.EntityTransform.Position);
        if (ahead <= room)
            return true;
        // Whoever stands behind his prey is struck as he runs on.
        user.CurrentGameManager.Assets.TryGetSpawnedObject<DamageableEntity>(preyId, out var prey);
        var isInLane = prey.Exists() && area.Contains(prey.EntityTransform.Position);
        return FindAhead(isInLane ? prey!.EntityTransform.Position : area.End - area.Forward * overrun) <= room
            && FindWayToCrash(user, agent, area) >= ahead - room;

        float FindAhead(Vector3 place) => Vector3.Dot(place - from, area.Forward);
    }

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
            Move(user, agent, target, FindStep(step, left));
        }
    }

    // All along the lane, as its mark says: whoever stands in it is struck in passing.
    private async Task Charge(BaseCharacterEntity user, Agent agent, BlowArea area, DamageableEntity? target, double lands)
    {
        var teleports = user.TimesTeleported;
        var end = crash.Exists() ? user.EntityTransform.Position + area.Forward * FindWayToCrash(user, agent, area) : area.End;
        var runsOn = 0f;
        var hasLanded = false;
        for (var left = 1f;
            left > 0 && user.Exists() && !user.IsDead() && (hasLanded || user.UsingSkill == this) && user.TimesTeleported == teleports;
            await Wait.Frame)
        {
            left = (float)(lands - Time.UnscaledNow);
            hasLanded = left <= 0;
            var isMet = !hasLanded && target.Exists() && area.Contains(target.EntityTransform.Position);
            if (!hasLanded)
                runsOn = isMet ? leap * MathF.Max(Vector3.Dot(end - target!.EntityTransform.Position, area.Forward), 0) / area.Length : 0;
            var way = (isMet ? target!.EntityTransform.Position : end) - user.EntityTransform.Position;
            var step = FindStep(area.Forward * Vector3.Dot(way, area.Forward), isMet ? left : left + runsOn);
            if (target.Exists())
                Move(user, agent, target, PassBy(target, user, agent, area.Forward, step), area.Forward);
            else
                Move(user, agent, target, step);
            left += runsOn;
        }
    }

    // Also when his prey leaves his way at last.
    private static Vector3 FindStep(Vector3 way, float seconds)
    {
        var step = way * Math.Clamp(Time.UnscaledDelta / (seconds + Time.UnscaledDelta), 0, 1);
        return step.Normalized() * MathF.Min(step.Length(), FastestLeap * Time.UnscaledDelta);
    }

    // Around others of its pack: of two within one another neither can be read.
    private static void Move(BaseCharacterEntity user, Agent agent, DamageableEntity? target, Vector3 step, Vector3 charge = default)
    {
        if (user.TryGet<MonsterActivityComponent>(out var activity))
        {
            var place = user.EntityTransform.Position;
            step = MapPlane.Along(activity.FindPlaceBesidePack(place + step, target) - place);
            step = step.Normalized() * MathF.Min(step.Length(), FastestLeap * Time.UnscaledDelta);
        }
        if (charge != Vector3.Zero)
            step = StayOutOf(target!, user, charge, step);
        var nose = step + step.Normalized() * (FindHalfLength(user) + BeforeSafety);
        if (SafeArea.IsEntered(user.EntityTransform.Position, user.EntityTransform.Position + nose))
            step = Vector3.Zero;
        agent.DrivesPosition = true;
        agent.Move(step);
    }

    // Others of its pack may leave it no room beside him: then it waits before him until there is.
    private static Vector3 StayOutOf(DamageableEntity target, BaseCharacterEntity user, Vector3 forward, Vector3 step)
    {
        var way = MapPlane.Along(target.EntityTransform.Position - user.EntityTransform.Position) - step;
        var ahead = Vector3.Dot(way, forward);
        var tip = MathF.Max(ahead - FindHalfLength(user), 0);
        var aside = (way - forward * ahead).Length();
        return ahead > 0 && tip * tip + aside * aside < Width * Width ? step - forward * MathF.Max(Vector3.Dot(step, forward), 0) : step;
    }

    private static float FindHalfLength(BaseCharacterEntity user) =>
        (user.TryGet<MonsterActivityComponent>(out var activity) ? activity.leastDistance : 1) / 2;

    // Also who has left the mark towards whoever comes.
    private static bool IsInWay(DamageableEntity target, BaseCharacterEntity user, Vector3 step)
    {
        var way = MapPlane.Along(target.EntityTransform.Position - user.EntityTransform.Position);
        var ahead = Vector3.Dot(way, step.Normalized());
        return ahead > 0 && ahead < step.Length() && (way - step.Normalized() * ahead).Length() < Width;
    }

    // He is beside him before his nose comes there, and until his tail has left.
    private static Vector3 PassBy(DamageableEntity target, BaseCharacterEntity user, Agent agent, Vector3 forward, Vector3 step)
    {
        var length = FindHalfLength(user);
        var right = Vector3.Cross(Vector3.UnitY, forward);
        var way = MapPlane.Along(target.EntityTransform.Position - user.EntityTransform.Position);
        var (aside, ahead) = (Vector3.Dot(way, right), Vector3.Dot(way - step, forward));
        var tip = MathF.Max(MathF.Abs(ahead) - length, 0);
        if (MathF.Abs(aside) >= Abreast || ahead < 0 && tip >= Abreast)
            return step;
        var side = aside > 0 ? -1 : 1;
        if (!agent.LeadsStraightTo(user.EntityTransform.Position + way + right * (side * Abreast), Beside))
            side = -side;
        var missing = Abreast + side * aside;
        var soon = ahead > length ? missing * step.Length() / (tip + step.Length()) : 0;
        var now = MathF.Sqrt(MathF.Max(Abreast * Abreast - tip * tip, 0)) + side * aside;
        return step + right * (side * MathF.Max(soon, now));
    }

    // Nobody is run over.
    private static Vector3 StopBefore(DamageableEntity target, BaseCharacterEntity user)
    {
        var way = MapPlane.Along(target.EntityTransform.Position - user.EntityTransform.Position);
        var room = user.TryGet<MonsterActivityComponent>(out var activity) ? activity.FindRoom(target) : 1;
        return way.Normalized() * MathF.Max(way.Length() - room, 0);
    }
}
