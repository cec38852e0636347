/*
 * Hashes and checks users' passwords through PasswordHashing, with the configured prefix and
 * postfix put around each one first. Hashing and checking must share the same Salt: once either
 * setting changes, hashes stored before it no longer match.
 */
namespace Torvane;

public partial class DefaultDatabaseUserLogin : IDatabaseUserLogin
{
    private readonly string _passwordSaltPrefix = "";
    private readonly string _passwordSaltPostfix = "";

    public DefaultDatabaseUserLogin(DefaultDatabaseUserLoginConfig config) =>
        (_passwordSaltPrefix, _passwordSaltPostfix) = (config.PasswordSaltPrefix ?? "", config.PasswordSaltPostfix ?? "");

    public virtual string GetHashedPassword(string password) => PasswordHashing.PasswordHash(Salt(password));

    public virtual bool VerifyPassword(string password, string hashedPassword) => PasswordHashing.PasswordVerify(Salt(password), hashedPassword);

    public virtual string GenerateNewId() => GenericUtils.GetUniqueId(16);

    private string Salt(string password) => _passwordSaltPrefix + password + _passwordSaltPostfix;
}
