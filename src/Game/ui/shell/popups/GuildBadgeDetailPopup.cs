/*
 * Shows the badge of the joined guild, as an item created at the guild's level, with its title and
 * crest. OnAwake wires the close button once, while the filling is done in OnOpen, so that each
 * opening reads the guild's present level.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The badge that members of the guild wear, as good as the guild is.</summary>
public partial class GuildBadgeDetailPopup : BaseDialog
{
    public UICharacterItem uiItem = null!;
    public UIGuildIcon? crest;
    public TextWrapper titleText = null!;
    public Button closeButton = null!;

    public static GuildBadgeDetailPopup? Instance { get; set; }

    public override void OnAwake()
    {
        Instance = this;
        base.OnAwake();
        closeButton.onClick.Add(Close);
    }

    public override void OnOpen()
    {
        base.OnOpen();
        if (GameInstance.GuildBadge is not { } badge || GameInstance.JoinedGuild is not { } guild)
            return;
        uiItem.Data = new(CharacterItem.Create(badge, guild.level, 1), guild.level, InventoryType.EquipItems);
        uiItem.ForceUpdate();
        // Comes after ForceUpdate, so that the leader's own text isn't overwritten by the item's
        // description.
        if (GameInstance.PlayingCharacter is { } player && guild.IsLeader(player.Id))
            uiItem.uiTextDescription?.text = LocalizeManager.Instance.GetText("TEXT_YOUR_BADGE");
        titleText.text = badge.Title;
        crest?.Show(guild.id, GuildOptions.Read(guild.options).iconDataId);
    }
}
