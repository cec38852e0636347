namespace Toolkit;

/// <summary>So many of an item that a recipe takes or yields.</summary>
[Serializable]
public class MashData
{
    public string masterId = "";
    public int amount;
}
