using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Puts a row of hints in its place, by how much of it is seen: right of the hero, unless it would cover whom he fights.</summary>
[HookOrder(LateFrame = 2)] // when it's known whose turn it is
public sealed class HintRow : Component
{
    private const float Gap = 8;
    private const double Rest = 1; // seconds; it doesn't jump to and fro with a beast

    private double coveredAt = double.NegativeInfinity;
    private float otherSide;

    protected override void OnLateFrame()
    {
        var row = (RectTransform)Transform;
        var (left, right) = (row.WorldRect.X, row.WorldRect.X);
        for (var i = 0; i < row.ChildCount; i++)
        {
            if (row.Children[i] is RectTransform { GameObject.ActiveSelf: true } hint && hint.GameObject.Get<Prompt>() is { IsSeen: true })
                right = MathF.Max(right, hint.WorldRect.Right);
        }
        var start = BesideBoots.FindLeft((right - left) / Canvas.ScreenScale, isHigh: InputManager.UseNonMobileInput()); // else a thumb is there
        GiveWay(row.WorldRect with { X = Screen.Width / 2f + start * Canvas.ScreenScale, Width = right - left });
        if (Time.Now - coveredAt < Rest)
            start = otherSide;
        row.AnchoredPosition = row.AnchoredPosition with { X = start + row.Rect.Width / 2 };
    }

    private void GiveWay(Rectangle place)
    {
        if (!PlayerCharacterController.IsFighting || BasePlayerCharacterController.Singleton is not PlayerCharacterController { Marked: { } foe })
            return;
        var (body, hero) = (SeenBodies.FindPlaceOf(foe.GameObject), SeenBodies.HeroFigure);
        var other = place with { X = hero.X - Gap * Canvas.ScreenScale - place.Width };
        if (hero.Width <= 0 || other.X < 0 || !IsOver(place) || IsOver(other))
            return;
        if (Time.Now - coveredAt >= Rest)
            otherSide = (other.X - Screen.Width / 2f) / Canvas.ScreenScale;
        coveredAt = Time.Now;

        bool IsOver(Rectangle words) => words.Meet(body) is { Width: > 0, Height: > 0 };
    }
}
