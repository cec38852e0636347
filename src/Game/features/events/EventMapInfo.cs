namespace Torvane;

/// <summary>
/// A map that is open only at its hours. Whoever comes here fights everybody who isn't on his side; summoned creatures are on
/// the side of their summoner.
/// </summary>
public abstract partial class EventMapInfo : BaseMapInfo, ITimedMap
{
    /// <summary>Where the easier event ends and the other begins.</summary>
    public int highestLevelUnder120 = 120;

    public string goal = "";

    public string Goal => goal;

    public override bool SaveCurrentMapPosition => false;

    /// <summary>A host's guests can't go home alone, so he holds none.</summary>
    public sealed override bool IsAllowToJoin(BasePlayerCharacterEntity playerCharacter) =>
        playerCharacter.CurrentGameManager.HoldsEvents && IsOpenFor(playerCharacter.Level, VydData.TimeNow);

    public abstract bool IsOpenFor(int level, DateTime now);

    public abstract DateTime FindEnd(DateTime now);

    /// <summary>Degrees, for whoever comes out at one of the places and wants to see the others.</summary>
    protected static Vector3 FaceMiddle(Vector3 place, Vector3[] places)
    {
        var way = places.Aggregate(Vector3.Zero, (sum, other) => sum + (other - place));
        return new(0, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), 0);
    }

    /// <summary>Other players, and whatever else a map has sides for.</summary>
    protected abstract bool IsSameSide(BasePlayerCharacterEntity player, EntityInfo target);

    protected override bool IsPlayerAlly(BasePlayerCharacterEntity playerCharacter, EntityInfo targetEntity)
    {
        if (string.IsNullOrEmpty(targetEntity.Id))
            return false;
        if (targetEntity.Type == EntityTypes.Player)
            return IsSameSide(playerCharacter, targetEntity);
        return targetEntity is { Type: EntityTypes.Monster, HasSummoner: true } && playerCharacter.IsAlly(targetEntity.Summoner);
    }

    protected override bool IsPlayerEnemy(BasePlayerCharacterEntity playerCharacter, EntityInfo targetEntity)
    {
        if (string.IsNullOrEmpty(targetEntity.Id))
            return false;
        if (targetEntity.Type == EntityTypes.Player)
            return !IsSameSide(playerCharacter, targetEntity);
        return targetEntity.Type == EntityTypes.Monster && (!targetEntity.HasSummoner || playerCharacter.IsEnemy(targetEntity.Summoner));
    }

    protected override bool IsMonsterAlly(BaseMonsterCharacterEntity monsterCharacter, EntityInfo targetEntity)
    {
        if (string.IsNullOrEmpty(targetEntity.Id))
            return false;
        if (monsterCharacter.IsSummonedAndSummonerExisted)
            return targetEntity.Id == monsterCharacter.Summoner!.Id || monsterCharacter.Summoner.IsAlly(targetEntity);
        if (targetEntity.Type != EntityTypes.Monster)
            return false;
        if (targetEntity.HasSummoner)
            return monsterCharacter.IsAlly(targetEntity.Summoner);
        return GameInstance.MonsterCharacters.TryGetValue(targetEntity.DataId, out var character)
            && character.AllyId == monsterCharacter.CharacterDatabase.AllyId;
    }

    protected override bool IsMonsterEnemy(BaseMonsterCharacterEntity monsterCharacter, EntityInfo targetEntity)
    {
        if (string.IsNullOrEmpty(targetEntity.Id))
            return false;
        if (monsterCharacter.IsSummonedAndSummonerExisted)
            return monsterCharacter.Summoner!.IsEnemy(targetEntity);
        if (targetEntity.Type == EntityTypes.Player)
            return true;
        return targetEntity.Type == EntityTypes.Monster
            && targetEntity.TryGetEntity<BaseMonsterCharacterEntity>(out var other)
            && other.IsSummonedAndSummonerExisted
            && monsterCharacter.IsEnemy(targetEntity.Summoner);
    }
}
