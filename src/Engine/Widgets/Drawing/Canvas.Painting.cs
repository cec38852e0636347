/*
 * Paints a canvas onto its sheet and remembers what lies where, for finding things under the
 * pointer. Refresh settles the place of the sheet, then either replaces the parts of changed
 * graphics or paints everything anew. Painting walks down from the canvas's rectangle and hands
 * each child a SheetPlace with transform, clip, opacity and the like. Canvases with a sheet of
 * their own are only collected on the way and refreshed afterwards, since the walk gives them
 * their place. The hit list is filled in drawing order, and the searches read it backwards.
 */
using System.Numerics;
using Engine.Devices;
using Engine.Pictures;

namespace Engine.Widgets;

public sealed partial class Canvas
{
    // Shapes may reach a little beyond their rectangles, as shadows do.
    private const float Bleed = 32;

    /// <summary>
    /// Letters on a tilted sheet are made this much denser than the camera sees them.
    /// </summary>
    private const float Finer = 1.6f;
    private const float LeastDensity = 0.35f;
    private const float MostDensity = 6;

    // By how much letters may be scaled in the world. What faces the camera has them as they are, and changes its size in steps.
    private const float Noticed = 1.4f;
    /// <summary>
    /// An upright sheet follows its size on the screen once that differs by about 2 percent.
    /// </summary>
    private const float Unseen = 1.02f;
    /// <summary>
    /// Compared with the dot product of two rotations; this one allows an angle of about half a
    /// degree.
    /// </summary>
    private const float Parallel = 0.99999f;

    private const float Pale = 0.35f;
    private const float PaleThing = 0.55f; // one still has to tell what it is

    /// <summary>
    /// A clip so wide that it cuts nothing off: a sheet in the world doesn't end at the window.
    /// </summary>
    private static readonly Rectangle everywhere = new(-1e6f, -1e6f, 2e6f, 2e6f);

    /// <summary>Arranges and draws what has changed since the last call.</summary>
    internal void Refresh()
    {
        // Has to come first: it settles isUpright and density, on which the scale of the place
        // depends.
        if (isInWorld)
            StandInWorld();
        // Other canvases have got their place from the one around them, through StandAt.
        if (IsOutermost || isInWorld)
            place = new SheetPlace(isInWorld ? Matrix3x2.CreateScale(PointsOfUnit) : Rect.ToParent, isInWorld ? everywhere : ScreenArea, 1, false, true, EdgeFade.None);
        // Another canvas may have emptied the shared textures, which makes the places used here
        // void.
        if (atlasGeneration != Atlas.Generation)
            isStale = true;
        // A stale canvas is painted whole without trying the single graphics; they are also given
        // up for a whole painting when one can't be replaced.
        if (isStale || changed.Count > 0 && !TryRepaint())
            Paint();
        changed.Clear();
        foreach (var canvas in inner)
            canvas.Refresh();
    }

    /// <summary>What lies under a point of the sheet, the topmost first.</summary>
    internal void FindHits(Vector2 point, List<Graphic> found)
    {
        for (var i = hits.Count - 1; i >= 0; i--)
        {
            var hit = hits[i];
            // The list dates from the last painting, so a graphic may have been destroyed or
            // switched off since.
            if (hit.Graphic is { IsDestroyed: false, IsRunning: true, TakesPointer: true } && hit.Contains(point))
                found.Add(hit.Graphic);
        }
    }

    /// <summary>What was drawn last under a point of the sheet; texts that may be cut count, too.</summary>
    internal Graphic? FindTop(Vector2 point)
    {
        for (var i = hits.Count - 1; i >= 0; i--)
        {
            if (!hits[i].Graphic.IsDestroyed && hits[i].Graphic.IsRunning && hits[i].Contains(point))
                return hits[i].Graphic;
        }
        return null;
    }

