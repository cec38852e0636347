namespace Toolkit;

/// <summary>Keeps who is playing, in memory only.</summary>
public abstract class BasePlayerDataController<tUser, tCharacter> where tUser : BaseUserData where tCharacter : BaseCharacterData
{
    public tUser? UserData;
    public tCharacter[] CharactersData = [];
    public tCharacter? SelectedCharacterData;

    public static bool IsMobile { get; set; }

    public string AccessToken { get; set; } = "";
}
