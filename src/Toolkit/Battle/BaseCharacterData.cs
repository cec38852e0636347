namespace Toolkit;

/// <summary>A character that somebody owns.</summary>
[Serializable]
public class BaseCharacterData
{
    public string id = "";
    public string accountId = "";
    public uint masterId;
    public string name = "";
    public uint type;
}
