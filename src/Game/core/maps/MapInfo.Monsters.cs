/*
 * Decides how monsters on ordinary maps stand to a target. A summoned monster takes its summoner's
 * view, and a wild one goes by faction and AllyId. The two answers aren't opposites: two wild
 * monsters that share neither are no allies, yet no enemies either.
 */
namespace Torvane;

public partial class MapInfo
{
    protected override bool IsMonsterAlly(BaseMonsterCharacterEntity monsterCharacter, EntityInfo targetEntity)
    {
        if (string.IsNullOrEmpty(targetEntity.Id))
            return false;
        // The summoner is compared by id first, so the pet's ally is its master whatever he would
        // answer about himself.
        if (monsterCharacter.IsSummonedAndSummonerExisted)
            return targetEntity.Id == monsterCharacter.Summoner!.Id || monsterCharacter.Summoner.IsAlly(targetEntity);
        if (targetEntity.Type != EntityTypes.Monster)
            return false;
        if (targetEntity.HasSummoner)
            return monsterCharacter.IsAlly(targetEntity.Summoner);
        // Factions 3 and 3 settle it without a lookup. With 0 and 0 the AllyId decides, and a
        // DataId that isn't in the table means no ally.
        return IsSame(targetEntity.FactionId, monsterCharacter.FactionId)
            || GameInstance.MonsterCharacters.TryGetValue(targetEntity.DataId, out var character)
            && character.AllyId == monsterCharacter.CharacterDatabase.AllyId;
    }

    protected override bool IsMonsterEnemy(BaseMonsterCharacterEntity monsterCharacter, EntityInfo targetEntity)
    {
        if (string.IsNullOrEmpty(targetEntity.Id))
            return false;
        if (monsterCharacter.IsSummonedAndSummonerExisted)
            return monsterCharacter.Summoner!.IsEnemy(targetEntity);
        // A player without a faction is an enemy even to a monster without one, as 0 never matches
        // 0.
        if (targetEntity.Type == EntityTypes.Player)
            return !IsSame(targetEntity.FactionId, monsterCharacter.FactionId);
        // Monsters leave each other alone, but not somebody's pet.
        return targetEntity.Type == EntityTypes.Monster
            && targetEntity.TryGetEntity<BaseMonsterCharacterEntity>(out var other)
            && other.IsSummonedAndSummonerExisted
            && monsterCharacter.IsEnemy(targetEntity.Summoner);
    }
}
