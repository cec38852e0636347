/*
 * Handles accounts: passwords, access tokens, levels, bans and look-ups by name or address.
 * Passwords are hashed through Hash, outside the store calls, so a slow hash doesn't hold up the
 * database. Tokens are kept as SHA-256 and tested by IsTokenOf. Names and addresses are compared
 * in their upper-case columns, which CreateUserLogin fills and the searches must match.
 */
using System.Security.Cryptography;
using System.Text;
using Engine.Net;

namespace Torvane;

// Accounts.
public partial class DatabaseNetworkManager
{
    // Hashing takes a core for a while; saves need some, too, whoever tries passwords.
    private static readonly SemaphoreSlim hashing = new(Math.Max(1, Environment.ProcessorCount / 2));

    /// <summary>
    /// Made at the first unknown name and reused afterwards, so that later checks of unknown names
    /// cost one verification, like those of known ones. Such a check still ends in refusal, because
    /// user.Password must not be null.
    /// </summary>
    private string? nobodysPassword;

    /// <summary>How passwords are kept, and users numbered.</summary>
    public IDatabaseUserLogin UserLogin { get; set; } = new DefaultDatabaseUserLogin(default);

    /// <summary>Nobody's id for a wrong name or password. A check takes long, so it runs beside everything else.</summary>
    protected async Task ValidateUserLogin(RequestContext context, ValidateUserLoginReq request, RequestAnswer<ValidateUserLoginResp> answer)
    {
        var name = request.Username ?? "";
        var (isDone, user) = await DoAlone(context, store =>
            store.Find<(string UserId, string Password)>(
                "select userId, password from users where upperUsername = @name", new { name = name.ToUpperInvariant() }));
        // Holds on to one UserLogin, so that checking and hashing anew use the same one even if
        // the property is set in between.
        var (password, login) = (request.Password ?? "", UserLogin);
        // An unknown name takes as long as a known one.
        var isRight = await Hash(() =>
            login.VerifyPassword(password, user.Password ?? (nobodysPassword ??= login.GetHashedPassword(""))) && user.Password is not null);
        // Only now is the plain password at hand and known to be right, so an old hash can be
        // replaced. The result of the write isn't looked at: if it fails, the login still counts
        // and the next one tries again.
        if (isRight && PasswordHashing.IsOld(user.Password))
        {
            var hash = await Hash(() => login.GetHashedPassword(password));
            await DoAlone(context, store => store.Execute("update users set password = @hash where userId = @UserId", new { hash, user.UserId }));
        }
        // A wrong password is a Success with an empty id; Error means that the look-up itself
        // didn't get through.
        answer(isDone ? ResponseCode.Success : ResponseCode.Error, new() { UserId = isRight ? user.UserId : "" });
    }

    protected async Task CreateUserLogin(RequestContext context, CreateUserLoginReq request, RequestAnswer<EmptyMessage> answer)
    {
        var (login, password, email) = (UserLogin, request.Password ?? "", request.Email ?? "");
        // Hashed before the store is asked, so the insert doesn't wait for it inside DoAlone.
        var hash = await Hash(() => login.GetHashedPassword(password));
        var (isDone, _) = await DoAlone(context, store =>
        {
            // An account without an address gets null in upperEmail, which equals nothing in SQL,
            // so FindEmail doesn't count it when asked for an empty one.
            store.Insert(
                """
                insert into users (userId, username, upperUsername, password, email, upperEmail)
                values (@userId, @Username, @upperUsername, @hash, @email, @upperEmail)
                """,
                new
                {
                    userId = login.GenerateNewId(),
                    request.Username,
                    upperUsername = (request.Username ?? "").ToUpperInvariant(),
                    hash,
                    email,
                    upperEmail = email.Length == 0 ? null : email.ToUpperInvariant(),
                });
            return default(EmptyMessage);
        });
        answer(isDone ? ResponseCode.Success : ResponseCode.Error, default);
    }

