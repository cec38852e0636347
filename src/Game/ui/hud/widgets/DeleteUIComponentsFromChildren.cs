namespace Torvane;

/// <summary>Turns a screen that works into one that is only looked at.</summary>
public partial class DeleteUIComponentsFromChildren : Component
{
    public void DeleteUIComponents()
    {
        Delete(GameObject.GetAllInChildren<UIBase>(includeInactive: true));
        Delete(GameObject.GetAllInChildren<IMobileInputArea>(includeInactive: true));
    }

    // The last first: it may need one before it.
    private static void Delete<T>(T[] found)
    {
        for (var i = found.Length - 1; i >= 0; i--)
            (found[i] as Component)?.RemoveNow();
    }
}
