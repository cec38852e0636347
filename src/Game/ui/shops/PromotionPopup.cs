using Engine.Widgets;

namespace Brevant;

/// <summary>What is new in the shop; what it shows is in its document.</summary>
public partial class PromotionPopup : BaseDialog
{
    private bool isUnasked;

    public static PromotionPopup? Instance { get; private set; }

    public override void OnAwake()
    {
        Instance = this;
        base.OnAwake();
    }

    /// <summary>
    /// To whatever stands there already, and from now on to a talk, a lesson, a trade or a fight. Who asks for it in the menu wants to see
    /// it over that.
    /// </summary>
    public void MakeWay()
    {
        isUnasked = true;
        if (IsInTheWay || PanelAccess.IsTaken(((RectTransform)Transform).WorldRect, Get<PanelAccess>()))
            Close();
    }

    private static bool IsInTheWay => Unasked.IsBusy || DialogueSystemPopup.Instance is not null;

    // It isn't worth what the player opens meanwhile.
    protected override void OnFrame()
    {
        base.OnFrame();
        if (isUnasked && IsInTheWay || PanelAccess.IsAnyOver(((RectTransform)Transform).WorldRect, Get<PanelAccess>()))
            Close();
    }
}
