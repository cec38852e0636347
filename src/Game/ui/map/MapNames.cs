using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Writes onto the picture of the map what its parts and places are called.</summary>
public sealed class MapNames : Component
{
    private const float Margin = 4;

    [Authored] private GameObject region = null!;
    [Authored] private GameObject place = null!;

    private readonly List<GameObject> names = [];
    private BaseMapInfo? named;

    protected override void OnFrame()
    {
        if (BaseGameNetworkManager.CurrentMapInfo is not { } map || map == named)
            return;
        named = map;
        foreach (var name in names)
            name.Destroy();
        names.Clear();
        var picture = (RectTransform)Transform;
        foreach (var entry in map.places)
        {
            var name = (entry.isRegion ? region : place).Copy(GameObject, active: false);
            name.GetInChildren<LocalizedTextUI>(includeInactive: true)!.key = entry.key;
            name.Transform.LocalPosition = UIMinimapRenderer.Locate(map, MapPlane.Across(entry.at.X, entry.at.Y), picture.Rect.Size);
            name.SetActive(true);
            names.Add(name);
            KeepInside(name.GetInChildren<Label>()!, name.Transform.LocalPosition.X, picture.Rect.Width / 2);
        }
    }

    private static void KeepInside(Label label, float place, float edge)
    {
        var rect = (RectTransform)label.Transform;
        var most = Math.Max(0, edge - Math.Min(label.PreferredWidth, rect.Rect.Width) / 2 - Margin);
        rect.AnchoredPosition += new Vector2(Math.Clamp(place, -most, most) - place, 0);
    }
}
