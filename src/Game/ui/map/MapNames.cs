using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Writes onto the picture of the map what its parts and places are called. Names of parts make way for pins and for all other names.</summary>
public sealed class MapNames : Component
{
    private const float Margin = 20; // the picture fades there
    private const float Gap = 1; // edge on edge, rounding could let both meet again and again

    private const float Beside = 12; // two names in one line would be read as one

    private const float Step = 2;
    private const float MostLowered = 12;
    private const float DotReach = 8;
    private const float DotRadius = 4;

    /// <summary>Further away a name would belong to something else.</summary>
    private const float MostShift = 60;

    [Authored] private GameObject region = null!;
    [Authored] private GameObject place = null!;

    /// <summary>What may not lie on the names of parts.</summary>
    [Authored] private RectTransform[] signs = [];

    private readonly List<GameObject> names = [];
    private readonly List<(Label Name, Vector3 Home)> regions = [];
    private readonly List<(Label Name, RectTransform Dot, MapPlace Place, Vector3 Below)> places = [];
    private readonly List<Rectangle> taken = [];
    private BaseMapInfo? named;

    protected override void OnFrame()
    {
        if (BaseGameNetworkManager.CurrentMapInfo is not { } map)
            return;
        if (map != named)
            Write(map);
        taken.Clear();
        MapMarks.AddPlaces(signs, taken);
        foreach (var (name, dot, _, below) in places)
            name.Transform.LocalPosition = ChooseSide(name, dot.LocalPosition, below);
        for (var i = 0; i < regions.Count; i++)
            regions[i].Name.Transform.LocalPosition = regions[i].Home + FindShift(i);
    }

    /// <summary>The one whose name or dot lies there. Names of parts are wide, and whoever presses one means the land below.</summary>
    public MapPlace? FindPlaceAt(Vector2 pixel)
    {
        var local = ((RectTransform)Transform).ToLocalPoint(pixel);
        foreach (var (name, dot, place, _) in places)
        {
            var middle = dot.LocalPosition;
            var letters = AreaOf(name, middle + name.Transform.LocalPosition);
            if (letters.Contains(local) || Vector2.Distance(local, new(middle.X, middle.Y)) < DotReach)
                return place;
        }
        return null;
    }

    private void Write(BaseMapInfo map)
    {
        named = map;
        regions.Clear();
        places.Clear();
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
            var label = name.GetInChildren<Label>()!;
            KeepInside(label, name.Transform.LocalPosition.X, picture.Rect.Width / 2);
            if (entry.isRegion)
                regions.Add((label, label.Transform.LocalPosition));
            else
                places.Add((label, (RectTransform)name.Transform, entry, label.Transform.LocalPosition));
        }
    }

    // Below its dot, unless something lies there and above is room. Where neither is free, it goes a little further down.
    private Vector3 ChooseSide(Label name, Vector3 dot, Vector3 below)
    {
        var above = below with { Y = -below.Y };
        if (!IsTaken(AreaOf(name, dot + below)))
            return below;
        if (!IsTaken(AreaOf(name, dot + above)))
            return above;
        for (var lower = Step; lower <= MostLowered; lower += Step)
        {
            var place = below with { Y = below.Y - lower };
            if (!IsTaken(AreaOf(name, dot + place)))
                return place;
        }
        return below;
    }

    private bool IsTaken(Rectangle area)
    {
        foreach (var own in taken)
        {
            if (area.Meet(own) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }

    /// <summary>How far the name of a part has to go until nothing lies on it: rather up or down, where it still seems to stand on its part.</summary>
    private Vector3 FindShift(int region) =>
        FindShift(region, Vector2.UnitY) ?? FindShift(region, -Vector2.UnitY) ?? FindShift(region, -Vector2.UnitX) ?? FindShift(region, Vector2.UnitX) ?? default;

    private Vector3? FindShift(int region, Vector2 way)
    {
        var area = AreaOf(regions[region].Name, regions[region].Home);
        area = area with { X = area.X - Beside, Width = area.Width + 2 * Beside };
        var home = new Vector2(area.X, area.Y);
        while (FindCover(area, region) is { } cover)
        {
            area = way switch
            {
                { Y: > 0 } => area with { Y = cover.Top + Gap },
                { Y: < 0 } => area with { Y = cover.Y - area.Height - Gap },
                { X: > 0 } => area with { X = cover.Right + Gap },
                _ => area with { X = cover.X - area.Width - Gap },
            };
            if (Vector2.Distance(new(area.X, area.Y), home) > MostShift)
                return null;
        }
        return new Vector3(new Vector2(area.X, area.Y) - home, 0);
    }

    private static Rectangle AreaOf(Label name, Vector3 middle)
    {
        var size = new Vector2(Math.Min(name.PreferredWidth, name.Rect.Rect.Width), name.PreferredHeight);
        return new Rectangle(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
    }

    private static Rectangle WithDot(Rectangle name, float dot)
    {
        var (low, high) = (Math.Min(name.Y, dot - DotRadius), Math.Max(name.Top, dot + DotRadius));
        return name with { Y = low, Height = high - low };
    }

    private Rectangle? FindCover(Rectangle area, int region)
    {
        foreach (var (name, dot, _, _) in places)
        {
            if (WithDot(AreaOf(name, dot.LocalPosition + name.Transform.LocalPosition), dot.LocalPosition.Y) is var own && area.Meet(own) is { Width: > 0, Height: > 0 })
                return own;
        }
        for (var i = 0; i < region; i++)
        {
            if (AreaOf(regions[i].Name, regions[i].Name.Transform.LocalPosition) is var own && area.Meet(own) is { Width: > 0, Height: > 0 })
                return own;
        }
        foreach (var own in taken)
        {
            if (area.Meet(own) is { Width: > 0, Height: > 0 })
                return own;
        }
        return null;
    }

    private static void KeepInside(Label label, float place, float edge)
    {
        var rect = (RectTransform)label.Transform;
        var most = Math.Max(0, edge - Math.Min(label.PreferredWidth, rect.Rect.Width) / 2 - Margin);
        rect.AnchoredPosition += new Vector2(Math.Clamp(place, -most, most) - place, 0);
    }
}