    /// <summary>Where the line of sight through a pixel meets a rectangle of a canvas in the world.</summary>
    internal bool TryFindPoint(Vector2 screenPoint, Transform of, out Vector2 point)
    {
        point = default;
        if (Camera.Main is not { } camera)
            return false;
        camera.ScreenToRay(screenPoint, out var origin, out var direction);
        var (from, to) = (of.ToLocal(origin), of.ToLocal(origin + direction));
        var step = to - from;
        // In local space the rectangle lies at Z = 0. From Z = -4 with a step of 2 the line meets
        // it after 2 steps; a negative number lies behind the origin, and a line along the plane
        // never meets it.
        if (Math.Abs(step.Z) < 1e-9f || -from.Z / step.Z is var distance && distance < 0)
            return false;
        var hit = from + step * distance;
        point = new Vector2(hit.X, hit.Y);
        return true;
    }

    private bool IsOnPixels => !isInWorld || isUpright;

    /// <summary>On the sheet: pixels, where it is upright on the screen.</summary>
    internal float PointsOfUnit => isInWorld && isUpright ? density : 1;

    private static Rectangle ScreenArea => new(0, 0, Screen.Width, Screen.Height);

    /// <summary>Gives an outermost canvas the size of the window.</summary>
    internal void FollowScreen()
    {
        if (screenVersion == Screen.Version || isInWorld || !IsOutermost)
            return;
        screenVersion = Screen.Version;
        var size = new Vector2(Screen.Width, Screen.Height);
        // The share weighs height against width: 0 follows the width alone, 1 the height alone. At
        // 0.5, a window twice as wide as the reference and equally high gives 1.41.
        var scale = match is { } share
            ? MathF.Pow(size.X / Reference.X, 1 - share) * MathF.Pow(size.Y / Reference.Y, share)
            : ScreenScale;
        Rect.Cover(size / scale, size / 2, scale);
        isStale = true;
    }

    /// <summary>
    /// Chooses between two ways to stand: parallel to the camera, snapped to whole pixels, or
    /// freely in space with letters of a coarser density.
    /// </summary>
    private void StandInWorld()
    {
        Sheet.World = Transform.ToMatrix();
        if (Camera.Main is not { IsOrthographic: false } camera)
            return;
        var eye = camera.Transform;
        var depth = Vector3.Dot(Transform.Position - eye.Position, eye.Forward);
        // The size of one screen pixel in the world at this depth.
        var (wasUpright, pixel) = (isUpright, depth / camera.PixelsOfMetre);
        // A rotation and its negated quaternion are the same, hence the absolute value.
        isUpright = depth > 0 && Math.Abs(Quaternion.Dot(Transform.Rotation, eye.Rotation)) > Parallel
            && Math.Abs(Transform.Scale.Y) / pixel is > LeastDensity and < MostDensity;
        if (isUpright)
        {
            // A tolerance of 1 lets no density pass as close enough, so the change to upright
            // takes on the exact size at once.
            FollowSize(Math.Abs(Transform.Scale.Y) / pixel, wasUpright ? Unseen : 1);
            var (at, right, up) = (camera.WorldToScreen(Transform.Position), eye.Right * pixel, eye.Up * pixel);
            // Shifts the sheet by the fraction of a pixel that is missing: at 100.3 it moves 0.3
            // pixels back. The camera's own rotation replaces the nearly equal one.
            Sheet.World = Matrix4x4.CreateScale(pixel) * Matrix4x4.CreateFromQuaternion(eye.Rotation)
                * Matrix4x4.CreateTranslation(Transform.Position + right * (MathF.Round(at.X) - at.X) + up * (MathF.Round(at.Y) - at.Y));
            return;
        }
        // Letters are made somewhat larger than the camera sees them, and anew when that has changed a good deal.
        var distance = Math.Max(0.5f, Vector3.Distance(eye.Position, Transform.Position));
        FollowSize(camera.PixelsOfMetre / distance * Math.Abs(Transform.Scale.Y) * Finer, wasUpright ? 1 : Noticed);
    }

    private void FollowSize(float seen, float tolerance)
    {
        seen = Math.Clamp(seen, LeastDensity, MostDensity);
        if (seen < density * tolerance && seen > density / tolerance)
            return;
        // Upright sheets need the exact density. Others go in steps of half a power of two, so
        // that a moving camera seldom causes a painting: 3 becomes 2.83.
        density = isUpright ? seen : MathF.Pow(2, MathF.Round(MathF.Log2(seen) * 2) / 2);
        isStale = true;
    }

