using Engine.Space;

namespace Torvane;

// Each device moves its own copy, so that a leap fits its picture however slow the line is.
public partial class HeavyBlow
{
    private const float Beside = 0.6f; // whoever leans against a wall stands off the ground that is walked on

    /// <summary>Whoever leaps needs a free and even way.</summary>
    public bool CanReach(BaseCharacterEntity user, Vector3 place, int level) =>
        MapPlane.Along(place - user.EntityTransform.Position).Length() >= nearest
        && (leap <= 0 || user.TryGet<Agent>(out var agent)
            && agent.LeadsStraightTo(shape == BlowShape.Lane ? GetArea(Aim(user, place), level).End : place, Beside));

    private async Task Leap(BaseCharacterEntity user, BlowArea area, uint targetObjectId, float seconds)
    {
        var teleports = user.TimesTeleported;
        var lands = Time.UnscaledNow + seconds;
        await Wait.UnscaledMilliseconds((int)((seconds - leap) * 1000));
        if (!user.Exists() || !user.TryGet<Agent>(out var agent))
            return;
        user.CurrentGameManager.Assets.TryGetSpawnedObject<DamageableEntity>(targetObjectId, out var target);
        var way = MapPlane.Along(area.End - user.EntityTransform.Position);
        var further = area.Shape == BlowShape.Lane ? 0 : overrun;
        var end = area.End + way.Normalized() * further;
        var runsOn = leap * further / MathF.Max(way.Length(), 1);
        var hasLanded = false;
        for (var left = 1f; left > 0 && user.Exists() && user.UsingSkill == this && user.TimesTeleported == teleports; await Wait.Frame)
        {
            left = (float)(lands - Time.UnscaledNow);
            var isMet = !hasLanded && target.Exists() && area.Contains(target.EntityTransform.Position);
            hasLanded = left <= 0;
            left += isMet ? 0 : runsOn;
            var step = isMet ? StopBefore(target!, user) : MapPlane.Along(end - user.EntityTransform.Position);
            agent.DrivesPosition = true;
            agent.Move(step * Math.Clamp(Time.UnscaledDelta / (left + Time.UnscaledDelta), 0, 1));
        }
    }

    // Whoever is hit isn't run over.
    private static Vector3 StopBefore(DamageableEntity target, BaseCharacterEntity user)
    {
        var way = MapPlane.Along(target.EntityTransform.Position - user.EntityTransform.Position);
        var room = user.TryGet<MonsterActivityComponent>(out var activity) ? activity.FindRoom(target) : 1;
        return way.Normalized() * MathF.Max(way.Length() - room, 0);
    }
}
