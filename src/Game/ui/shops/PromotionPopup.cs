using Engine.Widgets;

namespace Brevant;

/// <summary>What is new in the shop; what it shows is in its document.</summary>
public partial class PromotionPopup : BaseDialog
{
    public static PromotionPopup? Instance { get; private set; }

    public override void OnAwake()
    {
        Instance = this;
        base.OnAwake();
    }

    /// <summary>To whatever stands there already. Who asks for it in the menu wants to see it over that.</summary>
    public void MakeWay()
    {
        if (PanelAccess.IsTaken(((RectTransform)Transform).WorldRect, Get<PanelAccess>()))
            Close();
    }

    // It isn't worth what the player opens meanwhile.
    protected override void OnFrame()
    {
        base.OnFrame();
        if (PanelAccess.IsAnyOver(((RectTransform)Transform).WorldRect, Get<PanelAccess>()))
            Close();
    }
}
