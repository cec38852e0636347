/*
 * Keeps guild name and icon current. OnUpdateData, run by the plate's event and every five seconds
 * by OnFrame, stores the guild's id and asks GuildInfoCacheManager for the details, which come
 * back through OnSetGuildInfo. The stored guildId decides whether an answer is still wanted.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Name and sign of the guild that a player belongs to, beside his plate.</summary>
public partial class UIPlayerCharacterEntityGuild : Component
{
    private const float SecondsBetweenUpdates = 5;

    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UICharacterEntity? uiCharacterEntity;
    public TextWrapper? textGuildName;
    public UIGuildIcon? uiGuildIcon;

    private int guildId;
    private double nextUpdate;

    public void UpdateData() => OnUpdateData(uiCharacterEntity?.Data);

    protected override void OnEnabled()
    {
        // Zero makes the next frame update at once.
        nextUpdate = 0;
        // Removing first keeps the handler from being attached twice; if it wasn't attached, this
        // does nothing.
        uiCharacterEntity?.onUpdateData -= OnUpdateData;
        uiCharacterEntity?.onUpdateData += OnUpdateData;
        GuildInfoCacheManager.onSetGuildInfo += OnSetGuildInfo;
    }

    protected override void OnDisabled()
    {
        uiCharacterEntity?.onUpdateData -= OnUpdateData;
        GuildInfoCacheManager.onSetGuildInfo -= OnSetGuildInfo;
    }

    protected override void OnFrame()
    {
        if (Time.Now < nextUpdate)
            return;
        nextUpdate = Time.Now + SecondsBetweenUpdates;
        UpdateData();
    }

    private void OnUpdateData(BaseCharacterEntity? entity)
    {
        if (entity is BasePlayerCharacterEntity { GuildId: > 0 } player && player.Exists())
        {
            guildId = player.GuildId;
            GuildInfoCacheManager.LoadOrGetGuildInfoFromCache(guildId, OnSetGuildInfo);
            return;
        }
        // Zero also turns away an answer that is still on its way, which would otherwise show the
        // name again.
        guildId = 0;
        textGuildName?.SetGameObjectActive(false);
        uiGuildIcon?.SetDataByDataId(0);
    }

    private void OnSetGuildInfo(GuildListEntry guild)
    {
        // The manager's event may bring any guild. After a change from guild 7 to 9, a late answer
        // for 7 ends here.
        if (!this.Exists() || guildId == 0 || guild.Id != guildId)
            return;
        textGuildName?.SetGameObjectActive(true);
        textGuildName?.Write(formatKeyTitle, Markup.Neutralize(guild.GuildName));
        uiGuildIcon?.Show(guild.Id, GuildOptions.Read(guild.Options).iconDataId);
    }
}
