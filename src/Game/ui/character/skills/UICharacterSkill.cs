/*
 * Shows one skill at the level its data name and lets the player raise it. UpdateData writes what
 * follows from the data: wait, texts, conditions, effects, clones, the view of the next level and
 * the look of the button. UpdateUI asks whether the skill can be raised now and keeps the answer
 * in IsCanUpLevel, which the lists read to sort, mark and find rows. A click on the button sends a
 * request and changes nothing here itself.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>A skill of a character at one level: a row, a detail, what a hotkey shows, or what the next level would be.</summary>
public partial class UICharacterSkill : UIDataForCharacter<UICharacterSkillData>
{
    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyDescription = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public TextWrapper? uiTextLevel;
    public Image? imageIcon;
    public Button? dialogInfoButton;
    public Button? levelUpButton;
    public TextWrapper? textMaxLevel;

    /// <summary>On the button, which says whether it's new.</summary>
    public TextWrapper? textLevelUp;
    public AuthoredEvent onSetLevelZeroData = new();
    public AuthoredEvent onSetNonLevelZeroData = new();
    public AuthoredEvent onAbleToLevelUp = new();
    public AuthoredEvent onUnableToLevelUp = new();

    /// <summary>They show the same, each for its own character.</summary>
    public List<UICharacterSkill> clones = [];

    public UICharacterSkill? uiNextLevelSkill;

    [RunTime] private Action? callbackOnOpenDialogInfo;

    /// <summary>
    /// Falls back to Empty, so that the learnt level can be read without data.
    /// </summary>
    public CharacterSkill CharacterSkill => Data.characterSkill ?? CharacterSkill.Empty;

    public BaseSkill? Skill => Data.characterSkill?.GetSkill();

    /// <summary>
    /// The level that is shown, which can differ from the learnt one in CharacterSkill.level: the
    /// view of the next level shows 4 while 3 is learnt.
    /// </summary>
    public int Level => Data.targetLevel;

    /// <summary>
    /// Holds the answer of the last UpdateUI that had a skill; without one it isn't changed.
    /// </summary>
    public bool IsCanUpLevel { get; private set; }

    public Button? DialogInfoButton => dialogInfoButton;

    public void SetCallbackOnOpenDialogInfo(Action? callback) => callbackOnOpenDialogInfo = callback;

    /// <summary>
    /// False without a skill; a level above the highest counts as the highest.
    /// </summary>
    public bool IsMaxLevel() => Skill is { } skill && Level >= skill.maxLevel;

    /// <summary>For the button that raises it. What comes of it shows in the character's skills.</summary>
    public void OnClickAdd()
    {
        if (Skill is { } skill)
            GameInstance.ClientCharacterHandlers?.RequestIncreaseSkillLevel(
                new() { dataId = skill.DataId }, ClientCharacterActions.ResponseIncreaseSkillLevel);
    }

    protected override void OnStarted()
    {
        // The callback is looked up at the click, so it may be set or replaced after the start.
        dialogInfoButton?.onClick.Set(() => callbackOnOpenDialogInfo?.Invoke());
        levelUpButton?.onClick.Set(OnClickAdd);
    }

    protected override void UpdateData()
    {
        // Has to come before the next line: a wait left from another skill would still be running,
        // and then the record isn't looked at.
        coolDown.BeginWith(Skill);
        UpdateCoolDownRemainsDuration(1);
        (Level < 1 ? onSetLevelZeroData : onSetNonLevelZeroData).Invoke();
        UIGameDataElements.Write(Skill, formatKeyTitle, formatKeyDescription, uiTextTitle, uiTextDescription, imageIcon);
        uiTextLevel?.Write(formatKeyLevel, TextFormat.Number(Level, "N0"));
        ShowConditions();
        ShowEffects();
        foreach (var clone in clones)
        {
            if (clone.Exists())
                clone.Data = Data;
        }
        if (uiNextLevelSkill.Exists())
        {
            // With a highest level of 5, Level 4 shows 5 and Level 5 hides the view. A missing
            // skill counts as 0 and hides it too.
            var hasNext = Level + 1 <= (Skill?.maxLevel ?? 0);
            // The learnt level is passed on unchanged and just the shown one goes up, so the
            // nested view still knows what the character has.
            if (hasNext)
                uiNextLevelSkill.Setup(new(CharacterSkill, Level + 1), Character, IndexOfData);
            uiNextLevelSkill.SetVisible(hasNext);
        }
        // The texts and the price below belong to the button and aren't written for a view without
        // it.
        if (levelUpButton is null)
            return;
        textMaxLevel?.SetGameObjectActive(IsMaxLevel());
        // Compared with true, so that a missing skill counts as not locked.
        levelUpButton.GameObject.SetActive(!IsMaxLevel() && Skill?.IsLockUpgrade(Level) != true);
        textLevelUp?.text = LocalizeManager.Instance.GetText(Level >= 1 ? "TEXT_RAISE" : Skill?.IsFree(Level) == true ? "TEXT_LEARN_FREE" : "TEXT_LEARN");
        // Goes by the learnt level, as the check in UpdateUI does, so that price and refusal speak
        // of the same step.
        levelPrice?.Show(Skill, CharacterSkill.level);
    }

    protected override void UpdateUI()
    {
        if (Skill is not { } skill)
            return;
        // When the entry's character isn't a player's, the playing one is asked.
        var player = Character as IPlayerCharacterData ?? GameInstance.PlayingCharacter;
        // Needs a value beforehand, since CanLevelUp isn't called without a player.
        var obstacle = UITextKeys.NONE;
        IsCanUpLevel = player is not null && skill.CanLevelUp(player, CharacterSkill.level, out obstacle);
        // The player can't be null in the first case, because an obstacle other than NONE comes
        // from CanLevelUp. Just these two obstacles get a text with amounts or a level.
        var missing = obstacle == UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS ? DescribeMissingPoints(player!, skill)
            : obstacle == UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL ? Refusals.Tell(obstacle, skill.GetRequireCharacterLevel(CharacterSkill.level))
            : "";
        // The worded lack goes before the bare obstacle, which is passed on when there is no text
        // for it.
        if (missing.Length > 0)
            levelUpButton?.Allow(missing, Reason.Lack);
        else
            levelUpButton?.Allow(obstacle);
        uiTextMissing?.text = missing;
        (IsCanUpLevel ? onAbleToLevelUp : onUnableToLevelUp).Invoke();
    }
}
