namespace QEL;

/// <summary>A piece of a playlist.</summary>
public partial class AudioData
{
    public int id;
    public string name = "";
    public string description = "";
    public string filename = "";

    /// <summary>In seconds.</summary>
    public int duration;

    /// <summary>Where its sound lies.</summary>
    public string tag = "";

    public string Key => $"{tag}/{filename}";
}
