namespace Toolkit;

/// <summary>What somebody says.</summary>
[Serializable]
public class Conversation
{
    public string name = "";
    public string message = "";
    public string emotion = "";
}
