/*
 * Ties a SkillCoolDown to the row. In each frame the wait is first compared with the character's
 * record and then counted down and drawn, so a wait that has just begun shows at once. UpdateData
 * follows the record too, with a tolerance of one second.
 */
using Engine.Widgets;

namespace Torvane;

public partial class UICharacterSkill
{
    public UILocaleKeySetting formatKeyCoolDownDuration = new(UIFormatKeys.UI_FORMAT_SKILL_COOLDOWN_DURATION);
    public UILocaleKeySetting formatKeyCoolDownRemainsDuration = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextCoolDownDuration;
    public TextWrapper? uiTextCoolDownRemainsDuration;
    public Image? imageCoolDownGage;
    public List<GameObject> countDownObjects = [];
    public List<GameObject> noCountDownObjects = [];

    private readonly SkillCoolDown coolDown = new(SkillUsageType.Skill);

    /// <summary>Seconds.</summary>
    public float CoolDownRemains => coolDown.Remains;

    /// <summary>
    /// With no wait running, a recorded one is taken over if it is longer than the tolerance: 0.8
    /// seconds count with 0 but not with 1.
    /// </summary>
    public void UpdateCoolDownRemainsDuration(float tolerance) => coolDown.Follow(Character, Skill, tolerance);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // No frames count the wait down while the row is disabled; once it is enabled again, the
        // record gives the true rest.
        coolDown.Stop();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        UpdateCoolDownRemainsDuration(0); // who rolled away from his shot may shoot again at once, and sees it
        coolDown.Run(
            new(
                formatKeyCoolDownDuration, formatKeyCoolDownRemainsDuration, uiTextCoolDownDuration, uiTextCoolDownRemainsDuration,
                imageCoolDownGage, countDownObjects, noCountDownObjects),
            Skill is { IsActive: true },
            Skill?.GetCoolDownDuration(Level) ?? 0);
    }
}
