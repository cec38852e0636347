using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>Covers the map until the player leaves his home.</summary>
public abstract partial class HomeScreen : Component
{
    public Button leaveButton = null!;

    private bool isClosing;

    public void OnLeave() => Close(() => HomeSystemController.Instance?.Exit());

    protected override void OnCreated() => leaveButton.onClick.Add(OnLeave);

    // The game's own keys rest meanwhile, also the one that closes things.
    protected override void OnFrame()
    {
        if (Keyboard.WentDown(Key.Escape) && !PanelAccess.CloseNewest())
            OnLeave();
    }

    protected override void OnDestroyed() => HomeSystemController.Instance?.OnScreenDestroyed(this);

    /// <summary>What comes next comes out of the dark.</summary>
    protected void Close(Action next)
    {
        // Whoever is in a hurry presses twice, and the second time would end in the dark.
        if (isClosing)
            return;
        isClosing = true;
        if (UIManager.Instance is { } ui)
            ui.FadeOutAsync(End).Forget(End);
        else
            End();

        void End()
        {
            if (!this.Exists())
                return;
            GameObject.Destroy();
            next();
        }
    }
}
