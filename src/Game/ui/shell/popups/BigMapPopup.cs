using Engine.Widgets;

namespace Brevant;

/// <summary>The whole map. It is only hidden, and there at once when it's opened again.</summary>
public partial class BigMapPopup : BaseDialog
{
    public Button? closeButton;
    public CameraMapNavigator? cameraMapNavigator;

    public static BigMapPopup? Instance { get; private set; }

    public void Initialized()
    {
        cameraMapNavigator?.Initialized();
        closeButton?.onClick.Set(Hide);
    }

    public override void OnClose() => Hide();

    // It is made open and has no way there to go through.
    protected override void OnCreated()
    {
        Instance = this;
        OnAwake();
    }
}
