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

    public void SetData(BaseSkill baseSkill, Action? callback)
    {
        icon.Sprite = baseSkill.Icon;
        // The studio's table has a name for it, or else the game data.
        skillName?.text = LocalizeManager.Instance.TryGetText(baseSkill.DefaultTitle, out var name) ? name : baseSkill.Title;
        var index = GameInstance.PlayingCharacter?.IndexOfSkill(baseSkill.DataId) ?? -1;
        var level = index < 0 ? 0 : GameInstance.PlayingCharacter!.Skills[index].level;
        skillLevel?.text = TextFormat.Format(LanguageManager.Translate(" LV {0}"), level);
        callbackOnPlus = callback;
    }

    public void SetActiveHighlight(bool isActive) => highlight?.SetActive(isActive);

    public void SetCallbackOnClickInfo(Action? callback) => callbackOnClickInfo = callback;
}
