namespace Torvane;

/// <summary>Beasts that guard one place together: behind the first stand others.</summary>
internal static class Guards
{
    public const float Company = 20; // metres between them
    private const float Earshot = 12;
    private const float LifeInCrowd = 0.5f; // of the player's

    private static readonly HashSet<BaseMonsterCharacterEntity> found = []; // each has more than one collider

    /// <summary>How many would fight beside him, himself among them. What has less life than the player, like a rooster, doesn't count.</summary>
    public static int Count(BaseMonsterCharacterEntity guard, int leastLevel) => Count(guard, leastLevel, Earshot, 1);

    /// <summary>How many live at one place with him, however little each of them could do alone.</summary>
    public static int CountCrowd(BaseMonsterCharacterEntity guard, int leastLevel) => Count(guard, leastLevel, Company, LifeInCrowd);

    /// <summary>Of one kind or one people, and near each other.</summary>
    public static bool AreTogether(BaseMonsterCharacterEntity one, BaseMonsterCharacterEntity other) =>
        (one.CharacterDatabase == other.CharacterDatabase || one.CharacterDatabase.AllyId != 0 && one.CharacterDatabase.AllyId == other.CharacterDatabase.AllyId) // 0: no people
        && Vector3.Distance(one.EntityTransform.Position, other.EntityTransform.Position) < Earshot;

    private static int Count(BaseMonsterCharacterEntity guard, int leastLevel, float within, float shareOfLife)
    {
        Find(guard, leastLevel, within);
        var life = (GameInstance.PlayingCharacterEntity?.MaxHp ?? 0) * shareOfLife;
        var count = 0;
        foreach (var mate in found)
            count += mate.MaxHp >= life ? 1 : 0;
        return count;
    }

    /// <returns>The strongest of those who guard the place with him, himself among them.</returns>
    public static BaseMonsterCharacterEntity? FindStrongest(BaseMonsterCharacterEntity guard, int leastLevel) => Find(guard, leastLevel, Company);

    private static BaseMonsterCharacterEntity? Find(BaseMonsterCharacterEntity guard, int leastLevel, float within)
    {
        found.Clear();
        BaseMonsterCharacterEntity? strongest = null;
        var overlaps = guard.FindPhysicFunctions.OverlapObjects(guard.EntityTransform.Position, within, 1 << GameInstance.Singleton.monsterLayer);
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
        return strongest;
    }
}
