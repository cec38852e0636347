/*
 * Shows one skill's icon, name and level beside a plus and an info button. Initialized has to run
 * once to wire the buttons. They look up their callbacks only when pressed, so SetData and
 * SetCallbackOnClickInfo may come before or after it, and may replace a callback at any time.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

public partial class AutoUpSkillIcon : Component
{
    public Image icon = null!;
    public GameObject? highlight;
    public TextWrapper? skillName;
    public TextWrapper? skillLevel;
    public Button? buttonInfo;
    public Button? buttonPlus;

    [RunTime] private Action? callbackOnPlus;
    [RunTime] private Action? callbackOnClickInfo;

    public void Initialized()
    {
        buttonPlus?.onClick.Set(() => callbackOnPlus?.Invoke());
        buttonInfo?.onClick.Set(() => callbackOnClickInfo?.Invoke());
    }

    /// <summary>
    /// Leaves the highlight and the info callback as they were, so an icon used again needs those
    /// set separately. A null callback leaves the plus button without effect.
    /// </summary>
    public void SetData(BaseSkill baseSkill, int level, Action? callback)
    {
        icon.Sprite = baseSkill.Icon;
        skillName?.text = FindName(baseSkill);
        skillLevel?.text = TextFormat.Format(LanguageManager.Translate(" LV {0}"), level);
        callbackOnPlus = callback;
    }

    /// <summary>The studio's table has one, or else the game data.</summary>
    public static string FindName(BaseSkill skill) => LocalizeManager.Instance.TryGetText(skill.DefaultTitle, out var name) ? name : skill.Title;

    public void SetActiveHighlight(bool isActive) => highlight?.SetActive(isActive);

    public void SetCallbackOnClickInfo(Action? callback) => callbackOnClickInfo = callback;
}
