namespace Toolkit;

/// <summary>What a kind of character is.</summary>
[Serializable]
public abstract class BaseCharacterMasterData
{
    public uint uId;
    public string id = "";
    public string name = "";
    public string description = "";
    public uint modelId;

    /// <summary>Prepares the loaded record; whoever loads it calls this.</summary>
    public virtual void Process() { }
}
