/*
 * Signs users in by password or by token, registers accounts and signs users out. Login, Validate
 * and Enrol enter each permitted try in signInTries before they ask the database, and return NONE
 * or the error key that the handler answers with. Login and Validate then check for a ban and end
 * in SignIn, which records the connection and makes an older one give way. A login replaces the
 * stored token with a new one, a sign-in by token keeps it, and a logout overwrites it.
 */
using System.Net;
using System.Security.Cryptography;
using Engine.Net;

namespace Torvane.MMO;

// Accounts. The newest sign-in wins: it takes the place of an older one, wherever that plays.
public partial class CentralNetworkManager
{
    // An older setting may have allowed more than the one of today.
    private const int LongestName = 128;

    // Nobody can be called so.
    private const string NewUser = "new user";

    /// <summary>
    /// Turns off login by password and registration alike; signing in by token still works.
    /// </summary>
    public bool disableDefaultLogin;
    /// <summary>
    /// The two name lengths and the shortest password are checked at registration. A login has its
    /// own bounds, with LongestName for the name.
    /// </summary>
    public int minUsernameLength = 2;
    public int maxUsernameLength = 24;
    public int minPasswordLength = 2;
    /// <summary>
    /// Decides about an empty address only; one that is given must be valid either way.
    /// </summary>
    public bool requireEmail;
    public bool requireEmailVerification;

    /// <summary>Everybody on the way from a public address could read them.</summary>
    public bool allowReadablePasswords;

    /// <summary>
    /// Login and Validate take a try back once the password or token has proved right. Enrol
    /// doesn't, so a registration stays entered whether it succeeds or not.
    /// </summary>
    private readonly SignInTries signInTries = new();

    protected async Task HandleRequestUserLogin(RequestContext context, RequestUserLoginMessage request, RequestAnswer<ResponseUserLoginMessage> answer)
    {
        var response = new ResponseUserLoginMessage();
        response.message = await Login(context, request, response);
        answer(response.message == UITextKeys.NONE ? ResponseCode.Success : ResponseCode.Error, response);
    }

    /// <summary>The token stays the same: a player whose answer was lost has no other.</summary>
    protected async Task HandleRequestValidateAccessToken(
        RequestContext context, RequestValidateAccessTokenMessage request, RequestAnswer<ResponseValidateAccessTokenMessage> answer)
    {
        var response = new ResponseValidateAccessTokenMessage();
        response.message = await Validate(context, request, response);
        answer(response.message == UITextKeys.NONE ? ResponseCode.Success : ResponseCode.Error, response);
    }

    protected async Task HandleRequestUserRegister(
        RequestContext context, RequestUserRegisterMessage request, RequestAnswer<ResponseUserRegisterMessage> answer)
    {
        var message = await Enrol(context, request);
        answer(message == UITextKeys.NONE ? ResponseCode.Success : ResponseCode.Error, new() { message = message });
    }

    /// <summary>The token is worth nothing from now on.</summary>
    protected async Task HandleRequestUserLogout(RequestContext context, EmptyMessage request, RequestAnswer<EmptyMessage> answer)
    {
        // The new token is sent to nobody, so no client can use it. A connection that isn't signed
        // in changes nothing and is answered with success too.
        if (RemoveUserPeerByConnectionId(context.ConnectionId, out var user))
            await DatabaseClient.UpdateAccessTokenAsync(new() { UserId = user.userId, AccessToken = MakeToken() });
        answer(ResponseCode.Success, default);
    }

