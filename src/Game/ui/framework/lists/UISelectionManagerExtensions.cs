public static class UISelectionManagerExtensions
{
    /// <summary>For panels whose manager keeps to one mode, whoever has changed it.</summary>
    public static T With<T>(this T manager, UISelectionMode mode) where T : UISelectionManager
    {
        manager.selectionMode = mode;
        return manager;
    }
}
