using Newtonsoft.Json;

namespace Torvane;

/// <summary>Stored with the guild as JSON.</summary>
public partial class GuildOptions
{
    public int iconDataId;

    /// <summary>What a guild's leader has sent may be anything.</summary>
    public static GuildOptions Read(string? json)
    {
        if (string.IsNullOrEmpty(json))
            return new GuildOptions();
        try
        {
            return JsonConvert.DeserializeObject<GuildOptions>(json) ?? new GuildOptions();
        }
        catch (JsonException)
        {
            return new GuildOptions();
        }
    }
}
