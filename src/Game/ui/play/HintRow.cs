using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Keeps what is seen of a row of hints in the middle of the screen, between the hero's boots and the hotkeys. Places are also left for
/// hints that aren't seen. What stands there and is to be used is seen between them, or beside them.
/// </summary>
[HookOrder(LateFrame = 2)] // when it's known whose turn it is
public sealed class HintRow : Component
{
    private const float Low = 84;
    private const float High = 128;
    private const float Height = 32;
    private const float Gap = 4;

    // Of a fire or a bench at its foot, in metres.
    private const float HalfWidth = 0.75f;
    private const float Depth = 0.5f; // of that, as the camera looks down

    // Higher up stand the chat and why somebody rests.
    private const float BesideChat = 320;
    private const float BesideRest = 364;

    // A row that followed each small step of the camera couldn't be read.
    private const float Calm = 16;

    /// <summary>Behind it one sees the thing.</summary>
    [Authored] private LayoutElement opening = null!;

    private readonly List<RectTransform> shown = [];
    private Rectangle held;
    private float plainWidth;

    /// <summary>Whether anything at hand is named there.</summary>
    internal bool TellsMoreThan(FirstSteps steps)
    {
        foreach (var hint in shown)
        {
            if (hint.Parent != steps.Transform)
                return true;
        }
        return false;
    }

    protected override void OnCreated() => plainWidth = ((RectTransform)Transform).Width;

    protected override void OnLateFrame()
    {
        LayoutQueue.Run(); // another text may just have made them wider
        var row = (RectTransform)Transform;
        shown.Clear();
        Find(row);
        if (shown.Count == 0)
        {
            held = default;
            opening.IsIgnored = true;
            return;
        }
        if (!Open(row))
            StandInMiddle(row);
    }

    private void Find(Transform row)
    {
        for (var i = 0; i < row.ChildCount; i++)
        {
            if (row.Children[i] is not RectTransform { GameObject.ActiveSelf: true } hint)
                continue;
            if (hint.GameObject.Get<FirstSteps>() is not null)
                Find(hint);
            else if (hint.GameObject.Get<Prompt>() is { IsSeen: true })
                shown.Add(hint);
        }
    }

    private void StandInMiddle(RectTransform row)
    {
        var (left, right) = (shown[0].WorldRect.X, shown[^1].WorldRect.Right);
        var (half, gap, middle) = ((right - left) / 2, Gap * Canvas.ScreenScale, Screen.Width / 2f);
        var room = AboveHotkeys.FindRoom();
        var (first, last) = (room.Left + gap + half, room.Right - gap - half);
        var isLow = first <= last;
        var wanted = isLow ? Math.Clamp(middle, first, last) : middle;
        row.AnchoredPosition = new(row.AnchoredPosition.X + MathF.Round(wanted - left - half) / Canvas.ScreenScale, isLow ? Low : High);
    }

    /// <summary>False where the thing isn't covered, or there is no room beside it.</summary>
    private bool Open(RectTransform row)
    {
        var (scale, thing, room) = (Canvas.ScreenScale, FindThing(), AboveHotkeys.FindRoom());
        if (!IsNear(thing, held, Calm * scale))
            held = thing;
        var (height, before) = (Low, Divide(Low, room.Left, room.Right));
        if (before < 0)
            (height, before) = (High, Divide(High, BesideChat * scale, Screen.Width - BesideRest * scale));
        opening.IsIgnored = before < 0;
        var width = before < 0 ? 0 : MathF.Round(held.Width / scale);
        row.Width = plainWidth + width;
        if (before >= 0)
        {
            opening.Width = width;
            PutBehind(before, row);
        }
        LayoutQueue.Run();
        if (before < 0)
            return false;
        row.AnchoredPosition = new(row.AnchoredPosition.X + MathF.Round(held.X - ((RectTransform)opening.Transform).WorldRect.X) / scale, height);
        return true;
    }

    /// <summary>How many stand left of it: one, if there is room for the others, or else all or none. Negative if nothing fits.</summary>
    private int Divide(float height, float first, float last)
    {
        var scale = Canvas.ScreenScale;
        if (held.Width <= 0 || held.Y >= (height + Height) * scale || held.Top <= height * scale)
            return -1;
        var (left, right) = (held.X - first, last - held.Right);
        foreach (var count in (ReadOnlySpan<int>)[1, shown.Count, 0])
        {
            if (Measure(0, count) <= left && Measure(count, shown.Count) <= right)
                return count;
        }
        return -1;
    }

    private float Measure(int start, int end)
    {
        var width = 0f;
        for (var i = start; i < end; i++)
            width += shown[i].WorldRect.Width + 2 * Gap * Canvas.ScreenScale;
        return width;
    }

    private void PutBehind(int count, RectTransform row)
    {
        Transform neighbour = shown[Math.Max(0, count - 1)];
        while (neighbour.Parent != row)
            neighbour = neighbour.Parent!;
        var (own, other) = (opening.Transform.SiblingIndex, neighbour.SiblingIndex);
        if (count > 0 ? own != other + 1 : own != other - 1)
            opening.Transform.SiblingIndex = other + (count > 0 ? 1 : 0) - (own < other ? 1 : 0);
    }

    private static bool IsNear(Rectangle one, Rectangle other, float most) =>
        Math.Abs(one.X - other.X) < most && Math.Abs(one.Right - other.Right) < most && Math.Abs(one.Y - other.Y) < most;

    private static Rectangle FindThing()
    {
        if (BuildingHint.Named is not { } thing || !thing.Exists() || Camera.Main is not { } camera)
            return default;
        var foot = thing.EntityTransform.Position;
        var (middle, edge) = (camera.WorldToScreen(foot), camera.WorldToScreen(foot + camera.Transform.Right * HalfWidth));
        var half = Math.Abs(edge.X - middle.X);
        return middle.Z > 0 ? new(middle.X - half, middle.Y - half * Depth, half * 2, half * (1 + Depth)) : default;
    }
}