    private async Task<UITextKeys> Login(RequestContext context, RequestUserLoginMessage request, ResponseUserLoginMessage response)
    {
        if (disableDefaultLogin || !MaySendPassword(context.Link))
            return UITextKeys.UI_ERROR_NOT_ALLOWED;
        // A name that is too long or malformed isn't entered itself, but the try still is, under
        // the host's address.
        var mayExist = request.username.Length <= LongestName && request.username.IsValidUsername();
        if (!signInTries.Add(HostOf(context.Link.Address), mayExist ? request.username : ""))
            return UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE;
        // Gives the same key as a wrong password and spares the database the question.
        if (!mayExist || request.password.Length == 0 || request.password.Length > Writing.Password.MostLetters())
            return UITextKeys.UI_ERROR_INVALID_USERNAME_OR_PASSWORD;
        var found = await DatabaseClient.ValidateUserLoginAsync(new() { Username = request.username, Password = request.password });
        if (found.IsError)
            return UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR;
        // No user id, whether null or empty, is how the database says that name and password don't
        // match.
        if (found.Response.UserId is not { Length: > 0 } userId)
            return UITextKeys.UI_ERROR_INVALID_USERNAME_OR_PASSWORD;
        // Host and name must be the same as in Add above, or the wrong try would be taken back.
        signInTries.TakeBack(HostOf(context.Link.Address), request.username);
        // Set before the check, so that the answer to a banned user also carries the time when the
        // ban ends.
        response.unbanTime = await FindUnbanTime(userId);
        if (IsBanned(response.unbanTime))
            return UITextKeys.UI_ERROR_USER_BANNED;
        if (requireEmailVerification && !(await DatabaseClient.ValidateEmailVerificationAsync(new() { UserId = userId })).Response.IsPass)
            return UITextKeys.UI_ERROR_EMAIL_NOT_VERIFIED;
        var token = MakeToken();
        // Stored before anybody is kicked: if this fails, an older session goes on undisturbed.
        if ((await DatabaseClient.UpdateAccessTokenAsync(new() { UserId = userId, AccessToken = token })).IsError)
            return UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR;
        // This concerns a session held through the cluster; an older connection to this server is
        // dealt with in SignIn.
        ClusterServer.KickUser(userId, UITextKeys.UI_ERROR_ACCOUNT_LOGGED_IN_BY_OTHER);
        SignIn(context, userId, token);
        (response.userId, response.accessToken) = (userId, token);
        return UITextKeys.NONE;
    }

    private async Task<UITextKeys> Validate(RequestContext context, RequestValidateAccessTokenMessage request, ResponseValidateAccessTokenMessage response)
    {
        // Entered by address alone, without the user id, and taken back in the same way below.
        if (!signInTries.Add(HostOf(context.Link.Address)))
            return UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE;
        if (request.userId.Length == 0 || request.accessToken.Length == 0)
            return UITextKeys.UI_ERROR_INVALID_USER_TOKEN;
        var found = await DatabaseClient.ValidateAccessTokenAsync(new() { UserId = request.userId, AccessToken = request.accessToken });
        if (found.IsError)
            return UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR;
        if (!found.Response.IsPass)
            return UITextKeys.UI_ERROR_INVALID_USER_TOKEN;
        signInTries.TakeBack(HostOf(context.Link.Address));
        response.unbanTime = await FindUnbanTime(request.userId);
        if (IsBanned(response.unbanTime))
            return UITextKeys.UI_ERROR_USER_BANNED;
        SignIn(context, request.userId, request.accessToken);
        (response.userId, response.accessToken) = (request.userId, request.accessToken);
        return UITextKeys.NONE;
    }

