/*
 * Answers a character name with the id of its user.
 */
namespace Torvane;

public partial struct GetUserIdByCharacterNameResp : IDatabaseRecord
{
    public string? UserId { get; set; }
}
