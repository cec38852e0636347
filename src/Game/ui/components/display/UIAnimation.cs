/*
 * Moves the X pivot of its rectangle from startXPivot to endXPivot over duration seconds, anew at
 * each enabling. OnFrame turns the elapsed time into a share from 0 to 1, bends it by the ease and
 * sets isDone at the end.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Slides in from the side whenever it is shown.</summary>
public partial class UIAnimation : Component
{
    public float startXPivot;
    public float endXPivot;
    public float duration;
    public Ease ease;
    public bool isDone;

    private double start;

    protected override void OnEnabled()
    {
        (isDone, start) = (false, Time.Now);
        SetPivot(startXPivot);
    }

    protected override void OnFrame()
    {
        if (isDone)
            return;
        // A duration of 0 or less jumps to the end on the first frame.
        var share = duration > 0 ? Math.Clamp((float)(Time.Now - start) / duration, 0, 1) : 1;
        // With OutSine, half the time gives sin(π / 4) = 0.71, so a way from 0 to 1 is already at
        // 0.71.
        SetPivot(startXPivot + (endXPivot - startXPivot) * Bend(share));
        isDone = share >= 1;
    }

    private float Bend(float share) => ease switch
    {
        Ease.OutSine => MathF.Sin(share * MathF.PI / 2),
        Ease.InSine => 1 - MathF.Cos(share * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(share * MathF.PI)) / 2,
        _ => share,
    };

    private void SetPivot(float x)
    {
        if (Transform is RectTransform rect)
            rect.Pivot = rect.Pivot with { X = x };
    }
}
