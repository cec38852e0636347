namespace Torvane;

/// <summary>Who may open what is locked. Only the server knows the password.</summary>
public partial class BuildingEntity
{
    private const int MostWrongTries = 5;
    private const double SecondsToThink = 30;

    private Dictionary<string, (int Count, double Last)>? _wrongTries;

    /// <summary>Its creator needs no password; without one nobody else gets in.</summary>
    public bool IsOpenFor(IPlayerCharacterData playerCharacter, string password, out UITextKeys message)
    {
        message = UITextKeys.NONE;
        if (!Lockable || !IsLocked || IsCreator(playerCharacter))
            return true;
        message = UITextKeys.UI_ERROR_WRONG_BUILDING_PASSWORD;
        var tries = _wrongTries?.GetValueOrDefault(playerCharacter.Id) ?? default;
        if (tries.Count >= MostWrongTries && Time.UnscaledNow - tries.Last < SecondsToThink)
            return false;
        if (string.IsNullOrEmpty(LockPassword) || password != LockPassword)
        {
            (_wrongTries ??= [])[playerCharacter.Id] = (tries.Count + 1, Time.UnscaledNow);
            return false;
        }
        _wrongTries?.Remove(playerCharacter.Id);
        message = UITextKeys.NONE;
        return true;
    }

    /// <summary>An empty one leaves it to its creator alone.</summary>
    public bool SetPassword(string password)
    {
        if (password.Length > passwordLength || passwordContentType == Engine.Widgets.ContentType.Pin && !password.All(char.IsAsciiDigit))
            return false;
        LockPassword = password;
        _wrongTries = null;
        return true;
    }
}
