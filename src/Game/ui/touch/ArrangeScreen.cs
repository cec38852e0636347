namespace Torvane;

/// <summary>While it is open, the controls of a touch screen are dragged about. What isn't saved is undone with it.</summary>
public partial class ArrangeScreen : UIBase
{
    private static MobileInputConfigManager? Manager => MobileInputConfigManager.Instance;

    public static bool IsOpen { get; private set; }

    /// <summary>None where keys are pressed.</summary>
    public static ArrangeScreen? Find() => Manager?.GameObject.GetInChildren<ArrangeScreen>(includeInactive: true);

    protected override void OnEnabled() => IsOpen = true;

    protected override void OnDisabled() => IsOpen = false;

    public override void OnShow() => Manager?.TurnOnEditMode();

    public override void OnHide()
    {
        Manager?.DeselectMobileInput();
        Manager?.LoadConfig();
        Manager?.TurnOffEditMode();
    }

    /// <summary>For a button.</summary>
    public void Save()
    {
        Manager?.SaveConfig();
        Hide();
    }

    /// <summary>For a button.</summary>
    public void Reset()
    {
        Manager?.ResetConfig();
        Manager?.DeselectMobileInput();
    }
}
