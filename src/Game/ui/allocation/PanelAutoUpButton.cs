using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Offers to spend the points of attributes and skills.</summary>
public partial class PanelAutoUpButton : BasePanelAuto
{
    public TextWrapper attributePoint = null!;

    public TextWrapper? skillPoint;

    /// <summary>Whose advice it is: the device remembers one for all characters.</summary>
    public TextWrapper? adviser;

    /// <summary>What a press on the button spends.</summary>
    public PlannedPoints[] plan = [];

    /// <summary>The same for skills.</summary>
    public PlannedPoints[] skills = [];

    public Button buttonAuto = null!;
    public Button buttonOpenPopup = null!;
    public Button buttonChooseClass = null!;
    public Button buttonClose = null!;

    [RunTime] private Action? callbackOnAuto;
    [RunTime] private Action? callbackOnOpenPopup;
    [RunTime] private Action? callbackOnChooseClass;

    protected override Vector2 OpenPlace => new(935, -371);

    public void Initialized()
    {
        buttonAuto.onClick.Set(() =>
        {
            callbackOnAuto?.Invoke();
            ClosePanel();
        });
        buttonOpenPopup.onClick.Set(() => callbackOnOpenPopup?.Invoke());
        buttonChooseClass.onClick.Set(() =>
        {
            callbackOnChooseClass?.Invoke();
            ClosePanel();
        });
        buttonClose.onClick.Set(ClosePanel);
    }

    public void updateAttributePoint(float point) => attributePoint.text = TextFormat.Format("{0}", point);

    public void ShowAdviser(string className, AutoUpSkillsManager.EAttributeType type)
    {
        var (texts, key) = (LocalizeManager.Instance, className.ToUpperInvariant());
        adviser?.text = $"{texts.GetText($"TEXT_{key}")}: {texts.GetText($"TEXT_{key}_{type}")}";
    }

    /// <param name="points">One entry for each.</param>
    public void ShowPlan(List<Torvane.Attribute> points)
    {
        var amounts = points.CountBy(attribute => attribute).ToArray();
        for (var i = 0; i < plan.Length; i++)
        {
            plan[i].GameObject.SetActive(i < amounts.Length);
            if (i < amounts.Length)
                plan[i].Show(amounts[i].Key, amounts[i].Value);
        }
    }

    public void ShowSkills(List<BaseSkill> raised)
    {
        skillPoint?.text = TextFormat.Format("{0}", raised.Count);
        skillPoint?.Transform.Parent?.GameObject.SetActive(raised.Count > 0);
        for (var i = 0; i < skills.Length; i++)
        {
            skills[i].GameObject.SetActive(i < raised.Count);
            if (i < raised.Count)
                skills[i].Show(raised[i], 1);
        }
    }

    public void SetCallbackOnAuto(Action? callback) => callbackOnAuto = callback;

    public void SetCallbackOnOpenPopup(Action? callback) => callbackOnOpenPopup = callback;

    public void SetCallbackOnChooseClass(Action? callback) => callbackOnChooseClass = callback;
}