    /// <summary>
    /// Paints everything. The lists of inner canvases change places first, so that those no longer
    /// reached can be told from the rest.
    /// </summary>
    private void Paint()
    {
        isStale = false;
        (inner, innerBefore) = (innerBefore, inner);
        // Making letters may empty the shared textures, and then everything drawn so far is void.
        for (var attempt = 0; attempt < 2; attempt++)
        {
            // Noted before drawing: if the second attempt empties the textures too, the numbers
            // still differ and the next Refresh paints again.
            atlasGeneration = Atlas.Generation;
            // Graphics drawn now carry this number; an older one shows that a graphic was left
            // out.
            painting = ++paintings;
            painter.Begin(IsOnPixels, IsOnPixels ? 1 : density);
            painter.List.Order = order ?? 0;
            hits.Clear();
            plates.Clear();
            inner.Clear();
            Walk(Rect, place);
            if (atlasGeneration == Atlas.Generation)
                break;
        }
        foreach (var canvas in innerBefore)
        {
            if (!inner.Contains(canvas))
                canvas.Hide();
        }
    }

    // One changed text on a full screen costs as much as that text.
    private bool TryRepaint()
    {
        for (var i = 0; i < changed.Count; i++)
        {
            var graphic = changed[i];
            // What the last painting left out can't be seen now either.
            if (graphic.IsDestroyed || !graphic.IsRunning || graphic.Drawn.Painting != painting)
                continue;
            // The place from the last painting serves again, which spares the walk down to the
            // graphic.
            var place = graphic.Drawn.Place;
            brush.Begin(IsOnPixels, IsOnPixels ? 1 : density, painter.List.TextureOf(graphic.Drawn.Part));
            Draw(graphic, brush, place);
            // Parts drawn before the textures were emptied are void, so the caller has to paint
            // everything.
            if (atlasGeneration != Atlas.Generation || !painter.List.TryReplace(graphic.Drawn.Part, brush.List))
                return false;
        }
        return true;
    }

    // Its objects are active, but something around it isn't drawn any more.
    private void Hide()
    {
        painter.List.Clear();
        hits.Clear();
        plates.Clear();
        // Its list is empty now, so it must be painted whole when it is reached again.
        isStale = true;
        foreach (var canvas in inner)
            canvas.Hide();
    }

    /// <summary>
    /// Draws a rectangle's own graphic before its children, which therefore lie on top. Changes to
    /// the place hold only for what is below: opacities multiply, clips only shrink, and a group
    /// that takes no pointer can't be overruled further down.
    /// </summary>
    private void Walk(RectTransform rect, in SheetPlace given)
    {
        var (toSheet, clip, opacity, isPale, takesPointer, fade) = given;
        isPale |= rect.IsOff;
        if (rect.Appearance is { } group)
        {
            opacity *= group.Opacity;
            // IsNeverPale outdoes paleness from further up as well as the rectangle's own.
            isPale = (isPale || group.IsPale) && !group.IsNeverPale;
            takesPointer &= group.TakesPointer;
        }
        if (rect.Mask is { } mask)
        {
            var area = rect.Rect;
            var edge = mask.Margins with { Top = mask.Margins.Top + mask.Hidden.Top, Bottom = mask.Margins.Bottom + mask.Hidden.Bottom };
            area = new Rectangle(area.X + edge.Left, area.Y + edge.Bottom, area.Width - edge.Size.X, area.Height - edge.Size.Y);
            clip = clip.Meet(Around(area, toSheet));
        }
        var place = new SheetPlace(toSheet, clip, opacity, isPale, takesPointer, fade);
        if (rect.Graphic is { } graphic)
            Draw(graphic, rect, place);
        // The ground of a list stays whole.
        if (rect.Mask is { IsFading: true } soft)
            place = place with { Fade = soft.FadeWithin(clip, toSheet.M22) };
        // A group that can tell which of its children are seen spares the visit to the others;
        // "last" itself is not included.
        if (rect.Group is { } sorted && sorted.TryFindSeen(toSheet, clip, out var first, out var last))
        {
            for (var i = first; i < last; i++)
                Enter(sorted.Arranged[i], place);
            return;
        }
        foreach (var child in rect.ChildList)
        {
            if (child is RectTransform inside)
                Enter(inside, place);
        }
    }

