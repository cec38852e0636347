/*
 * A monster that takes its identity from a MonsterCharacter and may belong to a summoner.
 * SummonType alone decides whether it counts as summoned; whether the summoner still exists is a
 * separate question.
 */
namespace Torvane;

public abstract partial class BaseMonsterCharacterEntity : BaseCharacterEntity
{
    public MonsterCharacter? characterDatabase;

    public Faction? faction;

    /// <summary>
    /// 0 while no database is assigned. Writes are dropped without an error, so change
    /// characterDatabase instead.
    /// </summary>
    public override int DataId { get => characterDatabase?.DataId ?? 0; set { } }

    public void Summon(BaseCharacterEntity summoner, SummonType summonType, int level) => throw new NotImplementedException();

    public virtual void SetSpawnArea(
        GameSpawnArea<BaseMonsterCharacterEntity>? spawnArea, BaseMonsterCharacterEntity spawnPrefab, int spawnLevel, Vector3 spawnPosition) =>
        throw new NotImplementedException();

    public virtual void InitStats() => throw new NotImplementedException();

    public void UnSummon() => throw new NotImplementedException();

    /// <summary>
    /// The "!" only quiets the compiler: this is still null while the field is unassigned.
    /// </summary>
    public MonsterCharacter CharacterDatabase => characterDatabase!;

    public SummonType SummonType { get; protected set; }

    public BaseCharacterEntity? Summoner { get; protected set; }

    /// <summary>
    /// Check this before using Summoner: IsSummoned stays true when the summoner is gone.
    /// </summary>
    public bool IsSummonedAndSummonerExisted => IsSummoned && Summoner.Exists();

    public bool IsSummoned => SummonType != SummonType.None;
}
