using QEL;
using Torvane;

namespace Brevant;

/// <summary>One of the home's screens is open.</summary>
public abstract class HomeScreenState(string template) : BaseStateController
{
    internal HomeScreen? Screen { get; private set; }

    public override void OnEnter()
    {
        base.OnEnter();
        Open().Forget();
    }

    private async Task Open()
    {
        Screen = await ResourceController.InstantiateAddressables<HomeScreen>(template, permanent: true);
        if (!Screen.Exists())
        {
            HomeSystemController.Instance?.GiveUp();
            return;
        }
        Screen.GameObject.SetActive(false);
        if (UIManager.Instance is not { } ui)
        {
            Screen.GameObject.SetActive(true);
            return;
        }
        await Wait.Until(() => !ui.IsFading);
        if (!Screen.Exists())
            return;
        Screen.GameObject.SetActive(true);
        await ui.FadeInAsync();
    }
}
