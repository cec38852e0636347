/*
 * Follows the current battle royale area and paints it on a map as a ring with the ground outside
 * it coloured. OnFrame turns the area into picture units through UIMinimapRenderer.Locate and
 * keeps them in middle and radius, from which Draw builds its bands. A radius of 0, as when there
 * is no area, draws nothing.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Shows on a map where the ground of a battle royale is safe: within a ring of fire. All around it lies its light.</summary>
public sealed class SafeGroundRing : Graphic
{
    private const int Sides = 72;
    private const float Half = 1.75f;
    private const float Beyond = 2000;

    // It gets smaller all the time, but nobody sees less than that.
    private const float LeastStep = 0.25f;

    [Authored] private Colour around;

    private Vector3 middle;
    private float radius;

    protected override void OnFrame()
    {
        var (newMiddle, newRadius) = (Vector3.Zero, 0f);
        if (BattleRoyaleSafeAreaController.Instance is { GameObject.ActiveInHierarchy: true, Transform: var ground } && BaseGameNetworkManager.CurrentMapInfo is { } map)
        {
            newMiddle = UIMinimapRenderer.Locate(map, ground.Position, Rect.Size);
            // A point half the width along X lies on the rim: a width of 100 on a map of 1000,
            // shown 500 units large, gives 50 * 0.5 = 25.
            newRadius = Vector3.Distance(newMiddle, UIMinimapRenderer.Locate(map, ground.Position + Vector3.UnitX * (ground.LocalScale.X / 2), Rect.Size));
        }
        // Compared with what was taken over last, not with the last frame, so steps too small to
        // show add up until they count.
        if (newMiddle == middle && Math.Abs(newRadius - radius) < LeastStep)
            return;
        (middle, radius) = (newMiddle, newRadius);
        Redraw();
    }

    protected override void Draw(Painter painter)
    {
        if (radius <= 0)
            return;
        DrawBand(painter, radius, radius + Beyond, around);
        DrawBand(painter, radius - Half, radius + Half, Colour);
    }

    private void DrawBand(Painter painter, float inner, float outer, Colour colour)
    {
        Span<Vector2> part = stackalloc Vector2[4];
        var centre = new Vector2(middle.X, middle.Y);
        var way = Vector2.UnitX;
        for (var i = 1; i <= Sides; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * i / Sides);
            var next = new Vector2(cosine, sine);
            (part[0], part[1], part[2], part[3]) = (centre + way * inner, centre + way * outer, centre + next * outer, centre + next * inner);
            painter.Draw(part, default, null, colour);
            way = next;
        }
    }
}
