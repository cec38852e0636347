/*
 * Sets up the sun, ground and camera for a page, and places copies of widgets by their distance
 * from the top left corner.
 */
namespace Showroom;

/// <summary>What every page needs around it.</summary>
internal static class Room
{
    public static Camera Open(Vector3 from, Vector3 to)
    {
        var sun = new GameObject("Sun");
        sun.Transform.Euler = new Vector3(44, 20, 0);
        sun.Add<Sun>();
        var ground = Definition.Make<Model>("Ground");
        // The block is 0.2 thick and centred at -0.1, so its top lies at height 0.
        ground.shapes.Add(new ModelShape { size = new Vector3(80, 0.2f, 80), at = new Vector3(0, -0.1f, 0), colour = "#7b9758", mottle = 0 });
        new GameObject("Ground").Add<ModelView>().Model = ground;
        var camera = new GameObject("Camera").Add<Camera>();
        camera.FieldOfView = 45;
        // The camera's direction is the difference of the two points, so they must not be the
        // same.
        camera.Transform.SetPose(from, Angles.LookRotation(to - from));
        return camera;
    }

    /// <summary>A copy of one of the game's widgets.</summary>
    public static GameObject Widget(string address, GameObject parent, Vector2 at, Vector2? size = null, string? text = null)
    {
        var made = Assets.Instantiate($"Widgets/{address}", parent)!;
        var rect = (RectTransform)made.Transform;
        rect.Anchor = Anchor.TopLeft;
        // Callers count Y downwards, while the anchored position counts it upwards: 88 becomes
        // -88.
        rect.AnchoredPosition = at with { Y = -at.Y };
        // Without a size the widget keeps its own.
        if (size is { } given)
            rect.Size = given;
        // Pages often build under a parent that is off, so inactive labels count too. A widget
        // given a text must have a label.
        if (text is not null)
            made.GetInChildren<Label>(includeInactive: true)!.Text = text;
        return made;
    }
}
