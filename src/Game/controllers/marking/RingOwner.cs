using Engine.Pictures;

namespace Torvane;

/// <summary>
/// Whom a ring lies around. Without him it would be a riddle: he may be left out before the lens, or stand behind a wall. Near the lens
/// it would lie across the picture and below the hotkeys, so there it fades.
/// </summary>
internal sealed class RingOwner
{
    private const int FramesBetweenLooks = 5;
    private const float High = 0.5f;
    private const float Aside = 0.4f; // past a trunk one sees a side of him

    private const float Width = 1.4f; // of a ring, in metres
    private const float Whole = 0.22f; // of the picture's height
    private const float Widest = 0.3f;

    private BaseGameEntity? owner;
    private ModelView? body;
    private int nextLook;
    private bool isHidden;

    public bool IsSeen(BaseGameEntity somebody)
    {
        if (somebody is not (BaseCharacterEntity or NpcEntity) || Camera.Main is not { } camera)
            return true;
        if (owner != somebody || !body.Exists())
            (owner, body, nextLook) = (somebody, BodyView.Find(somebody.GameObject), 0);
        if (Time.Frame >= nextLook)
        {
            nextLook = Time.Frame + FramesBetweenLooks;
            var (place, aside) = (somebody.EntityTransform.Position + new Vector3(0, High, 0), camera.Transform.Right * Aside);
            isHidden = Scenery.Hides(place - aside, camera) && Scenery.Hides(place + aside, camera);
        }
        return !isHidden && !(body.Exists() && Sightline.IsLeftOut(body, camera));
    }

    public static void Fade(GameObject ring)
    {
        if (Camera.Main is not { IsOrthographic: false } camera || ring.Get<View>() is not { } view)
            return;
        var share = Width / (2 * camera.HalfHeight * Math.Max(Vector3.Distance(camera.Transform.Position, ring.Transform.Position), Width));
        view.OwnMaterial.tint = view.Material.tint.WithAlpha(Math.Clamp((Widest - share) / (Widest - Whole), 0, 1));
    }
}
