namespace Torvane;

/// <summary>Stored with the guild as JSON.</summary>
public partial class GuildOptions
{
    public int iconDataId;
}
