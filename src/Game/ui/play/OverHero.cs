/*
 * Every late frame this moves its transform to the screen point of a spot 2.05 above the player's
 * entity, plus a lift that eases towards what AboveHeads asks for. Enabled instances share a
 * static list, from which AddPlaces collects the rectangles of their active children.
 */
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Keeps its widgets right above the player's character, and above names and signs that stand there.</summary>
[HookOrder(LateFrame = 61)] // when the camera stands
public sealed class OverHero : Component
{
    private const float LiftSpeed = 14;

    private static readonly Vector3 overHead = new(0, 2.05f, 0);

    private static readonly LiveList<OverHero> all = [];

    private float lift;

    /// <summary>Signs keep out of what stands there.</summary>
    public static void AddPlaces(List<Rectangle> places)
    {
        foreach (var widget in all)
        {
            foreach (var child in widget.Transform.Children)
            {
                if (child.GameObject.ActiveInHierarchy)
                    places.Add(((RectTransform)child).WorldRect);
            }
        }
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnLateFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } hero || !hero.Exists() || Camera.Main is not { } camera)
            return;
        var pixel = camera.WorldToScreen(hero.EntityTransform.Position + overHead);
        // The children's rectangles still belong to the last position, lift included. This is the
        // move from there to the point without lift, so the old lift doesn't feed into the new
        // one.
        var way = new Vector2(pixel.X, pixel.Y) - new Vector2(Transform.Position.X, Transform.Position.Y);
        // Capped at 1 so that a long frame can't overshoot: 0.01 s covers 14% of the rest, 0.1 s
        // all of it.
        lift += (FindLift(way) - lift) * Math.Min(1, LiftSpeed * Time.UnscaledDelta);
        Transform.Position = new(pixel.X, pixel.Y + lift, 0);
    }

    private float FindLift(Vector2 way)
    {
        // Never below 0, and the child that needs most lifts all.
        var highest = 0f;
        foreach (var child in Transform.Children)
        {
            if (!child.GameObject.ActiveSelf)
                continue;
            var place = ((RectTransform)child).WorldRect;
            highest = Math.Max(highest, AboveHeads.FindLift(place with { X = place.X + way.X, Y = place.Y + way.Y }, isOfHero: true));
        }
        return highest;
    }
}
