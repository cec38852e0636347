namespace Brevant;

/// <summary>Points at one control and blocks all others.</summary>
public partial class UIFocusSystemPanel : BaseDialog
{
    public FocusSystem focusSystem = null!;

    /// <summary>Whoever speaks meanwhile offers it, too.</summary>
    [Authored] private GameObject skip = null!;

    [Authored] private GameObject later = null!;

    public FocusSystem FocusSystem => focusSystem;

    protected override void OnFrame()
    {
        base.OnFrame();
        skip.SetActive(DialogueSystemPopup.Instance is null);
        later.SetActive(focusSystem.CanBeLeft);
    }

    /// <summary>For a button. The player has something else to do.</summary>
    public void Leave() => focusSystem.Leave();
}
