using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Offers to spend the points of attributes.</summary>
public partial class PanelAutoUpButton : BasePanelAuto
{
    private static readonly Vector2 opened = new(935, -371);
    private static readonly Vector2 closed = new(2000, -371);

    public RectTransform panel = null!;
    public TextWrapper attributePoint = null!;

    /// <summary>Whose advice it is: the device remembers one for all characters.</summary>
    public TextWrapper? adviser;

    public Button buttonAuto = null!;
    public Button buttonOpenPopup = null!;
    public Button buttonChooseClass = null!;
    public Button buttonClose = null!;

    [RunTime] private Action? callbackOnAuto;
    [RunTime] private Action? callbackOnOpenPopup;
    [RunTime] private Action? callbackOnChooseClass;

    /// <summary>Also while it is on its way.</summary>
    public bool IsOpening { get; private set; }

    public void Initialized()
    {
        buttonAuto.Rebind(() =>
        {
            callbackOnAuto?.Invoke();
            ClosePanel();
        });
        buttonOpenPopup.Rebind(() => callbackOnOpenPopup?.Invoke());
        buttonChooseClass.Rebind(() =>
        {
            callbackOnChooseClass?.Invoke();
            ClosePanel();
        });
        buttonClose.Rebind(ClosePanel);
    }

    public void OpenPanel()
    {
        IsOpening = true;
        SlideIn(panel, opened).Forget();
    }

    public void ClosePanel()
    {
        IsOpening = false;
        SlideOut(panel, closed).Forget();
    }

    public void updateAttributePoint(float point) => attributePoint.text = TextFormat.Format("{0}", point);

    public void ShowAdviser(string className, AutoUpSkillsManager.EAttributeType type)
    {
        var (texts, key) = (LocalizeManager.Instance, className.ToUpperInvariant());
        adviser?.text = $"{texts.GetText($"TEXT_{key}")}: {texts.GetText($"TEXT_{key}_{type}")}";
    }

    public void SetCallbackOnAuto(Action? callback) => callbackOnAuto = callback;

    public void SetCallbackOnOpenPopup(Action? callback) => callbackOnOpenPopup = callback;

    public void SetCallbackOnChooseClass(Action? callback) => callbackOnChooseClass = callback;
}
