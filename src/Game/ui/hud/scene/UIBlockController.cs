/*
 * Keeps a shared list of the objects whose blocker is enabled, filled and emptied by OnEnabled and
 * OnDisabled; BaseUISceneGameplay.IsBlockController asks it, and an entry that no longer exists
 * doesn't count.
 */
namespace Torvane;

/// <summary>While its object is shown, the player's character rests.</summary>
public partial class UIBlockController : Component
{
    public static LiveList<GameObject> EnabledControllerBlockers { get; } = [];

    public static bool IsBlockController()
    {
        foreach (var blocker in EnabledControllerBlockers)
        {
            if (blocker.Exists())
                return true;
        }
        return false;
    }

    protected override void OnEnabled() => EnabledControllerBlockers.Add(GameObject);

    protected override void OnDisabled() => EnabledControllerBlockers.Remove(GameObject);
}