    private async Task<UITextKeys> Enrol(RequestContext context, RequestUserRegisterMessage request)
    {
        if (disableDefaultLogin || !MaySendPassword(context.Link))
            return UITextKeys.UI_ERROR_NOT_ALLOWED;
        if (!signInTries.Add(HostOf(context.Link.Address), NewUser))
            return UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE;
        // The first fault in this order is the one reported: with the default limits, a one-letter
        // name with an empty password yields only the complaint about the name. The cheap checks
        // all come before the database is asked.
        var fault = request.username.Length < minUsernameLength ? UITextKeys.UI_ERROR_USERNAME_TOO_SHORT
            : request.username.Length > maxUsernameLength ? UITextKeys.UI_ERROR_USERNAME_TOO_LONG
            : !request.username.IsValidUsername() ? UITextKeys.UI_ERROR_INVALID_USERNAME
            : request.password.Length < minPasswordLength ? UITextKeys.UI_ERROR_PASSWORD_TOO_SHORT
            : request.password.Length > Writing.Password.MostLetters() ? UITextKeys.UI_ERROR_INVALID_USERNAME_OR_PASSWORD
            : request.email.Length > Writing.Email.MostLetters() || !IsAcceptableEmail(request.email) ? UITextKeys.UI_ERROR_INVALID_EMAIL
            : UITextKeys.NONE;
        if (fault != UITextKeys.NONE)
            return fault;
        // Without an address there is nothing to look up, so the default result has to read as no
        // error and nothing found.
        var alike = request.email.Length > 0 ? await DatabaseClient.FindEmailAsync(new() { Email = request.email }) : default;
        var known = await DatabaseClient.FindUsernameAsync(new() { Username = request.username });
        if (alike.IsError || known.IsError)
            return UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR;
        if (alike.Response.FoundAmount > 0)
            return UITextKeys.UI_ERROR_EMAIL_ALREADY_IN_USE;
        if (known.Response.FoundAmount > 0)
            return UITextKeys.UI_ERROR_USERNAME_EXISTED;
        var made = await DatabaseClient.CreateUserLoginAsync(new() { Username = request.username, Password = request.password, Email = request.email });
        return made.IsError ? UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR : UITextKeys.NONE;
    }

    // Whoever left while the database was asked isn't signed in.
    private void SignIn(RequestContext context, string userId, string token)
    {
        // A connection that signs in again as the same user isn't kicked; only its entry is
        // replaced.
        if (RemoveUserPeerByUserId(userId, out var older) && older.connectionId != context.ConnectionId)
            KickClient(older.connectionId, UITextKeys.UI_ERROR_ACCOUNT_LOGGED_IN_BY_OTHER);
        // The connection may have been signed in as another user, whose entry by user id would
        // otherwise be left behind.
        RemoveUserPeerByConnectionId(context.ConnectionId, out _);
        // Disconnecting is what normally removes an entry, so one added for a connection already
        // gone would linger.
        if (Server.TryGetLink(context.ConnectionId, out _))
            AddUserPeer(new CentralUserPeerInfo { connectionId = context.ConnectionId, userId = userId, accessToken = token });
    }

    private async Task<long> FindUnbanTime(string userId) => (await DatabaseClient.GetUserUnbanTimeAsync(new() { UserId = userId })).Response.UnbanTime;

    /// <summary>
    /// Both are Unix seconds. An unban time of 0 lies in the past and so means no ban.
    /// </summary>
    private static bool IsBanned(long unbanTime) => unbanTime > Time.UnixSeconds;

    private bool IsAcceptableEmail(string email) => email.Length == 0 ? !requireEmail : email.IsValidEmail();

    /// <summary>
    /// A secure link is enough by itself, and so is the setting; otherwise the address decides.
    /// </summary>
    private bool MaySendPassword(Link link) => link.IsSecure || allowReadablePasswords || HostOf(link.Address) is not { } host || IsPrivate(host);

    // Without the port.
    private static IPAddress? HostOf(string address) => IPEndPoint.TryParse(address, out var point) ? point.Address : null;

    private static bool IsPrivate(IPAddress address)
    {
        // A mapped address has 16 bytes, which the four-byte patterns below would never match.
        if (address.IsIPv4MappedToIPv6)
            address = address.MapToIPv4();
        if (IPAddress.IsLoopback(address) || address.IsIPv6LinkLocal || address.IsIPv6UniqueLocal)
            return true;
        // In the last pattern the second byte runs from 16 to 31, so 15 and 32 count as public.
        return address.GetAddressBytes() is [10, _, _, _] or [192, 168, _, _] or [169, 254, _, _] or [172, >= 16 and < 32, _, _];
    }

    /// <summary>
    /// 32 lowercase hex digits from the cryptographic generator, which makes 128 random bits.
    /// </summary>
    private static string MakeToken() => RandomNumberGenerator.GetHexString(32, true);
}
