namespace Brevant;

internal static class ItemIcons
{
    /// <summary>As many icons as are needed; those that were made stay for the next time.</summary>
    public static void Fill(List<ItemIcon> icons, ItemIcon template, Transform container, int count, Action<ItemIcon, int> fill)
    {
        while (icons.Count < count)
            icons.Add(template.Copy(container.GameObject, active: false));
        for (var i = 0; i < icons.Count; i++)
        {
            icons[i].GameObject.SetActive(i < count);
            if (i < count)
                fill(icons[i], i);
        }
    }
}
