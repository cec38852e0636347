using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Keeps the keys that are named below the hero in the middle, as many as there is room for.</summary>
[HookOrder(LateFrame = 2)] // when it's known whose turn it is
public sealed class HintRow : Component, IGivesWay
{
    private readonly List<RectTransform> shown = [];

    protected override void OnLateFrame()
    {
        LayoutQueue.Run(); // another text may just have made them wider
        shown.Clear();
        Find(Transform);
        var scale = Canvas.ScreenScale;
        while (shown.Count > 1 && shown[^1].WorldRect.Right - shown[0].WorldRect.X > BelowHero.Widest * scale)
        {
            shown[^1].GameObject.Get<Prompt>()!.Hide();
            shown.RemoveAt(shown.Count - 1);
        }
        if (shown.Count == 0)
        {
            if (!RefusalPlace.IsRead)
                BelowHero.Free();
            return;
        }
        var row = (RectTransform)Transform;
        var (left, right) = (shown[0].WorldRect.X, shown[^1].WorldRect.Right);
        row.AnchoredPosition = new(row.AnchoredPosition.X + MathF.Round((Screen.Width - left - right) / 2) / scale, BelowHero.Height);
        BelowHero.Take(shown[0].WorldRect with { X = (Screen.Width - right + left) / 2, Width = right - left });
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
}