    protected Task UpdateAccessToken(RequestContext context, UpdateAccessTokenReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            Require(store, context, "userId", request.UserId);
            // Only the hash is stored. An empty token replaces the former one by an empty text,
            // which IsTokenOf accepts for no token, so this also ends the access.
            store.Change("update users set accessToken = @token where userId = @UserId", new { request.UserId, token = HashToken(request.AccessToken) });
        });

    protected Task ValidateAccessToken(RequestContext context, ValidateAccessTokenReq request, RequestAnswer<ValidateAccessTokenResp> answer) =>
        DoAside(answer, store => new ValidateAccessTokenResp { IsPass = IsTokenOf(store, request.UserId, request.AccessToken) });

    /// <summary>That of an ordinary player without the right token.</summary>
    protected Task GetUserLevel(RequestContext context, GetUserLevelReq request, RequestAnswer<GetUserLevelResp> answer) =>
        DoAside(answer, store => new GetUserLevelResp
        {
            UserLevel = IsTokenOf(store, request.UserId, request.AccessToken)
                ? store.Find<byte>("select userLevel from users where userId = @UserId", request)
                : (byte)0,
        });

    /// <summary>
    /// Upper case on both sides: "Anna" and "ANNA" count as the same name.
    /// </summary>
    protected Task FindUsername(RequestContext context, FindUsernameReq request, RequestAnswer<FindUsernameResp> answer) =>
        DoAside(answer, store => new FindUsernameResp
        {
            FoundAmount = store.Find<long>("select count(*) from users where upperUsername = @name",
                new { name = (request.Username ?? "").ToUpperInvariant() }),
        });

    protected Task FindEmail(RequestContext context, FindEmailReq request, RequestAnswer<FindEmailResp> answer) =>
        DoAside(answer, store => new FindEmailResp
        {
            FoundAmount = store.Find<long>("select count(*) from users where upperEmail = @email", new { email = (request.Email ?? "").ToUpperInvariant() }),
        });

    /// <summary>
    /// False for an unknown user, too, as no row gives the default value.
    /// </summary>
    protected Task ValidateEmailVerification(
        RequestContext context, ValidateEmailVerificationReq request, RequestAnswer<ValidateEmailVerificationResp> answer) =>
        DoAside(answer, store => new ValidateEmailVerificationResp
        {
            IsPass = store.Find<bool>("select isEmailVerified from users where userId = @UserId", request),
        });

    /// <summary>
    /// An unknown user gives 0, like one whose stored time is 0.
    /// </summary>
    protected Task GetUserUnbanTime(RequestContext context, GetUserUnbanTimeReq request, RequestAnswer<GetUserUnbanTimeResp> answer) =>
        DoAside(answer, store => new GetUserUnbanTimeResp { UnbanTime = store.Find<long>("select unbanTime from users where userId = @UserId", request) });

    protected Task SetUserUnbanTimeByCharacterName(
        RequestContext context, SetUserUnbanTimeByCharacterNameReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            // The ban lies with the user, so naming one character reaches all the others of the
            // same user.
            if (FindByName(store, request.CharacterName) is not { UserId: { } userId })
                throw new StoreRefusal();
            store.Change("update users set unbanTime = @UnbanTime where userId = @userId", new { request.UnbanTime, userId });
        });

    /// <summary>
    /// Overwrites the former count under the same name; no history is kept.
    /// </summary>
    protected Task UpdateUserCount(RequestContext context, UpdateUserCountReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store => { store.Execute("replace into counters (name, value) values ('users online', @UserCount)", request); });

    /// <summary>
    /// Runs the work on a pool thread once a place is free: 8 processors allow 4 at once, a single
    /// one allows 1. The wait stands before the try, so that only a place that was taken is given
    /// back, even when the work throws.
    /// </summary>
    private static async Task<T> Hash<T>(Func<T> work)
    {
        await hashing.WaitAsync();
        try
        {
            return await Task.Run(work);
        }
        finally
        {
            hashing.Release();
        }
    }

    /// <summary>
    /// An empty token, an unknown user and a user without a stored token all give false. Otherwise
    /// the hashes are compared, in a time that doesn't tell how many leading characters agree.
    /// </summary>
    private static bool IsTokenOf(StoreSession store, string? userId, string? token) =>
        token is { Length: > 0 } && store.Find<string>("select accessToken from users where userId = @userId", new { userId }) is { } known
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(known), Encoding.UTF8.GetBytes(HashToken(token)));

    // Tokens are long and drawn by chance, so this is enough for them.
    private static string HashToken(string? token) =>
        string.IsNullOrEmpty(token) ? "" : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
