/*
 * Holds path names such as those RestDatabaseClient passes to SendRequest; the service at the
 * other end must know the same strings.
 */
namespace Torvane;

public static partial class DatabaseApiPath
{
    public const string RequestDailyTaskList = "request-daily-task-list";
    public const string RequestDailyTaskClaim = "request-daily-task-claim";
    public const string DeleteCharacter = "delete-character";
    public const string UpdateGuildScore = "update-guild-score";
    public const string UpdateGuildRank = "update-guild-rank";
}
