/*
 * Shows one buff of a character with its names, its tip and a countdown that runs on locally
 * between updates. UpdateData corrects the countdown from the record, UpdateUI starts it again
 * once it has run out, and OnFrame takes off the frame's time and redraws numbers and gauge.
 * Source finds the game data for title and icon by the buff's type.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>An effect that lies on a character, and how long it still does.</summary>
public partial class UICharacterBuff : UIDataForCharacter<CharacterBuff?>
{
    // Nobody plays for as long as that.
    private const float LongestCounted = 1000 * 3600;

    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyDescription = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyBuffDuration = new(UIFormatKeys.UI_FORMAT_BUFF_DURATION);
    public UILocaleKeySetting formatKeyBuffRemainsDuration = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public Image? imageIcon;
    public TextWrapper? uiTextDuration;
    public TextWrapper? uiTextRemainsDuration;

    /// <summary>Fills up as the effect runs out.</summary>
    public Image? imageDurationGage;

    public UIBuff? uiBuff;

    // The server tells the time only now and then.
    protected float _buffRemainsDuration;

    private readonly ShownNumber shownDuration = new();
    /// <summary>
    /// Starts at -1 so that a first count of 0 also differs and gets written.
    /// </summary>
    private int shownSeconds = -1;

    public CharacterBuff? CharacterBuff => Data;

    /// <summary>Whether somebody may see its end.</summary>
    internal static bool IsCounted(float seconds) => seconds < LongestCounted;

    /// <summary>Its two largest parts, or seconds alone.</summary>
    public static string SecondsToHumanize(float seconds) => seconds > 61 ? ShortTime.Tell(TimeSpan.FromSeconds(seconds)) : $"{(int)seconds}s";

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Forgets the old count, so that the next update takes the time from the record.
        _buffRemainsDuration = 0;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Held at 0, since a frame can overshoot: 0.01 left and a delta of 0.02 give 0.
        if (_buffRemainsDuration > 0)
            _buffRemainsDuration = Math.Max(0, _buffRemainsDuration - Time.Delta);
        var duration = CharacterBuff?.GetBuff().GetDuration() ?? 0;
        shownDuration.Write(uiTextDuration, formatKeyBuffDuration, duration);
        ShowRemains();
        if (imageDurationGage is null)
            return;
        // The share that is used up: of 10 seconds with 4 left it is 0.6. A duration of 0, as
        // without a buff, must not be divided by and gives an empty gauge, which is hidden.
        imageDurationGage.Fill = duration > 0 ? (duration - _buffRemainsDuration) / duration : 0;
        imageDurationGage.GameObject.SetActive(imageDurationGage.Fill > 0);
    }

    protected override void UpdateUI()
    {
        // Touches only a finished count; a running one is corrected in UpdateData.
        if (_buffRemainsDuration <= 0 && CharacterBuff is { } buff)
            _buffRemainsDuration = buff.buffRemainsDuration;
    }

    protected override void UpdateData()
    {
        // Differences of up to a second are left alone, so that the count doesn't jump at each
        // update: with 7.4 left here, a record of 8.0 is ignored and one of 9.0 is taken.
        if (CharacterBuff is { } buff && Math.Abs(buff.buffRemainsDuration - _buffRemainsDuration) > 1)
            _buffRemainsDuration = buff.buffRemainsDuration;
        UIGameDataElements.Write(Source, formatKeyTitle, formatKeyDescription, uiTextTitle, uiTextDescription, imageIcon);
        if (uiBuff is null)
            return;
        uiBuff.SetVisible(Source is not null);
        // Source is null without a CharacterBuff, so there is one here.
        if (Source is not null)
            uiBuff.Data = new(CharacterBuff!.GetBuff().GetBuff(), CharacterBuff.level);
    }

    private void ShowRemains()
    {
        if (uiTextRemainsDuration is null)
            return;
        // Ground gives its own anew for as long as one stands on it.
        uiTextRemainsDuration.SetGameObjectActive(_buffRemainsDuration > 0 && IsCounted(_buffRemainsDuration) && Source is not BaseAreaBuffSkill);
        var seconds = (int)MathF.Ceiling(_buffRemainsDuration); // as long as it lasts there is one left
        // Writes only when the whole second changes: 4.9 and 4.1 both count as 5.
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        uiTextRemainsDuration.Write(formatKeyBuffRemainsDuration, SecondsToHumanize(seconds));
    }

    /// <summary>
    /// No buff or a type not listed gives null, and UpdateData then hides the tip.
    /// </summary>
    private BaseGameData? Source => CharacterBuff?.type switch
    {
        BuffType.SkillBuff or BuffType.SkillDebuff => CharacterBuff.GetSkill(),
        BuffType.PotionBuff => CharacterBuff.GetItem(),
        BuffType.GuildSkillBuff => CharacterBuff.GetGuildSkill(),
        BuffType.StatusEffect => CharacterBuff.GetStatusEffect(),
        _ => null,
    };
}
