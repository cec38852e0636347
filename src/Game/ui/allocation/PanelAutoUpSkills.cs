using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Skills that are advised now. One of them is remembered for who doesn't want to choose.</summary>
public partial class PanelAutoUpSkills : BasePanelAuto
{
    public TextWrapper skillPointText = null!;
    public Button buttonAuto = null!;

    /// <summary>It raises a single one, and says which.</summary>
    public Label? textAuto;

    public Button buttonOpenPopup = null!;
    public Button buttonChooseClass = null!;
    public Button buttonClose = null!;
    public AutoUpSkillIcon autoUpSkillIcon = null!;
    public Transform containerSkill = null!;

    private readonly List<AutoUpSkillIcon> listAutoUpSkillPooling = [];
    private BaseSkill? cacheSkillAuto;
    [RunTime] private Action<BaseSkill?, bool>? callbackSkill;
    [RunTime] private Action? callbackOnChooseClass;
    [RunTime] private Action? callbackOnOpenPopup;

    protected override Vector2 OpenPlace => new(861, -261);

    public void Initialized()
    {
        BindToClose(buttonAuto, () => callbackSkill?.Invoke(cacheSkillAuto, true));
        BindToClose(buttonChooseClass, () => callbackOnChooseClass?.Invoke());
        BindToClose(buttonOpenPopup, () => callbackOnOpenPopup?.Invoke());
        buttonClose.onClick.Set(ClosePanel);
    }

    public void UpdateSkillPoint(float point) => skillPointText.text = TextFormat.Format("{0}", point);

    /// <summary>Nothing to advise is no reason to come in.</summary>
    public void SetData(List<BaseSkill> recommendSkill)
    {
        if (recommendSkill.Count == 0)
            return;
        OpenPanel();
        // With what the class itself gives, as on the page of skills.
        Dictionary<BaseSkill, int> levels = [];
        GameInstance.PlayingCharacter?.GetAllStats(true, false, true, onGetSkills: found => levels = found);
        if (cacheSkillAuto is not null)
        {
            var words = LocalizeManager.Instance.GetText(levels.GetValueOrDefault(cacheSkillAuto) > 0 ? "TEXT_RAISE_THIS" : "TEXT_LEARN_THIS");
            textAuto?.Text = TextFormat.Format(words, AutoUpSkillIcon.FindName(cacheSkillAuto));
        }
        while (listAutoUpSkillPooling.Count < recommendSkill.Count)
            listAutoUpSkillPooling.Add(autoUpSkillIcon.Copy(containerSkill.GameObject, active: false));
        for (var i = 0; i < listAutoUpSkillPooling.Count; i++)
        {
            var icon = listAutoUpSkillPooling[i];
            icon.GameObject.SetActive(i < recommendSkill.Count);
            if (i >= recommendSkill.Count)
                continue;
            var skill = recommendSkill[i];
            icon.SetActiveHighlight(skill == cacheSkillAuto);
            icon.Initialized();
            icon.SetData(skill, levels.GetValueOrDefault(skill), () =>
            {
                callbackSkill?.Invoke(skill, true);
                ClosePanel();
            });
            icon.SetCallbackOnClickInfo(() => { });
        }
    }

    /// <summary>The first one stays.</summary>
    public void SetCacheSkillAuto(BaseSkill? baseskill) => cacheSkillAuto ??= baseskill;

    public void ClearCacheAuto() => cacheSkillAuto = null;

    public void SetCallbackOnClickSelectedSkill(Action<BaseSkill?, bool>? callback) => callbackSkill = callback;

    public void SetCallbackOnClickAuto(Action<BaseSkill?, bool>? callback) => callbackSkill = callback;

    public void SetCallbackOnChooseClass(Action? callback) => callbackOnChooseClass = callback;

    public void SetCallbackOnOpenPopup(Action? callback) => callbackOnOpenPopup = callback;

    private void BindToClose(Button button, Action act) => button.onClick.Set(() =>
    {
        act();
        ClosePanel();
    });
}
