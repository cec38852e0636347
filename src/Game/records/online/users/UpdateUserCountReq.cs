/*
 * Reports a number of users, without saying who they are.
 */
namespace Torvane;

public partial struct UpdateUserCountReq : IDatabaseRecord
{
    public int UserCount { get; set; }
}
