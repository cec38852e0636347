/*
 * Shows how far a skill cast has come, as a number and on gauges, from the countdown and duration
 * that the casting component reports.
 */
using Engine.Widgets;

namespace Torvane;

public partial class UICharacterEntity
{
    public UILocaleKeySetting formatKeySkillCastDuration = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public GameObject? uiSkillCastContainer;
    public TextWrapper? uiTextSkillCast;
    public Image? imageSkillCastGage;
    public Slider? sliderSkillCastGage;

    private float _castingSkillCountDown;
    private float _castingSkillDuration;

    private void ShowCasting(ICharacterUseSkillComponent casting)
    {
        // Text and gauges are rewritten only if either value changed; the container is switched on
        // every call.
        var before = (_castingSkillCountDown, _castingSkillDuration);
        (_castingSkillCountDown, _castingSkillDuration) = (casting.CastingSkillCountDown, casting.CastingSkillDuration);
        uiSkillCastContainer?.SetActive(_castingSkillCountDown > 0 && _castingSkillDuration > 0);
        if (before == (_castingSkillCountDown, _castingSkillDuration))
            return;
        uiTextSkillCast?.Write(formatKeySkillCastDuration, TextFormat.Number(_castingSkillCountDown, "N2"));
        // The gauge fills as the countdown falls: 0.5 left of 2 gives 1 - 0.25 = 0.75. Without a
        // duration it's 0, which avoids dividing by zero.
        var rate = _castingSkillDuration > 0 ? 1 - _castingSkillCountDown / _castingSkillDuration : 0;
        imageSkillCastGage?.Fill = rate;
        sliderSkillCastGage?.Value = rate;
    }
}
