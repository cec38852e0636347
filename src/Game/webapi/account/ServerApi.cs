/*
 * Builds the requests to the studio's account service and sends them through BaseServerApi.
 * Registering, guest login, deletion, purchases and email confirmation go through Change, which
 * also demands that an answer really came; the other calls use SendRequest directly. UserData and
 * gameFeatures keep what was last read, and UserData starts afresh when the user changes.
 */
using System.Runtime.InteropServices;
using Engine.Web;
using Torvane;
using VYD;

namespace Brevant;

/// <summary>The studio's own service: accounts, purchases, what is switched on.</summary>
public partial class ServerApi : BaseServerApi
{
    private const string features = "/game/features";
    private const string logDevice = "/log/device/";
    private const string userData = "/user/data";
    private const string confirmEmail = "/email/confirm/request";
    private const string topup = "/topup/login";
    private const string purchase = "/purchase/Google/create";
    private const string purchaseAction = "/purchase/user/action";
    private const string guestLogin = "/guestlogin";
    private const string operatingSystem = "android";

    /// <summary>
    /// Starts with the defaults, so it can be read before the service has answered. A failed call
    /// leaves it as it was, but an answer that reads as null makes it null.
    /// </summary>
    public static GameFeatures? gameFeatures = new();

    static ServerApi() => GameInstance.onUserChanged += () => UserData = new();

    public static UserData UserData { get; private set; } = new();

    /// <summary>Without an address there is no service, and nothing is asked of it.</summary>
    private static string Host => WebServiceSetting.Current.hostApiPath;

    private static string? Token => GameInstance.UserToken;

    public static Task GameFeatures() =>
        Host.Length == 0 ? Task.CompletedTask : SendRequest<GameFeatures>(
            Post(Host + features, new Dictionary<string, string> { ["gameVersion"] = AppVersion.Text }),
            "Get Game Features Failed",
            found => gameFeatures = found,
            message => Log.Info($"Get Game Features failed: {message}"));

    public static Task LogDevice() =>
        Host.Length == 0 ? Task.CompletedTask : SendRequest(
            Post(Host + logDevice, new Dictionary<string, string>
            {
                ["deviceID"] = DeviceId.Hash,
                ["operatingSystem"] = RuntimeInformation.OSDescription,
                ["type"] = operatingSystem,
                ["gameVersion"] = AppVersion.Text,
            }),
            "Log Device Failed",
            () => Log.Info("Log Device succeeded."),
            message => Log.Info($"Log Device failed: {message}"));

    public static Task GetUserData()
    {
        // Kept from before the call, so that Take can compare it with the token valid when the
        // answer comes. If A's answer arrives after B has signed in, the tokens differ and B's
        // record stays; a null answer is dropped too.
        var token = Token;
        return SendRequest<UserData>(Post(Host + userData), token, "Get User Data Failed", Take, Log.Info);

        // Somebody else may have signed in meanwhile.
        void Take(UserData? found) => UserData = token == Token && found is not null ? found : UserData;
    }

    public static Task RequestConfirmEmail(string email, CALLBACK onCompleted, CALLBACK<string> onFailed) =>
        Change(
            Post(Host + confirmEmail, new Dictionary<string, string> { ["email"] = email }), Token, "Request Confirm Email Failed",
            onCompleted, onFailed);

    /// <summary>
    /// The service answers with a path that is appended to the host. An answer without a leading
    /// slash, a null or a refusal opens the host itself.
    /// </summary>
    public static Task OpenWeb() =>
        SendRequest<string>(
            Post(Host + topup), Token, "Open Web Failed",
            // Only a path of the same site.
            path => Browser.Open(path?.StartsWith('/') == true ? Host + path : Host),
            _ => Browser.Open(Host));

    public static Task RequestPurchaseProduct(PaymentTransaction transaction, CALLBACK onCompleted, CALLBACK<string> onFailed) =>
        Change(Post(Host + purchase, transaction), Token, "RequestPurchaseProduct Failed", onCompleted, onFailed);

    /// <summary>
    /// Without a host the task is complete at once and neither callback runs, so a caller mustn't
    /// wait for one.
    /// </summary>
    public static Task RecordPurchaseLog(string action, CALLBACK onCompleted, CALLBACK<string> onFailed) =>
        Host.Length == 0 ? Task.CompletedTask : SendRequest(
            Post(Host + purchaseAction, new PurchaseLog { action = action, operatingSystem = operatingSystem }), Token,
            "RequestPurchaseProduct Failed", onCompleted, onFailed);

    /// <summary>
    /// Sends the device's id itself, not the hash that LogDevice uses; reading it makes and stores
    /// one if there is none yet. The method returns at once, and the outcome comes only through the
    /// callbacks.
    /// </summary>
    public static void RequestGuestLogin(CALLBACK onCompleted, CALLBACK<string> onFailed) =>
        Change(Post(Host + guestLogin, new GuessLoginData { uid = DeviceId.Value }), null, "RequestGuestLogin Failed", onCompleted, onFailed)
            .Forget();

    public static void RequestRegisterAccount(RequestRegisterAccountData data, CALLBACK onCompleted, CALLBACK<string> onFailed)
    {
        if (RegisterAddress.TryFind(onFailed, out var address))
            Change(Post(address, data), null, "RequestRegisterAccount Failed", onCompleted, onFailed).Forget();
    }

    public static void RequestDeleteAccount(RequestDeleteAccoutnData data, CALLBACK onCompleted, CALLBACK<string> onFailed)
    {
        // Only the check counts here: the request goes to deleteAccountPath, not to the address
        // that was found.
        if (RegisterAddress.TryFind(onFailed, out _))
            Change(Post(WebServiceSetting.Current.deleteAccountPath + "/deleteusername", data), null, "RequestRest Failed", onCompleted, onFailed)
                .Forget();
    }

    // Nobody may believe in a change that never reached the service.
    private static async Task<bool> Change(WebRequest request, string? token, string title, CALLBACK onCompleted, CALLBACK<string> onFailed)
    {
        // Stands in for onCompleted because Report takes any status below 400 as success, even the
        // 0 of a request that got no answer. With 200 onCompleted runs, with 0 onFailed does. With
        // 404 Report calls onFailed itself and this is never reached.
        CALLBACK onDone = () =>
        {
            if (request.Status > 0)
                onCompleted();
            else
                onFailed(GetErrorMessage(title, request.Text));
        };
        // The choice matters because the overload with a token turns null into an empty one and
        // would still send the header.
        var isDone = token is null
            ? await SendRequest(request, title, onDone, onFailed)
            : await SendRequest(request, token, title, onDone, onFailed);
        // SendRequest gives true for status 0 as well, so the status is tested again to make the
        // result agree with the callback.
        return isDone && request.Status > 0;
    }

    public partial class GuessLoginData
    {
        public string? uid;
    }
}
