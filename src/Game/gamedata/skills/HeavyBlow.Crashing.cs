using Engine.Space;

namespace Torvane;

// Whoever charges with his head down sees nothing but his prey. If that steps aside, he runs into whatever stands behind it.
public partial class HeavyBlow
{
    private const float Broadside = 1.1f; // from the middle line of a charge to whoever is still run into

    private bool HasCrashed(BaseCharacterEntity user, BlowArea area) =>
        crash.Exists()
        && (FindWayLeft(user, area) is var left && user.TryGet<Agent>(out var agent) && agent.FindFreeWay(area.Forward, left) < left
            || Scenes.FindAll<AreaDamageEntity>().Any(fire => fire.IsOf(user) && area.IsNear(fire.Transform.Position, Beside)));

    private static float FindWayLeft(BaseCharacterEntity user, BlowArea area) => Vector3.Dot(area.End - user.EntityTransform.Position, area.Forward);

    /// <summary>How far he comes before the first thing that stops him.</summary>
    private static float FindWayToCrash(BaseCharacterEntity user, Agent agent, BlowArea area)
    {
        var mate = FindMateInWay(user, area.Forward, area.Length);
        var toMate = mate.Exists() ? FindAhead(user, mate, area.Forward) - 2 * FindHalfLength(user) : area.Length;
        return agent.FindFreeWay(area.Forward, Math.Clamp(toMate, 0, area.Length));
    }

    private static float FindAhead(BaseCharacterEntity user, BaseCharacterEntity mate, Vector3 forward) =>
        Vector3.Dot(mate.EntityTransform.Position - user.EntityTransform.Position, forward);

    /// <summary>The first of his own people.</summary>
    private static BaseCharacterEntity? FindMateInWay(BaseCharacterEntity user, Vector3 forward, float length)
    {
        BaseCharacterEntity? first = null;
        var (nearest, half) = (length + FindHalfLength(user), length / 2);
        var middle = user.EntityTransform.Position + forward * half;
        var count = user.FindPhysicFunctions.OverlapObjects(middle, half + Broadside, 1 << GameInstance.Singleton.monsterLayer);
        for (var i = 0; i < count; i++)
        {
            if (user.FindPhysicFunctions.GetOverlapObject(i).Get<IGameEntity>()?.Entity is not BaseMonsterCharacterEntity { IsBoss: false } mate
                || mate == user || mate.IsDead() || !mate.IsAlly(user.GetInfo()))
                continue;
            var ahead = FindAhead(user, mate, forward);
            var aside = MapPlane.Along(mate.EntityTransform.Position - user.EntityTransform.Position) - forward * ahead;
            if (ahead > 0 && ahead < nearest && aside.Length() < Broadside)
                (first, nearest) = (mate, ahead);
        }
        return first;
    }
}
