/*
 * Selects which penalty GetPlayerDeadPunishment works out for a death.
 */
namespace Torvane;

public enum DeadPunishmentType
{
    Unspecified = 0,
    PK = 1,
    Duel = 2,
}
