namespace Toolkit;

/// <summary>The base of a game's user records.</summary>
[Serializable]
public abstract class BaseUserData
{
    public string id = "";
    public Dictionary<string, long> currencies = [];
    public DateTime createAt;
    public DateTime lastOnline;
    public string selectedCharacterId = "";
    public string[] selectedCharacters = [];
}
