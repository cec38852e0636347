using Engine.Space;

namespace Torvane;

/// <summary>The next beast of its kind, or else where such live.</summary>
internal sealed class NextOfKind(MonsterCharacter kind, Vector3 home) : IGoal
{
    private const float Reach = 100; // in which beasts are looked for, wherever they live
    private const double BetweenLooks = 0.5;

    private static readonly Route way = new();

    private BaseCharacterEntity? found;
    private double nextLook;

    public Vector3? Place
    {
        get
        {
            if (Time.UnscaledNow >= nextLook)
                Look();
            return found.Exists() ? found.EntityTransform.Position : home;
        }
    }

    public Predicate<BaseGameEntity> IsWanted { get; } = thing => thing is BaseMonsterCharacterEntity beast && beast.CharacterDatabase == kind;

    // Two that are about as far would take turns.
    private void Look()
    {
        nextLook = Time.UnscaledNow + BetweenLooks;
        if (BasePlayerCharacterController.Singleton is not AutomaticCharacterController searcher || !searcher.Exists())
            return;
        var place = searcher.EntityTransform.Position;
        var next = FindNext(searcher, place);
        if (!found.Exists() || found.IsDead() || next is not null && Vector3.Distance(next.EntityTransform.Position, place) < Vector3.Distance(found.EntityTransform.Position, place) / 2)
            found = next;
    }

    // In a crowd a wide search leaves some out. A way that is longer than the search was wide may not be the shortest.
    private BaseCharacterEntity? FindNext(AutomaticCharacterController searcher, Vector3 place)
    {
        for (var reach = Reach / 8; ; reach *= 2)
        {
            var next = searcher.FindNearestAliveMonster<BaseCharacterEntity>(reach, kind.DataId);
            if (reach >= Reach || next.Exists() && Navigation.FindRoute(place, next.EntityTransform.Position, way) && way.Length <= reach)
                return next;
        }
    }
}
