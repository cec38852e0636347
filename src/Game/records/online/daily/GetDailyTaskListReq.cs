/*
 * Names the user whose list of daily tasks is wanted.
 */
namespace Torvane;

public partial struct GetDailyTaskListReq : IDatabaseRecord
{
    public string? UserId { get; set; }
}
