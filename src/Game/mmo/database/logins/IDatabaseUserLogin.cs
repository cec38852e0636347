/*
 * Turns passwords into hashes, checks them, and makes new ids.
 */
namespace Torvane;

public partial interface IDatabaseUserLogin
{
    string GetHashedPassword(string password);

    bool VerifyPassword(string password, string hashedPassword);

    string GenerateNewId();
}
