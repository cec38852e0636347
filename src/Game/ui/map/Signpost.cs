using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Has an arm for each of some places that the map names. It points there, whatever way the post is turned.</summary>
public sealed class Signpost : Component
{
    [Authored] private BaseMapInfo map = null!;
    [Authored] private GameObject arm = null!;

    /// <summary>Keys of the map's places; the topmost first.</summary>
    [Authored] private List<string> places = [];

    /// <summary>Metres above the ground, and between one arm and the next.</summary>
    [Authored] private float height = 1.86f;
    [Authored] private float step = 0.33f;

    private readonly List<Inscription> names = [];

    internal IEnumerable<string> FindUnknown() => places.Where(key => !Array.Exists(map.places, place => place.key == key));

    protected override void OnStarted()
    {
        foreach (var key in places)
        {
            var at = Array.Find(map.places, place => place.key == key).at;
            var way = MapPlane.Across(at.X, at.Y) - Transform.Position;
            var yaw = MathF.Atan2(-way.Z, way.X) * 180 / MathF.PI;
            var made = arm.Copy(GameObject);
            made.Transform.LocalPosition = Vector3.UnitY * (height - step * names.Count);
            made.Transform.Rotation = Angles.FromEuler(0, yaw, 0);
            names.Add(made.GetInChildren<Inscription>()!);
        }
        Write();
        LocalizeManager.Instance.OnLanguageChange += Write;
    }

    protected override void OnDestroyed() => LocalizeManager.Instance.OnLanguageChange -= Write;

    private void Write()
    {
        for (var i = 0; i < names.Count; i++)
            names[i].Text = LocalizeManager.Instance.GetText(places[i]);
    }
}
