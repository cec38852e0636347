/*
 * Binds a plate to a character. AddEvents subscribes to changes of level, MP and buffs and, for
 * players, of PK points and VIP level; RemoveEvents takes the same handlers off, and the two have
 * to stay in step, or a plate would still hear of an entity it no longer shows. UpdateData fills
 * everything at once, the handlers refresh their own part, and OnFrame polls the safe zone, the
 * casting and the summoner. HP and the time after a hit are left to UIDamageableEntity<T>.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A character's plate: level, magic, what lies on him, what he is about to cast.</summary>
public partial class UICharacterEntity : UIDamageableEntity<BaseCharacterEntity>
{
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);
    public TextWrapper? uiTextLevel;
    public UIGageValue uiGageMp = new();
    public UICharacterBuffs? uiCharacterBuffs;
    public GameObject? SafeZoneStatus;

    protected override void AddEvents(BaseCharacterEntity? entity)
    {
        if (entity is null)
            return;
        base.AddEvents(entity);
        entity.onLevelChange += OnLevelChange;
        entity.onCurrentMpChange += OnCurrentMpChange;
        entity.onRecached += ShowTotals;
        entity.onBuffsOperation += OnBuffsOperation;
        // The friendship of the new entity is known only after the wait started below, so until
        // then the bar shows its default colour.
        ResetHpColour();
        uiNameFrameImage?.GameObject.SetActive(false);
        WaitUntilReady(entity).Forget();
        if (entity is BasePlayerCharacterEntity player)
        {
            player.onPkPointChange += OnPkPointChange;
            player.onVipLevelChange += ShowNameFrame;
            ShowNameFrame(player.VipLevel);
        }
        GameInstance.onSetPlayingCharacter += GameInstance_onSetPlayingCharacter;
        // The event tells only of later changes, so the present character is handed over once by
        // hand; if there is one, this also writes the title.
        GameInstance_onSetPlayingCharacter(GameInstance.PlayingCharacterEntity);
    }

    protected override void RemoveEvents(BaseCharacterEntity? entity)
    {
        // Stands before the null check so that the bar loses a friend's colour even when there is
        // no entity to unsubscribe from.
        ResetHpColour();
        if (entity is null)
            return;
        base.RemoveEvents(entity);
        entity.onLevelChange -= OnLevelChange;
        entity.onCurrentMpChange -= OnCurrentMpChange;
        entity.onRecached -= ShowTotals;
        entity.onBuffsOperation -= OnBuffsOperation;
        if (entity is BasePlayerCharacterEntity player)
        {
            player.onPkPointChange -= OnPkPointChange;
            player.onVipLevelChange -= ShowNameFrame;
        }
        GameInstance.onSetPlayingCharacter -= GameInstance_onSetPlayingCharacter;
        // Null takes the level handler off the player's character, which would otherwise go on
        // calling this plate.
        GameInstance_onSetPlayingCharacter(null);
    }

    /// <summary>
    /// Whoever hides has no plate for others, but the client that owns him still sees it.
    /// </summary>
    protected override bool ValidateToUpdateUI() => base.ValidateToUpdateUI() && (Data!.IsOwnerClient || !Data.IsHide());

    protected override void UpdateData()
    {
        base.UpdateData();
        UpdateLevel();
        UpdateMp();
        UpdateBuffs();
    }

    // Friends fight duels, and strangers join the party.
    protected override void UpdateUI()
    {
        base.UpdateUI();
        // Until WaitUntilReady has set known to this player, his friendship isn't judged, as his
        // data may still be on its way.
        if (Data is BasePlayerCharacterEntity player && player == known)
            ShowFriendship(player);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!Data.Exists())
        {
            uiSkillCastContainer?.SetActive(false);
            return;
        }
        SafeZoneStatus?.SetActive(Data.IsInSafeArea);
        ShowCasting(Data.UseSkillComponent);
        ShowSummoner();
    }

    private void ResetHpColour()
    {
        // The first call with an image stores its colour, later ones put that colour back. It
        // therefore has to run before ShowFriendship first tints the bar, or the tint would become
        // the default; the order in AddEvents sees to that.
        if (uiGageHp.imageGage is { } image)
            image.Colour = hpGageDefaultColor ??= image.Colour;
    }

    /// <summary>
    /// Without an entity the text shows level 1.
    /// </summary>
    private void UpdateLevel() =>
        uiTextLevel?.Write(formatKeyLevel, TextFormat.Number(Data.Exists() ? Data.Level : 1, "N0"));

    private void UpdateMp()
    {
        if (Data.Exists())
            uiGageMp.Update(Data.CurrentMp, Data.MaxMp);
        else
            uiGageMp.Update(0, 0);
    }

    // What he has may come a moment before the level from which his most follows.
    private void ShowTotals()
    {
        UpdateHp();
        UpdateMp();
    }

    private void UpdateBuffs() => uiCharacterBuffs?.UpdateData(Data);

    private void OnLevelChange(int level) => UpdateLevel();

    private void OnCurrentMpChange(int mp) => UpdateMp();

    private void OnBuffsOperation(SyncListOperation operation, int index) => UpdateBuffs();

    private void OnPkPointChange(int pkPoint) => UpdateTitle();

    private void ShowNameFrame(int vipLevel) => VipNameFrame.Show(uiNameFrameImage, nameFrameSprites, vipLevel);
}
