/*
 * Switches on one picture at random whenever it is enabled. Only with hideOnDisable set does it
 * switch them off again.
 */
namespace Torvane;

/// <summary>One of several pictures, another each time.</summary>
public partial class RandomLoadingScreen : Component
{
    public bool hideOnDisable;
    public GameObject[] randomLoadingScreens = [];

    protected override void OnStarted() => HideAll();

    protected override void OnEnabled()
    {
        // Without pictures there is no index to draw.
        if (randomLoadingScreens.Length > 0)
            randomLoadingScreens[SharedRandom.Range(0, randomLoadingScreens.Length)].SetActive(true);
    }

    protected override void OnDisabled() => HideAll();

    private void HideAll()
    {
        if (!hideOnDisable)
            return;
        randomLoadingScreens.SetActive(false);
    }
}
