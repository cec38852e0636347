/*
 * Loads a screen from its template when the state is entered, and shows it once the fade to dark
 * is over. The screen stays inactive until then, and the player may leave at any wait in between.
 * A failure ends in GiveUp of HomeSystemController.
 */
using QEL;
using Torvane;

namespace Brevant;

/// <summary>One of the home's screens is open.</summary>
public abstract class HomeScreenState(string template) : BaseStateController
{
    /// <summary>
    /// Null until the template has been loaded.
    /// </summary>
    internal HomeScreen? Screen { get; private set; }

    /// <summary>
    /// True from construction on; the finally in Open ends it after a failure too.
    /// </summary>
    internal bool IsOpening { get; private set; } = true;

    public override void OnEnter()
    {
        base.OnEnter();
        Open().Forget(() => HomeSystemController.Instance?.GiveUp());
    }

    private async Task Open()
    {
        try
        {
            await Open(GameInstance.PlayingCharacterEntity);
        }
        finally
        {
            IsOpening = false;
        }
    }

    private async Task Open(BasePlayerCharacterEntity? player)
    {
        Screen = await ResourceController.InstantiateAddressables<HomeScreen>(template, permanent: true);
        if (!Screen.Exists())
            throw new InvalidOperationException($"there is no {template}");
        Screen.GameObject.SetActive(false);
        // The player went while the screen was loading, so nobody is left to see it.
        if (!player.Exists())
        {
            Screen.GameObject.Destroy();
            return;
        }
        if (UIManager.Instance is not { } ui)
        {
            Screen.GameObject.SetActive(true);
            return;
        }
        await Wait.Until(() => !ui.IsFading);
        // The screen may have been destroyed during the wait.
        if (!Screen.Exists())
            return;
        Screen.GameObject.SetActive(true);
        await ui.FadeInAsync();
    }
}
