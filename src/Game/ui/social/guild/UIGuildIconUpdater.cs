using Newtonsoft.Json;

namespace Torvane;

public partial class UIGuildIconUpdater : Component
{
    public UIGuildIcon? uiGuildIcon;

    public void UpdateData() => UpdateData(uiGuildIcon?.Data);

    /// <summary>The guild's other options stay as they are.</summary>
    public void UpdateData(GuildIcon? icon)
    {
        if (GameInstance.JoinedGuild is not { } guild || icon is null)
            return;
        var options = GuildOptions.Read(guild.options);
        options.iconDataId = icon.DataId;
        GameInstance.ClientGuildHandlers?.RequestChangeGuildOptions(
            new() { options = JsonConvert.SerializeObject(options) }, ClientGuildActions.ResponseChangeGuildOptions);
    }
}
