/*
 * Works out what a player loses by dying and what his killer gains. A PK death by a player's hand
 * costs gold and items by the victim's tier; other deaths cost items and experience unless a
 * player caused them. The caller gets amounts only.
 */
namespace Torvane;

public partial class BrevantGameplayRule
{
    public override void GetPlayerDeadPunishment(
        DeadPunishmentType type,
        BasePlayerCharacterEntity player,
        BaseCharacterEntity? attacker,
        out int decreaseExp,
        out int decreaseGold,
        out int decreaseItems,
        out int attackerPkPoint
    )
    {
        decreaseExp = decreaseGold = decreaseItems = attackerPkPoint = 0;
        var isKilledByPlayer = attacker.Exists() && attacker is BasePlayerCharacterEntity;
        if (type == DeadPunishmentType.PK)
        {
            if (isKilledByPlayer)
            {
                if (TryGetPkData(player, out var data))
                {
                    decreaseGold = SharedRandom.Range(data.goldDecreaseMin, data.goldDecreaseMax);
                    decreaseItems = SharedRandom.Range(data.itemDecreaseMin, data.itemDecreaseMax);
                }
                attackerPkPoint = pkPointEachKills;
            }
        }
        else if (!isKilledByPlayer)
        {
            // The guild keeps a fraction: of 10 percent, a share of 0.2 leaves 8, or about 80 of
            // 1000 experience.
            var percentage = expLostPercentageWhenDeath * (1 - GetShareKeptByGuild(player));
            decreaseItems = SharedRandom.Range(itemDecreaseOnDeadMin, itemDecreaseOnDeadMax);
            if (player.Level > minLevelToLoseExpWhenDeath)
                decreaseExp = Numbers.CeilToInt(percentage * player.GetNextLevelExp() * 0.01f);
        }
        // Exp hasn't been lowered by this method, so the value still includes the loss.
        player.PrivateInts.SetValue(ExpBeforeDeath, player.Exp);
    }
}