    private void Enter(RectTransform rect, in SheetPlace around)
    {
        if (!rect.GameObject.ActiveInHierarchy)
            return;
        if (rect.Canvas is { } canvas)
        {
            if (!canvas.IsRunning)
                return; // switched off, with all below it
            if (canvas.HasOwnSheet)
            {
                // One in the world finds its place by itself in Refresh.
                if (!canvas.isInWorld)
                    canvas.StandAt(around with { ToSheet = rect.ToParent * around.ToSheet });
                inner.Add(canvas);
                return;
            }
        }
        // The child's own transform is applied first, then that of its surroundings.
        Walk(rect, around with { ToSheet = rect.ToParent * around.ToSheet });
    }

    private void StandAt(in SheetPlace newPlace)
    {
        // An inner canvas that stays where it was keeps its painting.
        if (place == newPlace)
            return;
        place = newPlace;
        isStale = true;
    }

    private void Draw(Graphic graphic, RectTransform rect, in SheetPlace at)
    {
        var (toSheet, clip, opacity, _, takesPointer, _) = at;
        var area = Around(rect.Rect, toSheet);
        // With a clip that ends at 800, a graphic starting at 820 is still drawn for its shadow's
        // sake, one at 840 is not. That one keeps its old painting number, so TryRepaint passes it
        // over.
        if (area.X - Bleed > clip.Right || area.Right + Bleed < clip.X || area.Y - Bleed > clip.Top || area.Top + Bleed < clip.Y)
            return;
        graphic.Drawn = new Drawn(painting, at, painter.List.BeginPart());
        Draw(graphic, painter, at);
        painter.List.EndPart(graphic.SpareRectangles);
        area = area.Meet(clip);
        AddPlate(graphic, area, opacity);
        // A cut label is listed even if it takes no pointer: FindTop wants it, and FindHits leaves
        // it out. Opacity plays no part, so an invisible graphic can still be hit.
        if (!takesPointer || !graphic.TakesPointer && graphic is not Label { IsCut: true })
            return;
        if (area.Width > 0 && area.Height > 0)
            hits.Add(new Hit(graphic, toSheet, area));
    }

    private static void Draw(Graphic graphic, Painter with, in SheetPlace at)
    {
        var opacity = at.Opacity * graphic.Opacity * (at.IsPale ? FindPaleness(graphic) : 1);
        if (opacity <= 0)
            return;
        with.Enter(at.ToSheet, at.Clip, at.Fade, opacity);
        try
        {
            graphic.DrawWith(with);
        }
        catch (Exception error)
        {
            // One graphic that fails costs only itself; the rest of the canvas is still painted.
            Log.Error(error, $"{graphic.Name}: its {graphic.GetType().Name} can't be drawn");
        }
    }

    /// <summary>
    /// The order matters: a plate stays as it is even if its sprite has a model or a ground.
    /// </summary>
    private static float FindPaleness(Graphic graphic) => graphic switch
    {
        Label or Image { Sprite.isPlate: true } => 1,
        Image { Sprite: { model: not null } or { ground: not null } } => PaleThing,
        _ => Pale,
    };

    /// <summary>The upright rectangle around an area once it is placed.</summary>
    private static Rectangle Around(Rectangle area, in Matrix3x2 toSheet)
    {
        var a = Vector2.Transform(new Vector2(area.X, area.Y), toSheet);
        var b = Vector2.Transform(new Vector2(area.Right, area.Top), toSheet);
        var (low, high) = (Vector2.Min(a, b), Vector2.Max(a, b));
        // Two opposite corners are enough until the area is turned or slanted; then any of the
        // four may lie outermost.
        if (toSheet.M12 != 0 || toSheet.M21 != 0)
        {
            var c = Vector2.Transform(new Vector2(area.Right, area.Y), toSheet);
            var d = Vector2.Transform(new Vector2(area.X, area.Top), toSheet);
            low = Vector2.Min(low, Vector2.Min(c, d));
            high = Vector2.Max(high, Vector2.Max(c, d));
        }
        return new Rectangle(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
