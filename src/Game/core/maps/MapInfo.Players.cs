namespace Torvane;

public partial class MapInfo
{
    protected override bool IsPlayerAlly(BasePlayerCharacterEntity playerCharacter, EntityInfo targetEntity)
    {
        if (string.IsNullOrEmpty(targetEntity.Id))
            return false;
        if (targetEntity.Type == EntityTypes.Player)
            return !IsOpponent(playerCharacter, targetEntity);
        if (targetEntity.Type != EntityTypes.Monster)
            return false;
        return targetEntity.HasSummoner
            ? playerCharacter.IsAlly(targetEntity.Summoner)
            : IsSame(targetEntity.FactionId, playerCharacter.FactionId);
    }

    protected override bool IsPlayerEnemy(BasePlayerCharacterEntity playerCharacter, EntityInfo targetEntity)
    {
        if (string.IsNullOrEmpty(targetEntity.Id))
            return false;
        if (targetEntity.Type == EntityTypes.Player)
            return IsOpponent(playerCharacter, targetEntity);
        if (targetEntity.Type != EntityTypes.Monster)
            return false;
        return targetEntity.HasSummoner
            ? playerCharacter.IsEnemy(targetEntity.Summoner)
            : !IsSame(targetEntity.FactionId, playerCharacter.FactionId);
    }

    // Between players there is nothing in between: who isn't an ally is an enemy.
    private bool IsOpponent(BasePlayerCharacterEntity player, EntityInfo other)
    {
        if (player.Dueling.DuelingStarted && player.Dueling.DuelingCharacter is { } opponent && opponent.Exists())
            return other.ObjectId == opponent.ObjectId;
        if (IsSame(other.PartyId, player.PartyId))
            return false;
        return pvpMode switch
        {
            PvpMode.Pvp => true,
            PvpMode.GuildPvp => !IsSame(other.GuildId, player.GuildId),
            PvpMode.FactionPvp => !IsSame(other.FactionId, player.FactionId),
            _ => enablePkRules && player.IsPkOn && other.TryGetEntity<BasePlayerCharacterEntity>(out var target) && target.IsPkOn,
        };
    }

    /// <summary>0 is no party, guild or faction.</summary>
    private static bool IsSame(int id, int other) => id != 0 && id == other;
}
