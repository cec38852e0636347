namespace Torvane;

/// <summary>Beasts that guard one place together: behind the first stand others.</summary>
internal static class Guards
{
    public const float Company = 20; // metres between them

    private static readonly HashSet<BaseMonsterCharacterEntity> found = []; // each has more than one collider

    /// <returns>The strongest of those who guard the place with him, himself among them.</returns>
    public static BaseMonsterCharacterEntity? FindStrongest(BaseMonsterCharacterEntity guard, int leastLevel, out int count)
    {
        found.Clear();
        BaseMonsterCharacterEntity? strongest = null;
        var overlaps = guard.FindPhysicFunctions.OverlapObjects(guard.EntityTransform.Position, Company, 1 << GameInstance.Singleton.monsterLayer);
        for (var i = 0; i < overlaps; i++)
        {
            if (guard.FindPhysicFunctions.GetOverlapObject(i).Get<IDamageableEntity>()?.Entity
                    is BaseMonsterCharacterEntity { Characteristic: MonsterCharacteristic.Aggressive } mate
                && mate.Level >= leastLevel
                && !mate.IsDead()
                && found.Add(mate)
                && mate.Level > (strongest?.Level ?? 0))
                strongest = mate;
        }
        count = found.Count;
        return strongest;
    }
}
