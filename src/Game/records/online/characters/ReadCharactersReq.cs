/*
 * Asks the database for the characters of one user.
 */
namespace Torvane;

public partial struct ReadCharactersReq : IDatabaseRecord
{
    public string? UserId { get; set; }
}
