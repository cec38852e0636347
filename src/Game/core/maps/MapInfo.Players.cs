/*
 * Sorts players on ordinary maps into opponents and friends. A duel is looked at first, then the
 * party, then pvpMode, and the first that applies decides.
 */
namespace Torvane;

public partial class MapInfo
{
    protected override bool IsSameSide(BasePlayerCharacterEntity player, EntityInfo target) => !IsOpponent(player, target);

    protected override bool IsSameFaction(BaseCharacterEntity character, EntityInfo target) => IsSame(target.FactionId, character.FactionId);

    // Between players there is nothing in between: who isn't an ally is an enemy.
    private bool IsOpponent(BasePlayerCharacterEntity player, EntityInfo other)
    {
        // While a duel runs and its opponent exists, he alone is an opponent, even if he is in the
        // same party.
        if (player.Dueling.DuelingStarted && player.Dueling.DuelingCharacter is { } opponent && opponent.Exists())
            return other.ObjectId == opponent.ObjectId;
        if (IsSame(other.PartyId, player.PartyId))
            return false;
        // Under GuildPvp two players without a guild are opponents, as 0 matches nothing. Without
        // a PvP mode, both must have PK on and the map must allow it.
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
