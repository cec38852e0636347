/*
 * Carries a user's level as a byte, so 255 is the highest.
 */
namespace Torvane;

public partial struct GetUserLevelResp : IDatabaseRecord
{
    public byte UserLevel { get; set; }
}
