/*
 * Shows a guild skill at a given level with its effects, its cooldown, and events that tell
 * whether it can be used or raised. UpdateData draws the skill and passes the data on to the
 * clones and the next-level view. UpdateUI picks the able or unable events, and OnFrame runs the
 * cooldown, whose state lives in coolDown. The click methods only send requests and change nothing
 * here.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>A guild skill at one level: a row, a detail, what a hotkey shows, or what the next level would be.</summary>
public partial class UIGuildSkill : UISelectionEntry<UIGuildSkillData>
{
    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyDescription = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);
    public UILocaleKeySetting formatKeyCoolDownDuration = new(UIFormatKeys.UI_FORMAT_SKILL_COOLDOWN_DURATION);
    public UILocaleKeySetting formatKeyCoolDownRemainsDuration = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeySkillType = new(UIFormatKeys.UI_FORMAT_SKILL_TYPE);
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public TextWrapper? uiTextLevel;
    public TextWrapper? uiTextSkillType;
    public TextWrapper? uiTextCoolDownDuration;
    public TextWrapper? uiTextCoolDownRemainsDuration;
    public Image? imageIcon;
    public Image? imageCoolDownGage;
    public List<GameObject> countDownObjects = [];
    public List<GameObject> noCountDownObjects = [];
    public TextWrapper? uiTextIncreaseMaxMember;
    public TextWrapper? uiTextIncreaseExpGainPercentage;
    public TextWrapper? uiTextIncreaseGoldGainPercentage;
    public TextWrapper? uiTextIncreaseShareExpGainPercentage;
    public TextWrapper? uiTextIncreaseShareGoldGainPercentage;
    public TextWrapper? uiTextDecreaseExpLostPercentage;
    public UIBuff? uiSkillBuff;
    /// <summary>
    /// Raised when the shown level is below 1; onSetNonLevelZeroData is raised otherwise.
    /// </summary>
    public AuthoredEvent onSetLevelZeroData = new();
    public AuthoredEvent onSetNonLevelZeroData = new();
    public AuthoredEvent onAbleToLevelUp = new();
    public AuthoredEvent onUnableToLevelUp = new();
    public AuthoredEvent onAbleToUse = new();
    public AuthoredEvent onUnableToUse = new();

    /// <summary>They show the same.</summary>
    public UIGuildSkill?[] clones = [];

    /// <summary>
    /// Gets the same skill one level higher, and is hidden at the maximum level.
    /// </summary>
    public UIGuildSkill? uiNextLevelSkill;

    /// <summary>
    /// Shared by UpdateData, which begins it with the skill, OnFrame, which runs it, and
    /// OnDisabled, which stops it.
    /// </summary>
    private readonly SkillCoolDown coolDown = new(SkillUsageType.GuildSkill);

    public GuildSkill? GuildSkill => Data.guildSkill;

    public int Level => Data.targetLevel;

    /// <summary>
    /// Needs a playing character who leads the joined guild, an unspent skill point and a level
    /// under the maximum. At level 4 of 5 with one point the leader gets true; at 5, or with no
    /// points, false. A missing character, skill or guild gives false as well.
    /// </summary>
    private bool CanLevelUp =>
        GameInstance.PlayingCharacter is { } player
        && GuildSkill is { } skill && Level < skill.maxLevel
        && GameInstance.JoinedGuild is { skillPoint: > 0 } guild && guild.IsLeader(player.Id);

    public void UpdateCoolDownRemainsDuration(float diffToChangeRemainsDuration) =>
        coolDown.Follow(GameInstance.PlayingCharacter, GuildSkill, diffToChangeRemainsDuration);

    /// <summary>For the button that raises it; the new level comes with the guild.</summary>
    public void OnClickAdd()
    {
        if (GameInstance.JoinedGuild is not null && GuildSkill is { } skill)
            GameInstance.ClientGuildHandlers?.RequestIncreaseGuildSkillLevel(
                new() { dataId = skill.DataId }, ClientGuildActions.ResponseIncreaseGuildSkillLevel);
    }

    public void OnClickUse()
    {
        if (GameInstance.JoinedGuild is not null && GuildSkill is { } skill)
            GameInstance.PlayingCharacterEntity?.CallServerUseGuildSkill(skill.DataId);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        coolDown.Stop();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Without a skill there is no duration to count against.
        if (GuildSkill is not { } skill)
            return;
        coolDown.Run(
            new(
                formatKeyCoolDownDuration, formatKeyCoolDownRemainsDuration, uiTextCoolDownDuration, uiTextCoolDownRemainsDuration,
                imageCoolDownGage, countDownObjects, noCountDownObjects),
            skill.IsActive,
            skill.GetCoolDownDuration(Level));
    }

    protected override void UpdateUI()
    {
        UpdateCoolDownRemainsDuration(0);
        (CanLevelUp ? onAbleToLevelUp : onUnableToLevelUp).Invoke();
        // A passive skill, or one at level 0, can't be used.
        var canUse = GameInstance.PlayingCharacter is not null && Level > 0 && GuildSkill is { IsActive: true };
        (canUse ? onAbleToUse : onUnableToUse).Invoke();
    }

    protected override void UpdateData()
    {
        // Begun with the new skill first, so that the remaining time taken up next belongs to it
        // and not to the one shown before.
        coolDown.BeginWith(GuildSkill);
        UpdateCoolDownRemainsDuration(1);
        (Level < 1 ? onSetLevelZeroData : onSetNonLevelZeroData).Invoke();
        UIGameDataElements.Write(GuildSkill, formatKeyTitle, formatKeyDescription, uiTextTitle, uiTextDescription, imageIcon);
        uiTextLevel?.Write(formatKeyLevel, TextFormat.Number(Level, "N0"));
        if (GuildSkill is { } skill)
            ShowEffects(skill);
        // Clones get the whole Data and so draw themselves the same way; empty or destroyed slots
        // are passed over.
        foreach (var clone in clones)
        {
            if (clone.Exists())
                clone.Data = Data;
        }
        if (!uiNextLevelSkill.Exists())
            return;
        // A missing skill counts as maximum 0, so at level 0 it has no next level. With maxLevel
        // 5, level 4 shows level 5, and level 5 hides the view.
        var hasNext = Level + 1 <= (GuildSkill?.maxLevel ?? 0);
        if (hasNext)
            uiNextLevelSkill.Data = new(GuildSkill, Level + 1);
        uiNextLevelSkill.SetVisible(hasNext);
    }

    private void ShowEffects(GuildSkill skill)
    {
        var type = skill.IsActive ? UISkillTypeKeys.UI_SKILL_TYPE_ACTIVE : UISkillTypeKeys.UI_SKILL_TYPE_PASSIVE;
        uiTextSkillType?.Write(formatKeySkillType, LanguageManager.GetText(type.ToString()));
        // Member counts are whole, so this one asks for N0; the percentages use the default of two
        // decimals.
        ShowBonus(uiTextIncreaseMaxMember, UIFormatKeys.UI_FORMAT_INCREASE_MAX_MEMBER, skill.GetIncreaseMaxMember(Level), "N0");
        ShowBonus(uiTextIncreaseExpGainPercentage, UIFormatKeys.UI_FORMAT_INCREASE_EXP_GAIN_PERCENTAGE, skill.GetIncreaseExpGainPercentage(Level));
        ShowBonus(uiTextIncreaseGoldGainPercentage, UIFormatKeys.UI_FORMAT_INCREASE_GOLD_GAIN_PERCENTAGE, skill.GetIncreaseGoldGainPercentage(Level));
        ShowBonus(uiTextIncreaseShareExpGainPercentage, UIFormatKeys.UI_FORMAT_INCREASE_SHARE_EXP_GAIN_PERCENTAGE,
            skill.GetIncreaseShareExpGainPercentage(Level));
        ShowBonus(uiTextIncreaseShareGoldGainPercentage, UIFormatKeys.UI_FORMAT_INCREASE_SHARE_GOLD_GAIN_PERCENTAGE,
            skill.GetIncreaseShareGoldGainPercentage(Level));
        ShowBonus(uiTextDecreaseExpLostPercentage, UIFormatKeys.UI_FORMAT_DECREASE_EXP_PENALTY_PERCENTAGE, 100 * skill.GetDecreaseExpLostPercentage(Level));
        // The buff is shown for active skills only; for a passive one the view keeps its old data
        // and is hidden.
        if (!uiSkillBuff.Exists())
            return;
        if (skill.IsActive)
            uiSkillBuff.Data = new(skill.Buff, Level);
        uiSkillBuff.SetVisible(skill.IsActive);
    }

    /// <summary>
    /// Writes one bonus and hides its text when the bonus is 0, so that only effects the skill has
    /// at this level are seen. A bonus of 2.5 is formatted with N2, such as 2.50, and shown.
    /// </summary>
    private static void ShowBonus(TextWrapper? text, UIFormatKeys format, float bonus, string number = "N2")
    {
        text?.text = TextFormat.Format(LanguageManager.GetText(format.ToString()), TextFormat.Number(bonus, number));
        text?.SetGameObjectActive(bonus != 0);
    }
}
