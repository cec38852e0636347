/*
 * Answers whether a target is ally or enemy, once for players and once for monsters. Derived maps
 * supply IsSameSide for players and may override IsSameFaction for everything with a faction.
 * Targets with a summoner are judged by asking the same question about the summoner. Targets
 * without an id are neither ally nor enemy.
 */
namespace Torvane;

/// <summary>Here each player is with or against each other one. Summoned creatures are on the side of their summoner.</summary>
public abstract class SidedMapInfo : BaseMapInfo
{
    /// <summary>Asked about other players.</summary>
    protected abstract bool IsSameSide(BasePlayerCharacterEntity player, EntityInfo target);

    /// <summary>Factions count for nothing unless a map says so.</summary>
    protected virtual bool IsSameFaction(BaseCharacterEntity character, EntityInfo target) => false;

    /// <summary>
    /// For players this and IsPlayerEnemy are exact opposites, as both rest on IsSameSide. Targets
    /// that are neither player nor monster get false from both.
    /// </summary>
    protected override bool IsPlayerAlly(BasePlayerCharacterEntity playerCharacter, EntityInfo targetEntity)
    {
        if (string.IsNullOrEmpty(targetEntity.Id))
            return false;
        if (targetEntity.Type == EntityTypes.Player)
            return IsSameSide(playerCharacter, targetEntity);
        if (targetEntity.Type != EntityTypes.Monster)
            return false;
        return targetEntity.HasSummoner ? playerCharacter.IsAlly(targetEntity.Summoner) : IsSameFaction(playerCharacter, targetEntity);
    }

    protected override bool IsPlayerEnemy(BasePlayerCharacterEntity playerCharacter, EntityInfo targetEntity)
    {
        if (string.IsNullOrEmpty(targetEntity.Id))
            return false;
        if (targetEntity.Type == EntityTypes.Player)
            return !IsSameSide(playerCharacter, targetEntity);
        if (targetEntity.Type != EntityTypes.Monster)
            return false;
        // With IsSameFaction left at its default of false, each monster without a summoner is a
        // player's enemy. A map that compares factions spares those of the player's own.
        return targetEntity.HasSummoner ? playerCharacter.IsEnemy(targetEntity.Summoner) : !IsSameFaction(playerCharacter, targetEntity);
    }

    protected override bool IsMonsterAlly(BaseMonsterCharacterEntity monsterCharacter, EntityInfo targetEntity)
    {
        if (string.IsNullOrEmpty(targetEntity.Id))
            return false;
        // A pet has no opinion of its own: its summoner is its ally, and about anyone else the
        // summoner is asked.
        if (monsterCharacter.IsSummonedAndSummonerExisted)
            return targetEntity.Id == monsterCharacter.Summoner!.Id || monsterCharacter.Summoner.IsAlly(targetEntity);
        if (targetEntity.Type != EntityTypes.Monster)
            return false;
        if (targetEntity.HasSummoner)
            return monsterCharacter.IsAlly(targetEntity.Summoner);
        // The faction is enough by itself. Only if it doesn't match is the target's data looked up
        // and its AllyId compared; an unknown DataId gives false.
        return IsSameFaction(monsterCharacter, targetEntity)
            || GameInstance.MonsterCharacters.TryGetValue(targetEntity.DataId, out var character)
            && character.AllyId == monsterCharacter.CharacterDatabase.AllyId;
    }

    protected override bool IsMonsterEnemy(BaseMonsterCharacterEntity monsterCharacter, EntityInfo targetEntity)
    {
        if (string.IsNullOrEmpty(targetEntity.Id))
            return false;
        if (monsterCharacter.IsSummonedAndSummonerExisted)
            return monsterCharacter.Summoner!.IsEnemy(targetEntity);
        // Unless the map's IsSameFaction says otherwise, a wild monster is the enemy of each
        // player.
        if (targetEntity.Type == EntityTypes.Player)
            return !IsSameFaction(monsterCharacter, targetEntity);
        // Monsters leave each other alone, but not somebody's pet.
        return targetEntity.Type == EntityTypes.Monster
            && targetEntity.TryGetEntity<BaseMonsterCharacterEntity>(out var other)
            && other.IsSummonedAndSummonerExisted
            && monsterCharacter.IsEnemy(targetEntity.Summoner);
    }
}
