namespace Brevant;

/// <summary>Where the studio's services are. Without an address a service isn't asked, and nobody misses it.</summary>
public sealed class WebServiceSetting : Definition
{
    private const string Place = "Settings/WebServices";

    /// <summary>Accounts and purchases.</summary>
    public string hostApiPath = "";

    public string deleteAccountPath = "";

    /// <summary>Makes a guest's password from the id of his device. The service has the same.</summary>
    public string guestPasswordSalt = "";

    /// <summary>Scores of the timed events, with the key that the service expects in each record.</summary>
    public string scorePath = "";

    public string scoreTokenKey = "";

    /// <summary>Tells the lowest version that is still accepted.</summary>
    public string patchServer = "";

    /// <summary>Has newer content than came with the program, as `--publish` writes it.</summary>
    public string contentServer = "";

    /// <summary>Where players get a newer version.</summary>
    public string storePage = "";

    /// <summary>Hears of crashes.</summary>
    public string reportPath = "";

    /// <summary>Plain texts for the start menu: what is new, and what players should know now.</summary>
    public string newsFeed = "";

    public string noticeFeed = "";

    public static WebServiceSetting Current => Assets.Has(Place) && Assets.Load<WebServiceSetting>(Place) is { } setting ? setting : new();
}
